import { type Label, wait } from '#engine';
import type { Duel, DuelFight, ShowsDuel } from '#src/battle/run/Duel';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import type { LoginResult } from '#src/network/proto/messages';
import type { ServerAnswer } from '#src/network/proto/ProtoEventS2C';
import { vq_common } from '#src/platform/vq_common';
import type { BackMainOptions } from '#src/start/navigation/LobbyNavigation';
import { setText } from '#src/ui/kit/fill';
import { GamePlay_Server } from '../GamePlay_Server';
import { warnOfEnd } from '../lastSeconds';
import type { DuelHead } from './DuelHead';

const AGAIN_MS = 1000;
/** Seconds for which the start button does nothing: the finger may still be there from the last round. */
const ARMING = 3;
/** Seconds until the player is told why the match doesn't go on. */
const PATIENCE = 2;

/** How far the player is in a round. */
enum Step {
  /** The shop of the round opens. The player can't be ready before the skills that begin the preparation are over. */
  comes,
  prepares,
  /** The row does what it has to do before the fight. */
  closes,
  /** The row is on its way into the fight. */
  handedIn,
  watches,
  /** The rival may still be watching the fight. */
  hasSeen,
  /** Nothing here goes on any more. */
  over,
}

/**
 * A preparation against the clock, for a match of two. The server says how the match goes on: after each step the panel asks,
 * and it asks again after a lost connection and a return from the background.
 */
export abstract class GamePlay_Duel extends GamePlay_Server {
  static override readonly className: string = 'GamePlay_Duel';
  static override readonly settings: readonly string[] = ['countDown', 'ownHead', 'rivalHead'];

  countDown!: Label;
  ownHead!: DuelHead;
  rivalHead!: DuelHead;

  /** Rounds count from 1, `seconds` since the step began. */
  private _at = { round: 0, step: Step.comes, seconds: 0 };
  private _secondsShown = 0;
  private _isAsking = false;
  /** The match may have moved on since it was asked for last. */
  private _hasNews = false;

  override get _isClickStart(): boolean {
    return this._at.step >= Step.closes;
  }
  /** Only the start changes the step here; the next round resets it. */
  override markStart(isStarted: boolean): void {
    if (isStarted) this._go(Step.closes);
  }

  protected abstract readonly duel: Duel;
  /** Whether the heads have the frames that their players wear. */
  protected readonly hasFrames: boolean = false;
  /** Called when there is nothing more to prepare or to fight. */
  protected abstract matchOver(state: PeakFinalsState): void;
  /** Called when the player sees the shop of this round; `isNew` when it is for the first time. */
  protected roundBegun(_isNew: boolean): void {}
  /** Popups that belong to the preparation, and close as it ends: here the question whether to leave. */
  protected readonly popups: readonly PanelRecord[] = [PanelConfigs.nomalTipWIndow];

  override onLoad(): void {
    super.onLoad();
    for (const name of ['leftBtn', 'watchPreNode', 'buffCards']) this.mainNode.need(name).active = false;
  }

  override addEvn(): void {
    super.addEvn();
    const { eventManager } = gg;
    eventManager.on('DuelMoved', this._onMoved, this);
    eventManager.on('DuelReady', this._onReady, this);
    eventManager.on('ProtoAccountLoginResultS2C', this._onLogin, this);
    eventManager.on('PVP_SKILLTIMEOVER', this.onSkillOver, this);
    vq_common.event.on('EVT_PLATFORM_ONHIDE', this, this._onHidden);
    vq_common.event.on('EVT_PLATFORM_ONSHOW', this, this.follow);
  }

  protected override takeRound(): void {
    const { preparation } = this.duel;
    // Before the server has told of it, there is no row.
    if (preparation) this.takeKept(preparation);
    else gg.gameMgr.rowRound = 0;
    this.drawRound();
  }

  /** No banner and no news come before a round: the time for it is running. */
  override playBuyAni(): void {}
  /** There is little time to find them. */
  override areFreePlacesLit(): boolean {
    return true;
  }
  override refreshRoundUI(): void {
    super.refreshRoundUI();
    this.drawHeads();
  }
  protected drawHeads(): void {
    const { preparation } = this.duel;
    if (!preparation) return;
    const { isReady, isRivalReady, lives, rival } = preparation;
    const { avatarUrl: avatar, nickName: name } = vq_common.mpsdk.userinfo ?? {};
    const [ownFrame, rivalFrame] = this.hasFrames ? [gg.userMgr.userWearHeadBoxId, rival?.headBox] : [];
    this.ownHead.show({ name, avatar, headBox: ownFrame, lives: lives[0], isReady });
    this.rivalHead.show({ ...rival, headBox: rivalFrame, lives: lives[1], isReady: isRivalReady });
    setText(this.getStartBtn(), isReady ? '已准备' : '准备');
    this.getStartBtn().opacity = isReady ? 150 : 255;
  }

  // The way of the match

  private _go(step: Step, round = this._at.round): void {
    this._at = { round, step, seconds: 0 };
  }

  override onFristEnterShow(): void {
    gg.gameMgr.setOpenAniOver(true);
    this.schedule(this._tick, 1, { ignoreSpeed: true });
    void this.follow();
  }

  /** False while the panel ignores the server: nothing that it could say interrupts a fight. */
  private get _mayGoOn(): boolean {
    const { step } = this._at;
    return step !== Step.watches && step !== Step.over && this.isCanCLick;
  }

  /** Follows the match. Asks again until it has moved on, and whenever it moves while it is being asked for. */
  async follow(): Promise<void> {
    if (!this._mayGoOn) return;
    this._hasNews = true;
    if (this._isAsking) return;
    this._isAsking = true;
    while (this._hasNews && this._mayGoOn) {
      this._hasNews = false;
      const state = await this.duel.look();
      if (!this.isValid || !this.isCanCLick) return;
      if (await this._goOn(state)) continue;
      this._hasNews = true;
      await wait(AGAIN_MS);
      if (!this.isValid) return;
    }
    this._isAsking = false;
  }

  /** Does what this state of the match asks for. Returns false when there is nothing to do yet. */
  private async _goOn(state: PeakFinalsState): Promise<boolean> {
    const { fight, preparation } = this.duel;
    const { round, step } = this._at;
    if (state === PeakFinalsState.battle)
      return !!fight && (fight.round !== round || step < Step.watches) && this._watch(fight);
    if (state !== PeakFinalsState.prepare || !preparation) {
      this._stop();
      // The result of the match takes the place of the result of this round.
      this.gameFightCom?.hideResultSke();
      this.matchOver(state);
      return true;
    }
    if (preparation.round !== round) {
      // Skills at the beginning or end of a round belong to it: the new round would gain by them, or pay for them.
      if (round > 0 && (step === Step.comes || step === Step.closes)) return false;
      this._go(Step.comes, preparation.round);
      if (round > 0) this._backToShop();
      else this._open();
      return !preparation.isHandedIn;
    }
    this.drawHeads();
    return step < Step.handedIn && !preparation.isHandedIn;
  }

  override plantToMain(done?: () => void): void {
    super.plantToMain(done);
    gg.audioMgr?.playBgm(gg.gameMgr.rules().music ?? 'game/gameMainBg');
  }
  private _backToShop(): void {
    // After a sleep, popups of an earlier round may still be open.
    this._closePopups();
    const open = (): void => {
      if (this.isValid && this._at.step === Step.comes) this._open();
    };
    const change = (): void => {
      if (this.isValid) this.plantToMain();
      gg.tzUtils.showCommonAni1(true, open);
    };
    gg.tzUtils.showCommonAni1(false, change);
  }

  private _open(): void {
    const { preparation } = this.duel;
    // The server may have told of the row since the panel opened, or of a later round since the curtain began to close.
    if (preparation && gg.gameMgr.rowRound !== preparation.round) this.takeRound();
    this._at.round = gg.gameMgr.rowRound;
    if (preparation?.isHandedIn) {
      this._go(Step.handedIn);
      this.wait(true);
      return;
    }
    this.wait(false);
    if (!this.openRound(() => this._begin(!preparation?.hasBegun))) this._begin(false);
  }

  private _begin(isNew: boolean): void {
    this._go(Step.prepares);
    if (isNew) this.duel.saveRow();
    // Both may be ready, or the time over.
    this._onReady();
    this._tick();
    // Where the match has gone on meanwhile, the next round follows at once.
    if (!this._isClickStart && this.duel.preparation?.round === this._at.round) this.roundBegun(isNew);
  }

  /** Draws the countdown once a second, and ends the preparation when its time is up. */
  private _tick(): void {
    const { preparation } = this.duel;
    const { round, step } = this._at;
    // The time also runs for a player who is ready early, until the fight comes.
    const isOpen = preparation?.round === round && step <= Step.handedIn;
    const left = isOpen ? Math.floor((preparation.until - vq_common.servertime.now) / 1000) : 0;
    const isUp = isOpen && left <= 0 && this._secondsShown > 0;
    this._secondsShown = Math.max(0, left);
    this._at.seconds++;
    this.countDown.text = left > 0 ? `${left}秒` : '';
    if (left > 0) gg.eventManager.emit('onGamePlayTime', left);
    warnOfEnd(this.countDown, left);
    if (isOpen && left <= 0 && step === Step.prepares) this._endPreparation(true);
    else if (isUp && step > Step.prepares) gg.tzUtils.showToast('阵容同步中');
  }

  override onBtStart(): void {
    const { preparation } = this.duel;
    const { battle } = gg.gameMgr;
    if (this._at.step < Step.prepares || this._at.seconds <= ARMING || !preparation) return;
    if (preparation.isReady || this._isClickStart) gg.tzUtils.showToast('已结束备战');
    else if (battle.isActionBegin() || battle.checkPlantIsLevelUp()) gg.tzUtils.showToast('技能进行中，请稍后再试');
    else {
      this.duel.sayReady();
      this._onReady();
    }
  }

  /** Ends the preparation once both players are ready; until then each may still buy and sell. */
  private _onReady(): void {
    const { preparation } = this.duel;
    this.drawHeads();
    if (preparation?.isReady && preparation.isRivalReady && this._at.step === Step.prepares)
      this._endPreparation(false);
  }

  private _closePopups(): void {
    gg.panelRouter.hideOpen(...this.popups);
  }

  private _endPreparation(isLate: boolean): void {
    if (this._isClickStart) return;
    if (isLate) gg.tzUtils.showToast('阵容同步中');
    this._letGo();
    this._closePopups();
    this.onStartClick(false);
  }

  /** The fight's screen may have loaded so slowly that the next round has come. */
  override onStartClick(keepsSunshine: boolean): void {
    if (this._at.step === Step.prepares) super.onStartClick(keepsSunshine);
  }

  /** Called once the row has done all that it does before a fight. */
  override readyEnterGame(_keepsSunshine: boolean, leftover: number): void {
    gg.tzUtils.hideBlock();
    // The match may have gone on meanwhile.
    if (this._at.step !== Step.closes) return;
    this.wait(true);
    this._go(Step.handedIn);
    this.duel.endPreparation(leftover);
    void this.follow();
  }

  /** Returns false when the fight's screen can't be loaded. */
  private async _watch(fight: DuelFight): Promise<boolean> {
    await this.needFight();
    if (!this.isValid || !this.gameFightCom) return false;
    this._letGo();
    this._closePopups();
    this._go(Step.watches, fight.round);
    gg.gameMgr.rowRound = fight.round;
    // The match may go on while the curtain closes and the pictures come.
    (this.gameFightCom as unknown as ShowsDuel).take(fight);
    this.wait(false);
    this.enterGame();
    return true;
  }

  override showReusltPanel(): void {
    this._go(Step.hasSeen);
    this.scheduleOnce(this._tellWait, PATIENCE, { ignoreSpeed: true });
    void this.follow();
  }
  private _tellWait(): void {
    if (this._at.step === Step.hasSeen) gg.tzUtils.showToast('等待对手…');
  }

  protected _stop(): void {
    this._go(Step.over);
    this.unschedule(this._tick);
    this.countDown.text = '';
    this._letGo();
    this._closePopups();
  }

  // The row: a player who is offline when the time is over fights with the row that was sent last

  onSkillOver(): void {
    this.duel.saveRow();
  }
  override changePlantPos(from: number, to: number): boolean {
    const isDone = super.changePlantPos(from, to);
    if (isDone) this.duel.saveRow();
    return isDone;
  }

  /** The page may be closed: when it is opened again, it has the shop as it is now, but the row from the server. */
  protected _onHidden(): void {
    gg.gameMgr.finishPreparation(this._at.step === Step.closes);
    this.duel.saveRowNow();
  }
  /** A player who leaves may come back in the same round. */
  override aniOverBackMain(then?: (() => void) | null, options?: BackMainOptions): void {
    gg.gameMgr.finishPreparation();
    this.duel.saveRowNow();
    super.aniOverBackMain(then, options);
  }

  // News

  private _onMoved(isFight = false): void {
    // It begins without what the row was still doing.
    if (isFight && this._at.step === Step.closes) gg.tzUtils.showToast('同步阵容超时');
    void this.follow();
  }

  /** Repeats what was last sent to the server, as it may have been lost with the connection. */
  private _onLogin({ errorCode }: ServerAnswer<LoginResult>): void {
    const { duel } = this;
    const { round, step } = this._at;
    if (errorCode !== 0 || round === 0) return;
    if (step === Step.handedIn) duel.repeat();
    else if (step === Step.hasSeen) duel.leaveFight();
    else if (step === Step.prepares) {
      duel.saveRow();
      if (duel.preparation?.isReady) duel.sayReady();
    }
    void this.follow();
  }
}
