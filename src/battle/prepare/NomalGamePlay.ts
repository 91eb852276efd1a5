import type { Node } from '#engine';
import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import { NewPlayerTaskType as Newcomer } from '#src/enums/activityTasks';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, NOMALMODE_WINNUM } from '#src/enums/run';
import type { FoodType } from '#src/enums/skill';
import { TaskType } from '#src/enums/TaskType';
import type { RoundEnd } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { GamePlay } from './GamePlay';

/** What a preparation begins with after a fight, once the run has had its perfect start. */
const PERFECT_INCOME = -11;

/** The preparation of the adventure, and what follows each of its rounds. */
export class NomalGamePlay extends GamePlay {
  static override readonly className: string = 'NomalGamePlay';

  /** Has the player been offered more sunshine for this run? */
  private _isNewRun = false;

  override loadGame(): void {
    this._isNewRun = !gg.gameMgr.isPlaying().playing;
    super.loadGame();
    if (gg.gameMgr.isGetPerfect === 1) this.isGoldNum = PERFECT_INCOME;
  }

  override onFristEnterShow(): void {
    gg.gameMgr.setOpenAniOver(true);
    if (this._isNewRun) this.showPerfectView(() => super.onFristEnterShow());
    else super.onFristEnterShow();
  }

  /** Who has finished a run may begin the next one with more sunshine; holders of cards always do. */
  showPerfectView(next: () => void): void {
    const { gameMgr, panelRouter, tzUtils, userMgr } = gg;
    gameMgr.isGetPerfect = 0;
    if (userMgr.isPayGoldCard() || userMgr.isPayLifeCard()) {
      this._getPerfect();
      tzUtils.showToast('自动获得完美开局');
      next();
    } else if (userMgr.getAllRoundNum() > 0 && panelRouter.has(PanelConfigs.perfectView)) {
      const data = { cb: () => this._getPerfect(), onClose: next };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.perfectView, (error) => error && next(), data);
    } else next();
  }

  private _getPerfect(): void {
    const { gameMgr, userMgr } = gg;
    if (gameMgr.isGetPerfect === 1) return;
    gameMgr.isGetPerfect = 1;
    gameMgr.subJBNum({ subNum: -1, changeNum: 1 });
    this.isGoldNum = PERFECT_INCOME;
    userMgr.saveGameData(false, false);
  }

  /** Wins, and how many end the run. */
  override initSLabel(counter: Node): void {
    const wins = gg.gameMgr.gettRoundSNum();
    const goal = wins >= NOMALMODE_WINNUM.nomal ? NOMALMODE_WINNUM.forever : gg.userMgr.checkNewUserNeed().needWin;
    setText(counter, `${wins}/${goal}`);
  }

  // The fight has taken the lives already.
  override failCostLife(): void {}
  override pCostLife(): void {}

  override showReusltPanel({ type }: RoundEnd): void {
    const { gameMgr, userMgr } = gg;
    const { isNew, needWin } = userMgr.checkNewUserNeed();
    const wins = gameMgr.gettRoundSNum();
    const isAdventure = gameMgr.getGameMode() === GAMEMODE.nomal;
    if (type === RoundResult.won) upper.tasks.completeTask(TaskType.meleeWin);
    upper.tasks.completeTask(TaskType.meleeInsistRound);
    if (gameMgr.getLifeNum() <= 0) this.gameOver(false);
    else if (isAdventure && wins >= NOMALMODE_WINNUM.nomal) this.gameOver(this._mayGoOn());
    else if (wins >= NOMALMODE_WINNUM.forever || (isAdventure && isNew && wins >= needWin)) this.gameOver(false);
    else this._backToShopView();
  }

  /** Endless runs are limited by the day. */
  private _mayGoOn(): boolean {
    const home = gg.gameMgr.getPveHomeData();
    return (home?.pveEndlessDailyNum ?? 0) < (home?.challengeNum ?? 0);
  }

  /** The run is over, or goes on without an end. */
  gameOver(_mayGoOn: boolean): void {
    gg.audioMgr?.stopBgm();
    void gg.gameMgr.nomalGameShowOver(() => {
      if (this.isValid) this.onGameOverClear();
    });
  }

  _backToShopView(): void {
    const { tzUtils } = gg;
    const round = gg.gameMgr.getRound();
    void tzUtils.showBlock();
    this.showCommonWoterAni(false, () => {
      if (!this.isValid) {
        this.showCommonWoterAni(true, () => tzUtils.hideBlock());
        return;
      }
      this.plantToMain();
      gg.audioMgr?.playBgm('game/gameMainBg');
      gg.gameMgr.beginPreparation();
      this.showCommonWoterAni(true, () => {
        tzUtils.hideBlock();
        if (this.isValid) this.playBuyAni(round);
      });
    });
  }

  override onBtnBack(): void {
    if (!this.isCanCLick || !gg.gameMgr.getLocalInitOver()) return;
    if (gg.userMgr.checkNewUserNeed().isNew) {
      super.onBtnBack();
      return;
    }
    const text = { content: '放弃比赛将会扣分，是否直接放弃？', leftStr: '保存进度', rightStr: '放弃' };
    const data = { text, fn: () => super.onBtnBack(), fnNo: () => this._abandon() };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data);
  }

  private _abandon(): void {
    const { gameMgr, tzUtils } = gg;
    void tzUtils.showBlock();
    gameMgr.nomalGameAbandon(
      () => {
        if (this.isValid) super.onBtnBack();
      },
      () => tzUtils.hideBlock(),
    );
  }

  override getModeRightPreData(): void {
    const { gameMgr } = gg;
    gameMgr.getMatchPlayData((dataPlant, playInfo) => {
      if (!this.isValid) return;
      const found = { dataPlant, playInfo };
      gameMgr.setRightPreGetInfo(found);
      ViewMgr.Inst.showResViewWindow(PanelConfigs.rightPreview, null, found);
      this.updateWatchPreState();
    });
  }

  // What tasks count

  override consumeSun(amount: number): void {
    upper.newPlayerTasks.completeTask(Newcomer.consumeSunshine, amount);
  }
  override clickRefresh(): void {
    upper.newPlayerTasks.completeTask(Newcomer.refresh);
  }
  override onBuyPlant(unit: Plant, mergedInto?: Plant): void {
    upper.newPlayerTasks.completeTask(Newcomer.goBattle, (mergedInto ?? unit).getCfgInfo().cardType);
  }
  override onSellPlant(cardId: number): void {
    upper.tasks.completeTask(TaskType.meleeSellPlant);
    upper.newPlayerTasks.completeTask(Newcomer.sellPlant, cardId);
  }
  override onEatFoodOver(_shopPlace: number, _place: number, _isFree: boolean, _type: FoodType, _food: Food): void {
    upper.tasks.completeTask(TaskType.meleeUseProps);
    upper.newPlayerTasks.completeTask(Newcomer.useProps);
  }
}
