import { convertPoint, instantiate, type Node, tween } from '#engine';
import { GamePlay } from '#src/battle/prepare/GamePlay';
import { Progress } from '#src/battle/run/Progress';
import { floorLineup } from '#src/battle/tower/floors';
import { EFFECTS } from '#src/battle/units/effects';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { FLOORS_PER_LEVEL, GAMEMODE } from '#src/enums/run';
import type { RoundEnd } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { prefabs } from '#src/framework/loading/prefabs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { icon } from '#src/ui/kit/basic';
import { setText } from '#src/ui/kit/fill';
import type { TipData } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { FLOOR_REWARDS } from '../climb';
import { TowerGameMgr } from '../TowerGameMgr';
import { drawFloor } from './floorPlate';
import { drawHelper } from './helperBadge';

const sunshine = icon('sun', 'resComm/textures/currency/sunshine', { size: [56, 56] });
/** How the sunshine flies to a boss: pixels of its leap aside, height of its arc, and seconds of the flight. */
const LEAP = 50;
const HEIGHT = 80;
const FLIGHT = 0.5;

/** The preparation in the tower: floor after floor up to a boss, with a plant that helps. */
export class TowerGamePlay extends GamePlay {
  static override readonly className: string = 'TowerGamePlay';

  override needCheckWindowOb: Record<string, boolean>[] = [];
  private _mgr = TowerGameMgr.INST;
  private _backIsReset = false;
  private _isNewRun = false;

  override onLoad(): void {
    super.onLoad();
    // No victories are counted, and the shop is as rich as it can be.
    for (const name of ['leftBtn/topS', 'top/nextTip']) this.mainNode.need(name).active = false;
  }

  override addEvn(): void {
    super.addEvn();
    const { eventManager } = gg;
    eventManager.on('TowerNextFloor', this._backToShopView, this);
    eventManager.on('TowerResultLate', this._showLateResult, this);
    eventManager.on('resetTowerShopData', this._drawAnew, this);
    eventManager.on('towerHelpPlantChange', this.initHelpPlant, this);
    eventManager.on('Update_Tower_CostYg', this._updateCostYg, this);
  }

  override getGameFightUrl(): string {
    return prefabs.TowerGame;
  }
  override getTalentNode(): Node {
    return this.mainNode.need('topHelpPlantNode');
  }

  override loadGame(): void {
    this._isNewRun = !gg.gameMgr.isPlaying().playing;
    super.loadGame();
    this._mgr.resetUnGameFloorGameData();
    this.initHelpPlant();
  }

  override onFristEnterShow(): void {
    if (this._isNewRun) this.soundAirship();
    if (gg.gameMgr.isPreparationDue) gg.gameMgr.beginPreparation();
    gg.gameMgr.setOpenAniOver(true);
    this.checkBossArrive();
    this._showLateResult();
  }

  // What the player sees

  override refreshRoundUI(): void {
    setText(this.mainNode.need('top/roundNum'), `第${this._mgr.ownLevel}层`);
    this.refreshMainTop();
    drawFloor(this.mainNode.need('floor'));
  }
  override initSLabel(): void {}
  override initUnLockTip(): void {
    setText(this.mainNode.need('leftBtn/failNum'), `失败-${gg.gameMgr.lossAhead}`);
  }
  initHelpPlant(): void {
    if (gg.gameMgr.getGameMode() === GAMEMODE.tower) drawHelper(this.getTalentNode());
  }
  private _updateCostYg(): void {
    setText(this.mainNode.need('floor/costYg'), gg.gameMgr.tower_costYgNum);
  }
  /** Called when the climb has started again: draws its new battle. */
  private _drawAnew(): void {
    if (!this.mainNode.active) return;
    this.screen.attach(gg.gameMgr.battle);
    this.refreshShop();
    this.refreshRoundUI();
    this._updateTrammels();
  }

  private get _isBossFloor(): boolean {
    return this._mgr.getTowerFloor(true) % FLOORS_PER_LEVEL === FLOORS_PER_LEVEL - 1;
  }
  checkBossArrive(): void {
    if (this._isBossFloor) ViewMgr.Inst.showResViewWindow(PanelConfigs.BossArrive);
  }

  // What the player does

  override buyShopItemToSlef(shopPlace: number, place: number, fade?: number, isByDrag?: boolean): boolean {
    const offer = gg.gameMgr.battle.left.shopPlants[shopPlace]?.plantData?.action;
    const helper = this._mgr.getTowerHelpPlantCfg(this._mgr.getTowerSavePlantAction() ?? 0);
    if (offer !== undefined && offer === helper?.SkillID) {
      gg.tzUtils.showToast('该精灵在助战中，无法上阵');
      this.hideAll();
      return false;
    }
    return super.buyShopItemToSlef(shopPlace, place, fade, isByDrag);
  }

  onChooseHelpPlantClick(): void {
    if (this._isClickStart || !this.isCanCLick) return;
    this.hideAll();
    const backCb = (id: number): void => {
      this._mgr.initChoosePlantData(id, true);
      gg.gameMgr.keepRun();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.AssistInFightingPlants, null, { isShowUp: true, backCb });
  }

  onBossHeadClick(): void {
    const level = this._mgr.ownLevel;
    const [targetRobotData, awardConfig] = [this._mgr.getNextBossConfig(level), this._mgr.getLevelRewardConfig(level)];
    if (targetRobotData && awardConfig)
      ViewMgr.Inst.showResViewWindow(PanelConfigs.towerBossMessage, null, { targetRobotData, awardConfig });
  }

  override getModeRightPreData(): void {
    const row = this._mgr.floorRows[this._mgr.getTowerFloor(true)];
    if (!row) return;
    const playInfo = { ...this._mgr.guardOf(row), headBox: 0 };
    const found = { dataPlant: [...floorLineup(row)], playInfo };
    gg.gameMgr.setRightPreGetInfo(found);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.rightPreview, null, found);
    this.updateWatchPreState();
  }

  override showenoughView(): void {}

  // Into the fight

  override onBtStart(): void {
    if (this._isClickStart || !this.isCanCLick) return;
    if (this._mgr.checkTowerIsOver()) {
      super.onBtnBack();
      return;
    }
    // After the last boss, the player waits here for a result that is late.
    if (this._mgr.towerIsAllOver()) {
      gg.tzUtils.showToast('已通关');
      return;
    }
    this._mgr.resetRankSyncInfo();
    if (this._mgr.getTowerSavePlantAction() !== null) {
      super.onBtStart();
      return;
    }
    const text = { titleStr: '助战精灵', content: '还未上阵助战精灵，是否上阵', leftStr: '是', rightStr: '否' };
    const data = { text, fn: () => this.onChooseHelpPlantClick(), fnNo: () => super.onBtStart() };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data);
  }

  /** The sunshine that was spent flies to the boss, if that is the one that feeds on it. */
  override enterGame(): void {
    const cost = this.mainNode.need('floor/costYg');
    const boss = Number(this._mgr.getNextBossConfig(this._mgr.ownLevel)?.team);
    if (!this._isBossFloor || boss !== ActionPlant.towerBossSuperSunFlower) {
      super.enterGame();
      return;
    }
    const layer = this.getSenceTopTempNode();
    const head = this.mainNode.need('floor/boss');
    const [from, to] = [convertPoint(cost.need('icon'), layer), convertPoint(head, layer)];
    const sun = layer.addChild(instantiate({ ...sunshine, at: [from.x, from.y] }));
    // It leaps down first: right above is the edge of the screen.
    const start = { x: from.x + LEAP, y: from.y - LEAP };
    const arc = tween(sun)
      .to(FLIGHT / 2, { y: (start.y + to.y) / 2 + HEIGHT }, 'quadOut')
      .to(FLIGHT / 2, { y: to.y }, 'quadIn');
    tween(sun)
      .to(0.2, start)
      .delay(0.3)
      .parallel(tween(sun).to(FLIGHT, { x: to.x }), arc)
      .call(() => {
        sun.destroy();
        this.screen.sparkle(head, 'ygEff');
        this.scheduleOnce(() => super.enterGame(), EFFECTS.ygEff.seconds);
      })
      .start();
  }

  // And back

  override showReusltPanel({ type }: RoundEnd): void {
    void this._showResult(type === RoundResult.won);
  }

  private async _showResult(isWon: boolean): Promise<void> {
    const layers = this._mgr.getTowerFloor(true);
    const rewards = isWon ? await this._mgr.takeFloorRewards() : [];
    if (!this.isValid) {
      this._mgr.showLateRewards(rewards, layers);
      return;
    }
    const isBeaten = isWon && this._mgr.getTowerRoundCfg()?.remake === 1;
    const isLost = !isWon && gg.gameMgr.getLifeNum() <= 0;
    if (isBeaten || isLost) this._mgr.reportClimb(isWon);
    const row = rewards.length > 0 ? this._mgr.getFloorRewardConfig(this._mgr.getTowerFloor(true)) : undefined;
    const data = { rewards, source: FLOOR_REWARDS };
    const failed = (error?: Error): void => {
      if (!error || !this.isValid) return;
      this._mgr.showLateRewards(rewards);
      this._backToShopView();
    };
    if (row?.windows === 1) {
      const over = { ...data, onClose: () => this._backToShopView() };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.towerRoundResult, failed, over);
    } else if (row || isLost)
      ViewMgr.Inst.showResViewWindow(PanelConfigs.towerGameResult, failed, {
        isWin: isWon,
        data: rewards,
        source: FLOOR_REWARDS,
      });
    else {
      this._mgr.showLateRewards(rewards);
      this._backToShopView();
    }
  }

  private _backToShopView(): void {
    if (!this.isValid) return;
    const isWon = gg.gameMgr.gettRoundsType().at(-1) === RoundResult.won;
    this.returnToShop(() => {
      if (this._mgr.checkTowerIsOver()) super.onBtnBack();
      else if (isWon) this.checkBossArrive();
      this._showLateResult();
    });
  }

  /** Shows a boss's result that came late, unless a fight is on: the result's buttons would lead out of it. */
  private _showLateResult(): void {
    if (this.isOnFight() || this._isClickStart) return;
    const late = this._mgr.takeLateResult();
    if (!late) return;
    const { data, layers } = late;
    const failed = (error?: Error): void => {
      if (error) this._mgr.showLateRewards(data);
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.towerGameResult, failed, { isWin: true, data, lateLayers: layers });
  }

  override plantToMain(done?: () => void): void {
    this._mgr.beginAnew();
    super.plantToMain(done);
  }

  override onBtnBack(): void {
    if (!this.isCanCLick || !gg.gameMgr.getLocalInitOver()) return;
    this._backIsReset = false;
    if (this._mgr.checkTowerIsOver()) {
      super.onBtnBack();
      return;
    }
    // From here on the climb counts as begun: it comes back with this shop, and the team can't be changed.
    gg.gameMgr.begin();
    gg.gameMgr.keepRun();
    const leave = (isReset: boolean) => (): void => {
      this._backIsReset = isReset;
      super.onBtnBack();
    };
    const text = { content: '是否放弃当前挑战?', leftStr: '放弃', rightStr: '保存' };
    const data: TipData = { text, loss: 'left', fn: leave(true), fnNo: leave(false) };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data);
  }

  /** Back to the tower's page, behind the curtain. */
  override aniOverBackMain(): void {
    if (this._backIsReset) {
      this._mgr.reportClimb(false);
      this._mgr.resetCurrentFloorData(Progress.lost);
    }
    const lift = (): void => gg.tzUtils.showCommonAni(true, () => gg.tzUtils.hideBlock());
    super.aniOverBackMain(() => this._mgr.goTowerHoemPage(lift), { muteEmitBackMain: true });
  }
}
