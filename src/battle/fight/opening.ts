import { ClipPlayer, type Node } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { Fight } from '#src/battle/core/Fight';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';
import { ShownFight } from './ShownFight';
import { topic } from './topic';

/** From the curtain to heads and buttons, and until they can be touched. */
const CALL_SECONDS = 0.54;
const HEADS_SECONDS = 0.8;

/** From the closed curtain to the first skill. */
export const opening = topic(['fight', '_isOver'], {
  /** The curtain is closed. `clip` is how heads and buttons come; the usual one without it. */
  fightingStart(clip: string | null): void {
    const { gameMgr, userMgr } = gg;
    this._isOver = false;
    this.fight = null;
    this.map.active = userMgr.showBg;
    gameMgr.resetRightData(
      () => void this._bring(clip),
      () => this.onNobodyThere(),
    );
  },

  /** Everything that the fight shows is there before anybody sees it. */
  async _bring(clip: string | null): Promise<void> {
    if (!this.isValid) return;
    const { battle } = gg.gameMgr;
    gg.gameMgr.keepRun();
    this._reportStart();
    this.playFightBgm();
    this.hideResultSke();
    this.hideAllInfoWin();
    this.fristBeginFight();
    await this.screen.bring(battle);
    if (!this.isValid || !battle.isValid) return;
    this.screen.attach(battle);
    this._showRows(false);
    this.showOpenAni(clip);
  },

  _reportStart(): void {
    const rows = [ReportDef.getChallengePlantStuckDes(1), ReportDef.getChallengePlantStuckDes(2)];
    const text = [ReportDef.getChallengeRoundDataDes(), gg.userMgr.getAllRoundNum(), ...rows].join('_');
    vq_common.mpsdk.reportEvent(ReportDef.P2102, ReportDef.getUserLevelPlantDes(), text);
  },

  /** Nobody can be found to fight against: the run waits in the lobby. */
  onNobodyThere(): void {
    this._leave();
  },

  playFightBgm(): void {
    gg.audioMgr?.playBgm('game/game_bgm');
  },

  /** What the player reads of this fight. */
  fristBeginFight(): void {
    this.refreshQuickUI();
    this.refreshTopBtn();
    this.refreshFightRoundUI();
    this.refreshPlayerInfo();
  },

  /** A new run has begun. */
  clearFightSence(): void {
    if (this.isValid) this.fristBeginFight();
  },

  showOpenAni(clip: string | null): void {
    const ui = this.gameUINode;
    ui.opacity = 0;
    this.showCommonWoterAni(true, () => {
      if (!this.isValid) return;
      const hasBoss = this.showBossArrive(this.getRightFightNode());
      const delay = hasBoss ? CALL_SECONDS : this.playBeginSkeAni(CALL_SECONDS);
      // The rows land while the swords show; a boss comes alone.
      if (!hasBoss) this.showOpenAniOver();
      this.scheduleOnce(() => {
        ui.opacity = 255;
        ui.needComponent(ClipPlayer).play(clip ?? '');
        if (!hasBoss) gg.audioMgr?.playEffect('game/fight');
        this.scheduleOnce(() => {
          gg.tzUtils.hideBlock();
          if (hasBoss) this.showOpenAniOver();
        }, HEADS_SECONDS);
      }, delay);
    });
  },

  /** `isOpen` uncovers the fight. */
  showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    gg.tzUtils.showCommonAni1(isOpen, done);
  },

  /** True when a boss makes an entrance of its own. */
  showBossArrive(_rightRow: Node): boolean {
    return false;
  },

  /** Answers how long to wait before heads and buttons come. */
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
