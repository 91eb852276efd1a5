import type { ClickEvent, ClipPlayer, Label } from '#engine';
import { warnOfEnd } from '#src/battle/prepare/lastSeconds';
import { giveTalent } from '#src/battle/talents/matchTalents';
import { roomTalent, talentSaveOf } from '#src/battle/talents/roomSaves';
import { TalentType } from '#src/enums/talents';
import type { PanelRecord } from '#src/framework/contracts';
import type { RoundEnd } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { prefabs } from '#src/framework/loading/prefabs';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeatState } from '#src/network/messages/rooms';
import { vq_common } from '#src/platform/vq_common';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { PVPMgr } from '../PVPMgr';
import type { PVPData } from '../PvpState';
import { GamePlay_Talent } from './GamePlay_Talent';
import type { RoomGuide } from './RoomGuide';
import type { Versus } from './Versus';

/** Seconds between the end of the preparation and the room's deadline. */
const AHEAD = 3;
const ROUND_X = 230;
/** Seconds between a lost fight and the curtain. */
const READING = 3;
/** Seconds between two heartbeats, and between two looks at the room. */
const BEAT = 3;
/** Seconds in which the lives from a talent reach the player's own. */
const LIVES_FLIGHT = 0.3;
/** Report ids by the round that the player reaches, counted from 0. */
const reachedRounds: Readonly<Record<number, number>> = {
  2: ReportDef.PvpRoud1OK,
  3: ReportDef.PvpRoud2OK,
  6: ReportDef.PvpRoud3OK,
};

/** How far the player is in the round. */
enum Step {
  /** The shop opens, and the player is told what is new. */
  opens,
  prepares,
  /** The row goes into the fight, and comes back from it. */
  fights,
}

/** The preparation in a ranked room. The room decides when it ends, and what comes of its fights. */
export class GamePlay_pvp extends GamePlay_Talent {
  static override readonly className: string = 'GamePlay_pvp';
  static override readonly settings: readonly string[] = ['countDown', 'guide', 'opening', 'versus'];

  countDown!: Label;
  guide!: RoomGuide;
  opening!: ClipPlayer;
  versus!: Versus;

  override needCheckWindowOb: Record<string, boolean>[] = [{ unLockPlant: true }];
  private _beats = 0;
  private _step = Step.opens;

  override get _isClickStart(): boolean {
    return this._step === Step.fights;
  }
  override markStart(isStarted: boolean): void {
    this._step = isStarted ? Step.fights : Step.opens;
  }

  override onLoad(): void {
    super.onLoad();
    for (const name of ['leftBtn', 'watchPreNode', 'buffCards']) this.mainNode.need(name).active = false;
    // The list of players stands where the round's number is elsewhere.
    this.mainNode.need('top/roundNum').x = ROUND_X;
    this.mainNode.need('top/nextTip').active = false;
  }

  override addEvn(): void {
    super.addEvn();
    const { eventManager } = gg;
    eventManager.on('PVP_CloseGameView_pvp', this.onResultClose, this);
    eventManager.on('PVP_SKILLTIMEOVER', this.onSkillOver, this);
  }

  override getGameFightUrl(): string {
    return prefabs.game_pvp;
  }
  override showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    gg.tzUtils.showCommonAni5(isOpen, done);
  }
  /** They are lit as soon as the player touches a card or the row. */
  override areFreePlacesLit(): boolean {
    return this._held?.kind === 'plant' || this._held?.kind === 'unit' || super.areFreePlacesLit();
  }
  /** What a defeat costs depends on the units that the winner has left. */
  override isLossFixed(): boolean {
    return false;
  }

  // Taking over the round's state from the room

  protected override takeRound(): void {
    const { myPVPData: own, memory, userRoundInfo } = this._mgr;
    const { gameMgr } = gg;
    if (!own) return;
    gameMgr.subLifeNum(gameMgr.getLifeNum() - own.remainHp);
    const { currentRoundId: round, sunshine } = own;
    this.takeKept({ round, row: userRoundInfo, sunshine, bonuses: memory, hasBegun: memory?.hasBegun });
    this._bringTalent(own);
    this.drawRound();
  }

  private _bringTalent({ arenaTalentIds, currentRoundId, lastRoundUserId }: PVPData): void {
    const [id = 0] = arenaTalentIds;
    const { memory } = this._mgr;
    const opponent = this._mgr.getPvpDataByID(lastRoundUserId);
    const copies = opponent?.lastBattleRoundList.flatMap((unit) => unit?.id ?? []) ?? [];
    const known = {
      ...(id === TalentType.fuZhiZhe && { facts: copies }),
      ...(id === TalentType.feiLiaoZhiZaoShang && { facts: memory?.lastDeadPlantId ?? [] }),
      ...(id === TalentType.zhiWuDaJiSi && { count: memory?.plantHighPriestSwitch ?? 0 }),
    };
    giveTalent(gg.gameMgr.battle, true, roomTalent(id, currentRoundId, memory?.clientOtherData, known));
    this.talent.draw();
    const { talent } = this.talent;
    this.playList.owe(talent?.id === TalentType.duoRouZhiWang && talent.isReady ? (talent.numbers[0] ?? 0) : 0);
  }

  override refreshRoundUI(): void {
    super.refreshRoundUI();
    setText(this.mainNode.need('tier'), `解锁${gg.gameMgr.getRoundConfig(gg.gameMgr.getRound()).cardLV}阶`);
    this.playList.draw(false);
  }
  override refreshMainTop(change = 0): void {
    super.refreshMainTop(change);
    this.playList.draw(false);
  }

  // Round by round

  /** A match opens with its players instead. */
  override flyAirship(): void {}
  override onFristEnterShow(): void {
    gg.gameMgr.setOpenAniOver(true);
    this.schedule(this._tick, 1, { ignoreSpeed: true });
    this._mgr.reportRoom(ReportDef.ReportPvp101);
    this._goOn();
  }

  /** Goes on with what the room is at: the result, a fight, or a preparation. */
  private _goOn(): void {
    const { isGameOver, myPVPData } = this._mgr;
    if (isGameOver) this._endRoom();
    else if (myPVPData?.currentState === SeatState.fighting) void this._toFight(false);
    else this._openRound();
    this._tick();
  }

  /** Shows the result of the room, once the player has read that of the last fight. */
  private _endRoom(): void {
    // Nothing is left to give up.
    this._closePopups(PanelConfigs.pvpTips);
    this.playList.draw();
    this.playList.whenTold(() => void this._mgr.showGameOverWindow());
  }

  /** Lives that the player's talent still owes fly from its button to the others. */
  private _bringLives(): void {
    const { ownLives, owed } = this.playList;
    const { talent } = this.talent;
    if (owed > 0 && talent && ownLives) {
      this.screen.sendTo([ownLives], talent, LIVES_FLIGHT);
      this.scheduleOnce(this._countLives, LIVES_FLIGHT);
    } else this._countLives();
  }
  private _countLives(): void {
    this.playList.owed = 0;
    this.playList.draw();
  }

  private _openRound(): void {
    this.playList.draw();
    const isNew = this.openRound(() => {
      this._bringLives();
      this._tellStanding();
      const { talent } = this.talent;
      if (talent) void this._mgr.tellTalent(talentSaveOf(talent), true);
    });
    if (!isNew) {
      this._step = Step.prepares;
      this.playList.owed = 0;
      this._callPair();
    }
    const id = reachedRounds[gg.gameMgr.getRound()];
    if (isNew && id) vq_common.mpsdk.reportEvent(id);
  }

  override playBuyAni(round: number): void {
    if (round === 0) this._openMatch();
    else super.playBuyAni(round);
  }
  private _openMatch(): void {
    this.currentRound = 0;
    this.playList.enter();
    gg.audioMgr?.playEffect('pvp/pvp_gamebeginAni');
    this.opening.node.active = true;
    this.opening.play('', {}, () => {
      this.opening.node.active = false;
      this._beginWindows();
    });
  }
  override onPlayBuyNext(next: () => void): void {
    this._callPair();
    next();
  }
  /** Shows who meets whom, as soon as everybody is back from the last fight. */
  private _callPair(): void {
    if (this._mgr.pvpFinishPrepareTime !== null && !this._mgr.isGameOver) this.playList.callPair();
  }

  /** Called when the last window about the new round is closed, and again whenever another window closes later. */
  override onCheckWindowOver(): void {
    if (this._step !== Step.opens) return;
    this._step = Step.prepares;
    const begin = (): void => {
      if (!this._isClickStart && this.talent.talent?.id === TalentType.juJiZhiWang) this._chooseTarget();
    };
    if (gg.userMgr.isPvpGuideShow()) {
      begin();
      return;
    }
    gg.userMgr.showPvpGuide();
    this.guide.begin(this.mainNode.need('_btRule'), begin);
  }
  guideClick(): void {
    this.guide.tap();
  }

  /** Once a second, also during fights. */
  private _tick(): void {
    const { isGameOver, pvpFinishPrepareTime: end } = this._mgr;
    const isWaiting = end === null && !this._isClickStart && !isGameOver;
    this._beats = (this._beats + 1) % BEAT;
    if (this._beats === 0) {
      this._mgr.beat();
      if (isWaiting || (this._step === Step.prepares && !isGameOver)) void this._look();
    }
    const left = end === null ? 0 : Math.floor((end - vq_common.servertime.now) / 1000) - AHEAD;
    const isCounting = end !== null && !this._isClickStart && !isGameOver;
    this.countDown.text = isCounting ? `${Math.max(0, left)}秒后进入战斗` : isWaiting ? '其他玩家正在战斗' : '';
    this.getStartBtn().active = isCounting;
    if (!isCounting) return;
    warnOfEnd(this.countDown, left);
    if (left <= 0) this._endPreparation();
  }

  /** Asks the room whether the others are back from their fights, and whether it has gone on without the player. */
  private async _look(): Promise<void> {
    const { isGameOver } = this._mgr;
    if (!(await this._mgr.look()) || !this.isValid || this._isClickStart) return;
    const { currentRoundId, currentState } = this._mgr.myPVPData ?? {};
    const hasGoneOn = currentRoundId !== gg.gameMgr.rowRound;
    if (hasGoneOn || this._mgr.isGameOver) this._closePopups();
    if (hasGoneOn) {
      // The room has gone on without the player, for example because the device slept.
      this.markStart(true);
      await this._return();
      return;
    }
    if (currentState === SeatState.fighting) {
      // The others wait until the player has seen the fight.
      this._endPreparation();
      return;
    }
    if (this._mgr.isGameOver && !isGameOver) {
      this._endRoom();
      return;
    }
    this.playList.draw();
    this._callPair();
  }

  /** Ends the preparation. The fight waits for skills that are still running. */
  override onBtStart(): void {
    this._endPreparation();
  }

  private _endPreparation(): void {
    if (this._isClickStart) return;
    this._step = Step.prepares;
    this._letGo();
    this._closePopups();
    this._asked?.();
    this._mgr.reports?.tellReady();
    this.onStartClick(false);
    this.guide.end();
  }

  /**
   * Closes the popups of the preparation, and `more`: below the room's result the player couldn't do so, and the rewards
   * would wait for that.
   */
  private _closePopups(...more: readonly PanelRecord[]): void {
    const { JuJiZhiWangChoose, pvpRightPreview, ruleWindow } = PanelConfigs;
    gg.panelRouter.hideOpen(pvpRightPreview, ruleWindow, JuJiZhiWangChoose, ...more);
  }

  /** Called when the row has done all that it does before the fight. */
  override readyEnterGame(): void {
    void this._toFight(true);
  }

  /** False once the player has left the room, or given up: neither a fight nor a curtain may cover the result. */
  private get _mayGoOn(): boolean {
    return this.isValid && this._mgr.roomInfo !== null && !this._mgr.isRanking;
  }

  private async _toFight(isPrepared: boolean): Promise<void> {
    this.markStart(true);
    this.unschedule(this._countLives);
    this.playList.owed = 0;
    this.unschedule(this._tellStanding);
    this.unschedule(this._tellAll);
    gg.tzUtils.hideBlock();
    this.wait(true);
    const { talent } = this.talent;
    if (isPrepared) await this._mgr.endPreparation(talent ? talentSaveOf(talent) : undefined);
    const fight = await this._mgr.fetchFight();
    if (fight) await this.needFight();
    if (!this._mayGoOn) return;
    this.wait(false);
    if (!fight || !this.gameFightCom) {
      await this._return();
      return;
    }
    await this.versus.show(this._mgr.myPVPData, this._mgr.battlePVPData);
    if (this._mayGoOn) this.enterGame();
  }

  /** A loss takes some time to read. */
  override showResult(result: RoundEnd): void {
    super.showResult(result.failLose ? { waitTime: READING, ...result } : result);
  }
  override showReusltPanel(): void {
    void this._return();
  }

  private async _return(): Promise<void> {
    await this._mgr.leaveFight();
    if (!this._mayGoOn) return;
    const { tzUtils } = gg;
    const open = (): void => {
      if (this.isValid) this._goOn();
    };
    const change = (): void => {
      if (this.isValid) this.plantToMain();
      tzUtils.showCommonAni1(true, open);
    };
    tzUtils.showCommonAni1(false, change);
  }

  override plantToMain(done?: () => void): void {
    super.plantToMain();
    gg.audioMgr?.playBgm('pvp/pvp_beiZhanBgm');
    done?.();
  }

  // Popups and leaving. No popup may open on the way into a fight or to the result

  private get _mayLook(): boolean {
    return !this._isClickStart && !this._mgr.isGameOver;
  }
  _onBtHead({ target }: ClickEvent): void {
    const player = target.data as PVPData;
    if (this._mayLook) ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpRightPreview, null, { player });
  }
  _onBtRule(): void {
    if (this._mayLook) ViewMgr.Inst.showResViewWindow(PanelConfigs.ruleWindow);
  }

  override onBtnBack(): void {
    if (!this.isCanCLick) return;
    if (this._mgr.isGameOver) void this._mgr.showGameOverWindow();
    else if (this._step !== Step.opens) ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpTips);
  }

  /** Leaves the room for the home page, once the player has read the result or when the room is gone. */
  onResultClose(isNoRoom = false): void {
    if (!this.isCanCLick) return;
    this.isCanCLick = false;
    this.unscheduleAll();
    this.gameFightCom?.resumGame();
    this._mgr.reports?.drop();
    const mayBeCovered = this._isClickStart;
    gg.tzUtils.showCommonAni(false, () => {
      // Open the curtain before a fight, which nothing else would open any more.
      if (mayBeCovered) this.showCommonWoterAni(true);
      this.aniOverBackMain(() => this._goHome(isNoRoom), { muteEmitBackMain: true });
    });
  }
  override backMainContinue(then?: (() => void) | null): void {
    super.backMainContinue(then ?? (() => this._goHome(false)));
  }
  private _goHome(isNoRoom: boolean): void {
    // Otherwise the lobby would look for the room, too.
    gg.userMgr.getServerData().battleState = serverBattleState.none;
    void PVPMgr.Inst.enterPVP(false, isNoRoom).finally(() => super.backMainContinue());
  }
}
