import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { type ClipPlayer, type Node, once, Skeleton, tween } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { Fight } from '#src/battle/core/Fight';
import { fightSounds } from '#src/battle/screen/fightSounds';
import type { UnitRecord } from '#src/battle/units/records';
import { FIRST_FIGHT_SEEN, GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PVERequest } from '#src/network/requests/pve';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { FirstFight } from './first/FirstFight';
import { GameFighting } from './GameFighting';

const SPEED = 2;
/** The step with which the tutorial goes on in the player's own run. */
const FIRST_STEP = 3;

const grown = (name: UnitRecord['name'], by = 0): UnitRecord => ({
  name,
  eatNum: 1,
  cultivateLV: 1,
  tempData: { att: by, hp: by },
});
const own = [grown('apple', 2), grown('rsg', 5), grown('taozi', 5)];
const others = [grown('danangua'), grown('danangua', 5), grown('gtg')];

/** What new players see before anything else: a fight between others. Then they are asked to do better. */
export class GameFighting_FristFight extends GameFighting {
  static override readonly className: string = 'GameFighting_FristFight';
  static override readonly settings: readonly string[] = ['jumpNode', 'pitayaSkeEnter', 'gtgSkeEnter'];

  /** The button that skips the fight. */
  jumpNode!: Node;
  pitayaSkeEnter!: ClipPlayer;
  gtgSkeEnter!: ClipPlayer;
  private readonly _hasEntered = [false, false];
  private _isLeaving = false;

  override onLoad(): void {
    super.onLoad();
    this.gameUINode.active = false;
  }

  override start(): void {
    const { gameMgr, userMgr } = gg;
    userMgr.checkNewUserGuide();
    gameMgr.setGameMode(GAMEMODE.nomal);
    gameMgr.resetGameData(this);
    vq_common.mpsdk.reportEventOnce(ReportDef.ver2_0_20Port1, platform.version);
    this.fightingStart();
  }

  override onDestroy(): void {
    super.onDestroy();
    if (gg.gameMgr.getGameFightCom() !== this) return;
    gg.gameMgr.clearGameCom();
    gg.gameMgr.leaveBattle();
  }

  override fightingStart(): void {
    const { battle } = gg.gameMgr;
    battle.setRow(own, true);
    battle.setRow(others, false);
    void this._raise(battle);
  }

  private async _raise(battle: Battle): Promise<void> {
    const entrances = [this.gtgSkeEnter, this.pitayaSkeEnter].map(async ({ node }) => {
      const skeleton = node.getComponentInChildren(Skeleton)!;
      skeleton.data = await loadBundleConfig(unitSkeleton(skeleton.node.name as UnitRecord['name']), 'skeleton');
    });
    await Promise.all([this.screen.bring(battle), ...entrances]);
    if (!this.isValid || !battle.isValid) return;
    this.screen.attach(battle);
    this._showRows(false);
    this.playFightBgm();
    gg.eventManager.emit('FirstFightReady');
    void gg.audioMgr?.bringEffects(fightSounds);
    const begin = once(() => this.guideBegin(), this);
    if (!ViewMgr.Inst.showGudieNew(GUIDETYPE.FIRSTFIGHTTALK, null, false, null, undefined, begin)) begin();
  }

  /** Called by the tutorial, too. */
  guideBegin(): void {
    if (this.fight || this._isLeaving) return;
    this.setTempQuickNum(SPEED);
    this.jumpNode.active = true;
    const pulse = tween(this.jumpNode).to(1, { scale: 1.2 }, 'sineInOut').to(1, { scale: 1 }, 'sineInOut');
    tween(this.jumpNode).forever(pulse).start();
    this.beginFight();
  }

  override makeFight(battle: Battle): Fight {
    return new FirstFight(battle, this);
  }

  /** Nothing is told about the units: newcomers only watch them. */
  override onInGameTouchPlant(): void {}

  playEnterPlantSke(which: 0 | 1): number {
    if (this._hasEntered[which]) return 0;
    this._hasEntered[which] = true;
    const entrance = which === 0 ? this.gtgSkeEnter : this.pitayaSkeEnter;
    gg.audioMgr?.playEffect(which === 0 ? 'game/enterGtg' : 'game/enterPitaya');
    entrance.node.active = true;
    entrance.play('idle', {}, () => {
      entrance.node.active = false;
    });
    return entrance.lengthOf('idle');
  }

  /** Goes on with the tutorial at once: nothing of this fight counts for the player. */
  override clearTempData(): void {
    this._showGuide(false);
  }

  jumpFight(): void {
    if (this._isLeaving) return;
    gg.userMgr.newUserReport(ReportDef.newUserReport620, platform.version);
    vq_common.mpsdk.reportEventOnce(ReportDef.ver2_0_30Port2, platform.version);
    this._showGuide(true);
  }

  private _showGuide(isSkipped: boolean): void {
    if (this._isLeaving) return;
    const { storage, tzUtils, userMgr } = gg;
    this.fight?.stop();
    this.jumpNode.active = false;
    storage.setItem(FIRST_FIGHT_SEEN, 'true');
    userMgr.addGuide(GUIDETYPE.FRISTENTER);
    if (userMgr.getGuideStepNew() < FIRST_STEP) userMgr.setGuideTypeStep(GUIDETYPE.NEWUSER, FIRST_STEP);
    this.setSpeed(1);
    tzUtils.hideBlock();
    const leave = once(() => this.guideJump(), this);
    const isTold = !isSkipped && ViewMgr.Inst.showGudieNew(GUIDETYPE.FIRSTFIGHT, null, false, null, undefined, leave);
    if (!isTold) leave();
  }

  /** Leads into the player's own first run, also if the server doesn't answer. Called by the tutorial, too. */
  guideJump(): void {
    if (this._isLeaving) return;
    this._isLeaving = true;
    const { gameMgr } = gg;
    this.fight?.stop();
    gameMgr.setGameMode(GAMEMODE.nomal);
    this.screen.detach();
    gameMgr.clearGameCom();
    gameMgr.resetGameData();
    const enter = once(() => {
      const { costTl } = gameMgr.checkProUnlock(ProStuck.LuanDouGame);
      const leave = (): void => this.node.destroy();
      // A player without the stamina for a run goes to the lobby instead.
      if (gg.userMgr.TL >= costTl) ViewMgr.Inst.goGame(leave);
      else ViewMgr.Inst.backMain(leave);
    }, this);
    PVERequest.getInstance().reqStartBattle(enter, enter);
  }
}
