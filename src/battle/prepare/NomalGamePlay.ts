import { convertPoint, join, type Node, services, tween } from '#engine';
import type { Food } from '#src/battle/foods/Food';
import { endlessTries } from '#src/battle/run/pveHome';
import { UnitView } from '#src/battle/screen/UnitView';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, NOMALMODE_WINNUM, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { Scouted } from '#src/enums/Scouted';
import type { FoodType } from '#src/enums/skill';
import type { RoundEnd } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BattleStep, ReportMgr } from '#src/start/reports/ReportMgr';
import { setText } from '#src/ui/kit/fill';
import type { TipData } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { upper } from '#src/upper/index';
import { counting } from './adventure/counting';
import { endlessOffer } from './adventure/endlessOffer';
import { goals } from './adventure/goals';
import { hints } from './adventure/hints';
import { newcomers } from './adventure/newcomers';
import { teaching } from './adventure/teaching';
import { GamePlay } from './GamePlay';

const { buffView, enoughView, enterForever, gameOver, lookAtRight, reLifeOfgetLifeCard } = PanelConfigs;
/** The windows of a run, in about the order in which they are needed. */
const windows = [enoughView, lookAtRight, buffView, reLifeOfgetLifeCard, enterForever, gameOver];

/** A player's first runs, in whose rounds there are lessons. */
const TAUGHT_RUNS = 2;

/** Seconds in which the shop of a new run is dealt; nothing covers it meanwhile. */
const DEALING = 0.8;

/** The preparation of the adventure, and what follows each of its rounds. */
export class NomalGamePlay extends join(GamePlay, goals, hints, endlessOffer, counting, newcomers, teaching) {
  static override readonly className: string = 'NomalGamePlay';

  override needCheckWindowOb: Record<string, boolean>[] = [
    { lookAt: true },
    { unLockPlant: true },
    { buff: true },
    { guide: true },
  ];
  private _isNewRun = false;
  /** Kinds that the player has sold in this preparation: the hints don't recommend them. */
  _cuurentBuyPlantIndex: number[] = [];
  /** The last round whose windows have all been shown. */
  private _toldRound = -1;

  override loadGame(): void {
    this._isNewRun = !gg.gameMgr.isPlaying().playing;
    // In the first two runs the lesson, which is the last of these windows, comes first: the player can't fight on before
    // it, and shouldn't have to wait below the news of a round.
    if (gg.userMgr.getAllRoundNum() < TAUGHT_RUNS) this.needCheckWindowOb.unshift(this.needCheckWindowOb.pop()!);
    super.loadGame();
    if (this._isNewRun) this._dealCards();
    this._showNewPlayerTaskBox();
  }

  /** Loads in advance what a run needs later, so that a player who loses the server can still play on. */
  private async _bringTheRest(): Promise<void> {
    await services.whenQuiet(async () => this.gameFightCom?.checkMap(), true);
    for (const panel of windows) await services.whenQuiet(() => gg.panelRouter.preload(panel), true);
  }

  /** Lets the shop's cells pop up one after another while the curtain opens. */
  private _dealCards(): void {
    for (const [i, cell] of [...this.shopNode.children, ...this.shopFoodNode.children].entries()) {
      cell.scale = 0;
      tween(cell)
        .delay(0.2 + 0.06 * i)
        .to(0.2, { scale: 1 }, 'backOut')
        .start();
    }
  }

  override onFristEnterShow(): void {
    // A player who comes back may have spent some already.
    this._tellShopOpens(gg.gameMgr.getDefaultJbNum());
    void this._bringTheRest();
    const begin = (): void => {
      gg.gameMgr.setOpenAniOver(true);
      this._teachOnEntry();
      if (this._isNewRun) gg.userMgr.newUserReport(ReportDef.newUserReport5, platform.version);
      this.checkNewPlantTipState();
      super.onFristEnterShow();
    };
    const isTalkDue = gg.userMgr.hasGuide(GUIDETYPE.NEWUSER) && !gg.gameMgr.isRewardTaoZi;
    const talk = (): void => (isTalkDue ? this.showFristTalk(begin) : begin());
    if (this._isNewRun) {
      this.soundAirship();
      this._btnMuteClick = true;
      const offer = (): void => {
        this._btnMuteClick = false;
        // The player may be on the way out already.
        if (this.isCanCLick) this.showPerfectView(talk);
      };
      this.scheduleOnce(() => this._withFreeHand(offer), DEALING);
    } else talk();
  }

  /** `sunshine` is what the player has for the round. */
  private _tellShopOpens(sunshine: number): void {
    gg.gameMgr.setTDData(sunshine, 'initial_sunshines');
    ReportMgr.inst.reportBattleEvent(BattleStep.shopOpens);
  }

  /** After their first run, players may begin with more sunshine. Holders of the gold or lifetime card always do. */
  showPerfectView(next: () => void): void {
    const { gameMgr, tzUtils, userMgr } = gg;
    gameMgr.isGetPerfect = 0;
    if (userMgr.isPayGoldCard() || userMgr.isPayLifeCard()) {
      this._getPerfect();
      tzUtils.showToast('自动获得完美开局');
      vq_common.mpsdk.reportEvent(ReportDef.P2009, ReportDef.getUserLevelPlantDes(), ReportDef.getMCStateDes());
      next();
    } else if (userMgr.getAllRoundNum() > 0) {
      const closed = (): void => {
        if (this.isValid) next();
      };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.perfectView, null, { cb: () => this._getPerfect() }, true, closed);
    } else next();
  }

  private _getPerfect(): void {
    const { gameMgr } = gg;
    if (gameMgr.isGetPerfect === 1) return;
    gameMgr.isGetPerfect = 1;
    this.popSunshine();
    gameMgr.subJBNum({ subNum: -1, formChannel: SUNCHANGE_CHANNEL.pvePerfect });
    gameMgr.keepRun();
  }

  /** While a new player has the peach on trial, each run begins with one. */
  XinShouPlantToMyTeam(): void {
    const { audioMgr, gameMgr, userMgr } = gg;
    const { taozi } = ActionPlant;
    const isDue = !gameMgr.isRewardTaoZi && userMgr.isHaveTimeCard(taozi);
    if (!isDue || gameMgr.getGameMode() !== GAMEMODE.nomal) return;
    gameMgr.isRewardTaoZi = true;
    const unit = gameMgr.battle.left.givePlant(taozi, userMgr.getMyPlant(taozi)?.level ?? 1);
    if (!unit) return;
    this.screen.drawRow();
    UnitView.of(unit).pop();
    this.screen.effect('zhaoHuanSmokeEff', unit, 0, {});
    audioMgr?.playEffect('game/zhaoHuanY');
    this.scheduleOnce(() => audioMgr?.playEffect('main/xinshoufuli'), 0.1);
    const isUntaught = userMgr.is011PrePlayer() || userMgr.getGuideStepNew() === -1;
    if (userMgr.getAllRoundNum() === 1 && gameMgr.getRound() === 0 && isUntaught)
      userMgr.newUserReport(ReportDef.newUserReport53, platform.version);
  }

  /** Shows the wins, and how many of them end the run. */
  override initSLabel(counter: Node): void {
    const wins = gg.gameMgr.gettRoundSNum();
    const goal = wins >= NOMALMODE_WINNUM.nomal ? NOMALMODE_WINNUM.forever : gg.userMgr.checkNewUserNeed().needWin;
    setText(counter, `${wins}/${goal}`);
  }

  override addEvn(): void {
    super.addEvn();
    gg.eventManager.on('LookClose', this.lookAni, this);
    gg.eventManager.on('UpdateNewPlayer', this._onTask, this);
    gg.eventManager.on('OnPlantLevelUp', this.checkNewPlantTipState, this);
  }

  /** Progress from a fight is shown only when no window covers the task box any more. */
  private _onTask(): void {
    if (this._isTaskOfFights()) return;
    this._showNewPlayerTaskBox();
    this._tellTask();
  }

  override hideAll(): void {
    super.hideAll();
    this._hideGoals();
  }

  override onSuoClick(): boolean {
    const { left } = gg.gameMgr.battle;
    const offer = this._chosen?.kind === 'plant' ? left.shopPlants[this._chosen.place]?.plantData : null;
    if (!offer || gg.userMgr.isMyHavePlant(offer.action)) return super.onSuoClick();
    gg.tzUtils.showToast('抢先体验中，不能锁定！');
    return false;
  }

  override _reportStart(sunshine: number, keepsSunshine: boolean): void {
    super._reportStart(sunshine, keepsSunshine);
    const { battle, buyCount, buyPropCount, mergeCount, refreshShopCount, saleCount, scoutCount } = gg.gameMgr;
    const deeds = [refreshShopCount, buyCount, saleCount, mergeCount, buyPropCount, scoutCount];
    const row = battle.getAlivePlants().map((unit) => unit.plantType);
    ReportMgr.inst.reportBattleEvent(BattleStep.prepared, ...deeds, sunshine, row.join('-'));
  }

  override onBtStart(): void {
    const isLost = !gg.userMgr.hasGuide(GUIDETYPE.NEWUSER) && gg.gameMgr.battle.getAlivePlants().length === 0;
    if (isLost) gg.tzUtils.showToast('请先完成引导');
    else if (this._isExplaining()) {
      gg.tzUtils.showToast('请稍后...');
      this.scheduleOnce(this._hideGoals, 0.5);
    } else super.onBtStart();
  }

  override readyEnterGame(keepsSunshine: boolean, leftover: number): void {
    const { gameMgr } = gg;
    gameMgr.setTDData(leftover, 'leftover_sunshines');
    gameMgr.setTDData(keepsSunshine ? leftover : 0, 'preserved_sunshines');
    gameMgr.setTDData(this._frozen(), 'frozen_for_next_round');
    super.readyEnterGame(keepsSunshine, leftover);
  }

  override showResult(result: RoundEnd): void {
    super.showResult(result);
    gg.userMgr.reportRound();
    // The next shop is open already, and belongs to the next report.
    this._countRefresh();
  }

  override plantToMain(done?: () => void): void {
    this._cuurentBuyPlantIndex = [];
    this._restButtons();
    super.plantToMain(done);
    // The hints above the cards of the last round are out of date now.
    this.checkNewPlantTipState();
  }

  override checkWindowShow(name: string): boolean {
    return name === 'guide' ? this._checkGuide() : super.checkWindowShow(name);
  }

  override onCheckWindowOver(): void {
    this._btnMuteClick = false;
    const round = gg.gameMgr.getRound();
    // A window that closes later ends the queue again, and so calls this again.
    if (this._toldRound === round) return;
    this._toldRound = round;
    this._tellTrial(() => this._tellProgress());
  }

  /** Shows what the last fight has brought towards rewards. */
  private _tellProgress(): void {
    this._showNewPlayerTaskBox();
    // Players who come back to a run have seen it before they left.
    const round = gg.gameMgr.getRound();
    if (round === 0 || this.currentRound !== round || this._isClickStart) return;
    this._tellVictory();
    if (this._isTaskOfFights()) this._tellTask();
  }

  override onPlayBuyNext(next: () => void): void {
    next();
    this.checkNewPlantTipState();
  }

  override showReusltPanel({ type }: RoundEnd): void {
    const { gameMgr, userMgr } = gg;
    const { isNew, needWin } = userMgr.checkNewUserNeed();
    const wins = gameMgr.gettRoundSNum();
    const isAdventure = gameMgr.getGameMode() === GAMEMODE.nomal;
    const isWon = type === RoundResult.won;
    if (isWon) mpsdk.TransformApi.reportLevelChangeEvent(userMgr.getCup() + 1);
    upper.tasks.completeTaskTip();
    if (gameMgr.getLifeNum() <= 0) this.gameOver(false);
    else if (isAdventure && wins >= NOMALMODE_WINNUM.nomal) this.gameOver(this._mayGoOn());
    else if (wins >= NOMALMODE_WINNUM.forever || (isAdventure && isNew && wins >= needWin)) this.gameOver(false);
    else this._backToShopView();
  }

  /** Returns true while the player has endless runs left for today. */
  private _mayGoOn(): boolean {
    return endlessTries(gg.gameMgr.getPveHomeData()) > 0;
  }

  _backToShopView(): void {
    const round = gg.gameMgr.getRound();
    this.returnToShop(() => this.playBuyAni(round));
  }

  override _changeToShop(): void {
    super._changeToShop();
    this._btnMuteClick = this._dueGuide() !== GUIDETYPE.NONE || upper.buffCards.checkShowBuffCard();
    this._tellShopOpens(gg.gameMgr.getJBNum());
    const result = gg.gameMgr.gettRoundsType().at(-1) ?? RoundResult.lost;
    ReportMgr.inst.reportBattleEvent(BattleStep.roundOver, result, gg.gameMgr.getLifeNum());
  }

  override onBtnBack(): void {
    if (!this.isCanCLick || !gg.gameMgr.getLocalInitOver()) return;
    if (gg.userMgr.checkNewUserNeed().isNew) {
      this._leave();
      return;
    }
    const content = `${gg.gameMgr.costOfAbandon(gg.gameMgr.gettRoundSNum())}，是否直接放弃？`;
    const text = { content, leftStr: '保存进度', rightStr: '放弃' };
    const data: TipData = { text, loss: 'right', fn: () => this._leave(), fnNo: () => void this._abandon() };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data);
  }

  private async _abandon(): Promise<void> {
    const { gameMgr, tzUtils } = gg;
    gameMgr.setMeleeRoundCheckout(true, 'is_early_checkout');
    // Without an answer the run may be over all the same: the adventure's page asks before it goes on.
    await tzUtils.blockForAnswer(() => new Promise<void>((over) => gameMgr.nomalGameAbandon(over, over)));
    if (this.isValid) super.onBtnBack();
  }

  /** Leaves for the lobby, from where the run can be continued. */
  _leave(): void {
    ReportMgr.inst.reportGameEvent(ReportDef.ver2_9_90Port6, false);
    super.onBtnBack();
  }

  /** The scout flies to its button. */
  lookAni(scout: Node): void {
    const layer = this.getSenceTopTempNode();
    const button = this.mainNode.need('watchPreNode');
    const { x, y } = convertPoint(button, layer);
    layer.addChild(scout);
    scout.setPosition(0, 0);
    tween(scout)
      .to(0.3, { x, y, scale: 0.4 }, 'sineIn')
      .call(() => scout.destroy())
      .start();
  }

  override watchEvent(isPaid: boolean): void {
    if (isPaid) gg.gameMgr.scoutCount++;
    super.watchEvent(isPaid);
  }

  override getModeRightPreData(isPaid: boolean): void {
    const { gameMgr } = gg;
    if (!gameMgr.getTDData('scout_info')) gameMgr.setTDData(isPaid ? Scouted.paid : Scouted.free, 'scout_info');
    gameMgr.getMatchPlayData((dataPlant, playInfo) => {
      if (!this.isValid) return;
      const found = { dataPlant, playInfo };
      gameMgr.setRightPreGetInfo(found);
      // The fight is about to show the opponent anyway.
      if (this._isClickStart) return;
      // The scout may be one of several windows after a fight: the next one comes though this one can't be loaded.
      ViewMgr.Inst.showResViewWindow(PanelConfigs.rightPreview, (error) => error && this.onBackShopShow(), found);
      this.updateWatchPreState();
    });
  }

  // What reports count, and what may change the hints

  override clearSence(): void {
    super.clearSence();
    this._countRefresh();
  }
  override clickRefresh(): void {
    this._countRefresh();
    this.checkNewPlantTipState();
  }
  /** Counts each time that the shop is filled, also for a new round. */
  private _countRefresh(): void {
    const { gameMgr } = gg;
    gameMgr.refreshShopCount++;
    gameMgr.setTDData(this._frozen().length, 'frozen_card_time_between_refreshes');
    this._addBattlePrepStatsInfo('num_refreshes');
  }
  override onBuyPlant(unit: Plant): void {
    gg.gameMgr.buyCount++;
    this._addBattlePrepStatsInfo('num_bought_heroes', unit.plantType);
    this.checkNewPlantTipState();
    this._withFreeHand(() => this.checkNewTaskGuide());
  }
  override onBuyActionOver(): void {
    this.checkNewPlantTipState();
    if (!this._isClickStart) this._withFreeHand(() => this.checkNeedBuy(() => this.checkNewPlantTipState()));
  }
  /** The hints point at units that can be merged, so they have to follow the move. */
  override changePlantPos(from: number, to: number): boolean {
    const isDone = super.changePlantPos(from, to);
    if (isDone) this.checkNewPlantTipState();
    return isDone;
  }
  override onHeChengOver(): void {
    this._addBattlePrepStatsInfo('num_merges');
    this.checkNewPlantTipState();
  }
  override onSellPlant(cardId: number): void {
    gg.gameMgr.saleCount++;
    this._cuurentBuyPlantIndex.push(cardId);
    this._addBattlePrepStatsInfo('num_sold_heroes', cardId);
    this.checkNewPlantTipState();
  }
  override onEatFoodOver(_shopPlace: number, _place: number, _isFree: boolean, type: FoodType, _food: Food): void {
    gg.gameMgr.buyPropCount++;
    this._addBattlePrepStatsInfo('num_bought_items', type);
    this.checkNewPlantTipState();
  }
}
