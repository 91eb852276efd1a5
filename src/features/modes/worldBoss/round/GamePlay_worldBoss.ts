import type { Food } from '#src/battle/foods/Food';
import { GamePlay } from '#src/battle/prepare/GamePlay';
import type { Plant } from '#src/battle/units/Plant';
import { EnoughType, type PaidBy } from '#src/enums/GameConfigs';
import { RoundResult } from '#src/enums/RoundResult';
import { RunItem } from '#src/enums/run';
import type { FoodType } from '#src/enums/skill';
import type { GameEvents, RoundEnd } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { prefabs } from '#src/framework/loading/prefabs';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { formatSeconds } from '#src/framework/text/numbers';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { setText } from '#src/ui/kit/fill';
import { placesOf, sharedRewards } from '../results/bossRewards';
import { WorldBossMgr } from '../WorldBossMgr';
import { hideLives, tellLives } from './lifeRow';
import { showStrikers } from './strikers';

const COUNTDOWN_MS = 5 * 60 * 1000;
const NEWS_SECONDS = 20;
/** After a draw, only players with so few lives are reminded of them. */
const FEW_LIVES = 3;

/** The preparation of a challenge: ten rounds against one boss, as long as its window is open. */
export class GamePlay_worldBoss extends GamePlay {
  static override readonly className: string = 'GamePlay_worldBoss';

  override needCheckWindowOb: Record<string, boolean>[] = [];
  private _mgr = WorldBossMgr.Inst;
  private _isOver = false;
  private _isNewRun = false;

  override onLoad(): void {
    this._isNewRun = !gg.gameMgr.isPlaying().playing;
    super.onLoad();
    // Nobody has to be scouted, and no victories are counted.
    for (const name of ['watchPreNode', 'buffCards', 'leftBtn/topS', 'leftBtn/failNum', 'top/nextTip'])
      this.mainNode.need(name).active = false;
  }

  override addEvn(): void {
    super.addEvn();
    gg.eventManager.on('UpdateWorldBossCountDown', this._activeCountDown, this);
  }

  override getGameFightUrl(): string {
    return prefabs.Game_worldBoss;
  }
  override updateWatchPreState(): void {}

  override onFristEnterShow(): void {
    const { gameMgr } = gg;
    if (gameMgr.isPreparationDue) gameMgr.beginPreparation();
    gameMgr.setOpenAniOver(true);
    if (this._isNewRun) {
      this.soundAirship();
      gg.userMgr.newUserReport(ReportDef.newUserReport5, platform.version);
    }
    this._mgr.report(ReportDef.P24005, this._mgr.reportParma());
    this._lookAround();
    this.schedule(this._lookAround, NEWS_SECONDS);
  }

  override refreshRoundUI(): void {
    setText(this.mainNode.need('top/roundNum'), `第${gg.gameMgr.getRound()}回合`);
    this.refreshMainTop();
  }

  override refreshMainTop(change = 0): void {
    const { gameMgr } = gg;
    if (gameMgr.getJBNum() > gameMgr.mostSunshine) gameMgr.setJBNum(gameMgr.mostSunshine);
    setText(this.mainNode.need('topYg'), gameMgr.getJBNum());
    setText(this.mainNode.need('leftBtn/topYz'), gameMgr.getLifeNum());
    this.playSubYgIconAni(change);
  }

  showRewardView(): void {
    this._onBtSound();
    const places = (serverTables.allConfigData.worldBossRankConfig ?? []).map((row) => ({
      caption: placesOf(row),
      rewards: row.rewardInfoBeans,
    }));
    const steps = [...places, { caption: '击杀参与奖', rewards: sharedRewards() }];
    ViewMgr.Inst.showResViewWindow(PanelConfigs.rewardShow, null, steps);
  }

  // The other players

  private _lookAround(): void {
    if (this._isInShop) void this._askNews();
  }

  /** Fetches the ranking, and what the others have left of the boss. */
  private async _askNews(): Promise<void> {
    await Promise.all([this._mgr.requestRank(), this._mgr.follow()]);
    if (!this.isValid || this._isOver || !this._isInShop) return;
    showStrikers(this.mainNode.need('strikers'), this._mgr);
    if (this._mgr.worldBossInfo.bossHP <= 0) this.gameOver();
  }

  private get _isInShop(): boolean {
    return !this.isOnFight() && !this._isClickStart;
  }

  private _activeCountDown({ endTime }: GameEvents['UpdateWorldBossCountDown'][0]): void {
    const left = endTime - vq_common.servertime.now;
    const clock = this.mainNode.need('countDown');
    clock.active = left > 0 && left < COUNTDOWN_MS;
    if (clock.active) setText(clock, `活动结束倒计时: ${formatSeconds(Math.ceil(left / 1000))}`);
    // A fight that has begun is fought to its end.
    if (left <= 0 && this._isInShop) this.gameOver();
  }

  _onBtRank(): void {
    this._mgr.openRankView();
    this._mgr.report(ReportDef.P24203, this._mgr.reportParma2());
  }

  // The run

  /** No sunshine can be kept in the last round. Each one costs a life, and players are revived only once. */
  override showSaveLife(): void {
    const { gameMgr } = gg;
    const isLastRound = gameMgr.getLifeNum() <= 1 && !gameMgr.checkCanUseProp(RunItem.revive).canUse;
    if (isLastRound) this.onStartClick(false);
    else super.showSaveLife();
  }

  override showReusltPanel({ failLose = 0, type }: RoundEnd): void {
    const { gameMgr } = gg;
    if (type === RoundResult.won || gameMgr.getLifeNum() <= 0) {
      this.gameOver();
      return;
    }
    const lives = gameMgr.getLifeNum();
    const isDrawn = type === RoundResult.drawn;
    // A revival has given all the hearts that there are.
    const lost = gameMgr.isResurgence ? -lives : isDrawn ? 0 : failLose;
    this.returnToShop(() => {
      const isTold = lost !== 0 || (isDrawn && lives <= FEW_LIVES);
      if (isTold && !this._isClickStart) tellLives(this.mainNode.need('lifeRow'), lives, lost);
    });
  }

  override plantToMain(done?: () => void): void {
    hideLives(this.mainNode.need('lifeRow'));
    gg.gameMgr.RoundGetYgNum = 0;
    super.plantToMain(done);
    this._mgr.report(ReportDef.P24005, this._mgr.reportParma());
    this._lookAround();
  }

  gameOver(): void {
    if (this._isOver) return;
    this._isOver = true;
    this._mgr.report(ReportDef.P24217, this._mgr.reportParma3(gg.userMgr.worldBoss_TenRoundHarm));
    this.onGameOverClear();
  }

  override onGameOverClear(): void {
    super.onGameOverClear();
    const shown = (error?: Error): void => {
      if (error && this.isValid) super.onBtnBack();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.worldBossGameOver, shown);
  }

  override onBtnBack(): void {
    super.onBtnBack();
    this._mgr.report(ReportDef.P24209, this._mgr.reportParma2());
  }

  override showenoughView(type: EnoughType, shopPlace?: number, place?: number): void {
    if (gg.gameMgr.freeBuyNum < 1) this._mgr.report(ReportDef.P24204, this._mgr.reportParma2());
    super.showenoughView(type, shopPlace, place);
  }
  override onHelped(type: EnoughType | null, by: PaidBy): void {
    const what = type === EnoughType.ToPlant ? 2 : type === EnoughType.ToFood ? 3 : 1;
    this._mgr.report(ReportDef.P24205, this._mgr.reportParma2(`${by}_${what}`));
  }

  override onSunshineLeft(goesOn?: boolean): void {
    const id = goesOn === undefined ? ReportDef.P24206 : goesOn ? ReportDef.P24208 : ReportDef.P24207;
    this._mgr.report(id, this._mgr.reportParma2());
  }

  override onBuyPlant(unit: Plant): void {
    this._mgr.report(ReportDef.P24201, this._mgr.reportParma2(unit.getActionPlant()));
  }

  override onEatFoodOver(_from: number, place: number, _isFree: boolean, type: FoodType, _food: Food): void {
    const eater = gg.gameMgr.battle.getAllPlants()[place]?.getActionPlant() ?? 0;
    this._mgr.report(ReportDef.P24202, this._mgr.reportParma2(eater, type));
  }
}
