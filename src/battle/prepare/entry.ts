import { reportError, services, wait } from '#engine';
import { Progress } from '#src/battle/run/Progress';
import type { GameFightCom } from '#src/battle/run/shownBattle';
import { fightSounds } from '#src/battle/screen/fightSounds';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { tellLoadFailure } from '#src/start/loadForSure';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { upper } from '#src/upper/index';
import { cardPicture } from './plantCard';
import { topic } from './topic';

const shopSounds = ['game/newDownPlant', 'game/clicliPlant', 'game/onRefresh'];

/** Then the player sees what there is. */
const PATIENCE_MS = 4000;

/** How the panel comes to its run. */
export const entry = topic(['gameFightCom'], {
  async _enter({ onShowed }: ShowRequest): Promise<void> {
    try {
      await this.initGameCon();
      if (this.isValid) this.loadGame();
      if (this.isValid) await Promise.race([this._bringPictures(), wait(PATIENCE_MS)]);
    } catch (error) {
      reportError(error, 'a preparation that begins');
      onShowed();
      gg.tzUtils.showToast('加载失败，请重试');
      if (this.isValid) this.aniOverBackMain();
      return;
    }
    onShowed();
    if (!this.isValid) return;
    this.onFristEnterShow();
    // The music is asked for in this moment, and comes first.
    this.scheduleOnce(() => void gg.audioMgr?.bringEffects([...shopSounds, ...fightSounds]));
  },

  /** What is seen first is there when the curtain opens. */
  async _bringPictures(): Promise<void> {
    const { battle } = gg.gameMgr;
    const cards = battle.left.shopPlants.flatMap(({ plantData }) => (plantData ? cardPicture(plantData.action) : []));
    const foods = battle.left.shopFoods.flatMap(({ food }) => (food ? getFoodPicPath(food.getFoodType()) : []));
    await Promise.all([this.screen.bring(battle), services.pictures.bring([...cards, ...foods])]);
  },

  /** The fight lies in the panel, hidden. One that can't be had is asked for again when it is to begin. */
  async initGameCon(lost?: (error: unknown) => void): Promise<void> {
    if (this.gameFightCom) return;
    const prefab = await loadBundleConfig(this.getGameFightUrl(), 'prefab', lost);
    if (!prefab || !this.isValid || this.gameFightCom) return;
    const node = prefab.instantiate();
    node.name = 'gameFightComInstanNode';
    node.active = false;
    this.fightContent.addChild(node);
    this.gameFightCom = node.getComponent(PanelComponent) as GameFightCom | null;
    gg.gameMgr.setGameFightCom(this.gameFightCom);
  },

  /** It is to begin now: the player is told when it still can't be had. */
  async needFight(): Promise<void> {
    await this.initGameCon((error) => this.isValid && tellLoadFailure('fight', error));
  },

  loadGame(): void {
    const { gameMgr, userMgr } = gg;
    this.initData();
    this.initUI();
    userMgr.guide_for_unforce = true;
    userMgr.addDailyEnterGameNum();
    this.resetGamedata();
    gameMgr.resetGameData(this.gameFightCom, this, userMgr.getGameData());
    this.screen.attach(gameMgr.battle);
    this.refreshShop();
    this.refreshRoundUI();
    this._initBuffCardView();
    this._updateTrammels();
    gameMgr.setLocalInitOver(true);
    this.updateWatchPreState();
    this.hideAll();
  },

  /** What a mode sets before its run is there. */
  initData(): void {},
  initUI(): void {
    this.mainNode.active = true;
    this.mainNode.need('debug').active = !platform.isOpenServerSave && !platform.isDaRen;
  },

  onBugClick(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.debugPanel);
  },

  /** What can't be gone on with is forgotten. */
  resetGamedata(): void {
    if ([Progress.none, Progress.over].includes(gg.gameMgr.keptProgress())) gg.userMgr.clearGameData();
  },

  /** The player sees the panel. */
  onFristEnterShow(): void {
    if (gg.gameMgr.isPreparationDue) gg.gameMgr.beginPreparation();
    if (!upper.endless.checkToFight()) this.checkBuffCardShow(true);
  },

  addEvn(): void {
    const { eventManager } = gg;
    eventManager.on('BasicChange', this.refreshMainTop, this);
    eventManager.on('FightOver', this.showResult, this);
    eventManager.on('OrderWinHide', this.onBackShopShow, this);
    eventManager.on('WindowWatchRight', this.watchEvent, this);
    eventManager.on('FREESTATECHANGE', this.updateWatchPreState, this);
    eventManager.on('OnPlantLevelUp', this._tellSuper, this);
    const rows = [
      [this.shopNode, this.onShopItemTouchStart],
      [this.shopFoodNode, this.onShopFoodItemTouchStart],
      [this.buyedNode, this.onSelfItemTouchStart],
      [this.guanTouContent, this.onGTFoodItemTouchStart],
    ] as const;
    for (const [row, onStart] of rows)
      for (const [place, cell] of row.children.entries()) cell.on('touchStart', () => onStart.call(this, place), this);
    this.mainNode.need('hideAllFlag').on('touchStart', this.hideAll, this);
  },

  removeEvent(): void {
    gg.eventManager.offTarget(this);
  },

  /** A new run has begun: its shop opens. */
  clearSence(): void {
    gg.gameMgr.battle.left.refreshShop();
  },

  checkReplaceGameFight(fight: GameFightCom | null): void {
    if (fight) this.gameFightCom = fight;
  },

  isOnFight(): boolean {
    return !!this.gameFightCom?.isValid && this.gameFightCom.node.active;
  },
});
