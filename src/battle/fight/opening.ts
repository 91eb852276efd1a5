import { ClipPlayer, type Node } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { Fight } from '#src/battle/core/Fight';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';
import { ShownFight } from './ShownFight';
import { topic } from './topic';

/** Seconds from the open curtain to the entrance of heads and buttons, and from there until they can be touched. */
const CALL_SECONDS = 0.54;
const HEADS_SECONDS = 0.8;

/** The beginning of a fight: from the closed curtain to the first skill. */
export const opening = topic(['fight', '_isOver', '_opening'], {
  /** Prepares the fight behind the closed curtain. `clip` brings in heads and buttons; null for the usual one. */
  fightingStart(clip: string | null): void {
    const { gameMgr, userMgr } = gg;
    this.callOff();
    this._isOver = false;
    this.fight = null;
    this.map.active = userMgr.showBg;
    gameMgr.resetRightData(
      this._step(() => void this._bring(clip)),
      () => this.onNobodyThere(),
    );
  },

  /** Ends an opening that is under way. A fight that has begun goes on. */
  callOff(): void {
    this._opening++;
  },
  /** A step of this opening: it does nothing any more once the opening was called off or another one has begun. */
  _step(run: () => void): () => void {
    const opening = this._opening;
    return () => {
      if (this.isValid && this._opening === opening) run();
    };
  },

  /** Loads everything that the fight shows, then opens the curtain. */
  async _bring(clip: string | null): Promise<void> {
    if (!this.isValid) return;
    const { battle } = gg.gameMgr;
    gg.gameMgr.keepRun();
    this._reportStart();
    this.playFightBgm();
    this.hideResultSke();
    this.hideAllInfoWin();
    this.fristBeginFight();
    const show = this._step(() => {
      this.screen.attach(battle);
      this._showRows(false);
      this.showOpenAni(clip);
    });
    await this.screen.bring(battle);
    if (battle.isValid) show();
  },

  _reportStart(): void {
    const rows = [ReportDef.getChallengePlantStuckDes(1), ReportDef.getChallengePlantStuckDes(2)];
    const text = [ReportDef.getChallengeRoundDataDes(), gg.userMgr.getAllRoundNum(), ...rows].join('_');
    vq_common.mpsdk.reportEvent(ReportDef.P2102, ReportDef.getUserLevelPlantDes(), text);
  },

  /** Called when no opponent can be found. Leaves for the lobby, from where the run can be continued. */
  onNobodyThere(): void {
    this._leave();
  },

  playFightBgm(): void {
    gg.audioMgr?.playBgm('game/game_bgm');
  },

  /** Draws the heads, the round and the buttons. */
  fristBeginFight(): void {
    this.refreshQuickUI();
    this.refreshTopBtn();
    this.refreshFightRoundUI();
    this.refreshPlayerInfo();
  },

  /** Called when a new run has begun. */
  clearFightSence(): void {
    if (this.isValid) this.fristBeginFight();
  },

  showOpenAni(clip: string | null): void {
    const ui = this.gameUINode;
    ui.opacity = 0;
    const uncovered = this._step(() => {
      const hasBoss = this.showBossArrive(this.getRightFightNode());
      const delay = hasBoss ? CALL_SECONDS : this.playBeginSkeAni(CALL_SECONDS);
      const enter = this._step(() => {
        ui.opacity = 255;
        ui.needComponent(ClipPlayer).play(clip ?? '');
        if (!hasBoss) gg.audioMgr?.playEffect('game/fight');
        const begin = this._step(() => {
          gg.tzUtils.hideBlock();
          this.showOpenAniOver();
        });
        this.scheduleOnce(begin, HEADS_SECONDS);
      });
      this.scheduleOnce(enter, delay);
    });
    this.showCommonWoterAni(true, uncovered);
  },

  /** Moves the curtain; `isOpen` uncovers the fight. */
  showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    gg.tzUtils.showCommonAni1(isOpen, done);
  },

  /** True when a boss makes an entrance of its own. */
  showBossArrive(_rightRow: Node): boolean {
    return false;
  },

  /** Announces the fight. Returns how many seconds to wait before heads and buttons come. */
  playBeginSkeAni(delay: number): number {
    const { node } = this.beginSke;
    node.active = true;
    this.beginSke.play('idle', {}, () => {
      node.active = false;
    });
    return delay;
  },

  showOpenAniOver(): void {
    this._updateTrammels(true);
    this._updateTrammels(false);
    this.beginFight();
    this.playTeamTypeAni();
  },

  /** Both rows drop into their places, and the battle goes on from there. */
  beginFight(): void {
    this._showRows(true);
    this.screen.isLanding = true;
    this.fight = this.makeFight(gg.gameMgr.battle);
    this.fight.start((type) => {
      if (this.isValid) this.clearTempData(type);
    });
  },

  makeFight(battle: Battle): Fight {
    return new ShownFight(battle, this);
  },

  _showRows(isShown: boolean): void {
    for (const row of [this.getLeftFightNode(), this.getRightFightNode()]) row.opacity = isShown ? 255 : 0;
  },
});
