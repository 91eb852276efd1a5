import { ClipPlayer, reportError, services, wait } from '#engine';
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

/** Seconds until the curtain is nearly open. */
const OPENING = 0.5;

/** Milliseconds after which the panel is shown even if pictures are missing. */
const PATIENCE_MS = 4000;

/** Opens the panel, with a new run or the stored one. */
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
    this.flyAirship();
    this._bringCans();
    this.onFristEnterShow();
    // Loads the sounds a moment later, as the music, which is asked for right now, comes first.
    this.scheduleOnce(() => void gg.audioMgr?.bringEffects([...shopSounds, ...fightSounds]));
  },

  /** Loads what is seen first, before the curtain opens. */
  async _bringPictures(): Promise<void> {
    const { battle } = gg.gameMgr;
    const cards = battle.left.shopPlants.flatMap(({ plantData }) => (plantData ? cardPicture(plantData.action) : []));
    const foods = battle.left.shopFoods.flatMap(({ food }) => (food ? getFoodPicPath(food.getFoodType()) : []));
    await Promise.all([this.screen.bring(battle), services.pictures.bring([...cards, ...foods])]);
  },

  /** The cans of a stored run come out of smoke as the curtain opens, like new ones. */
  _bringCans(): void {
    for (const [place, can] of gg.gameMgr.battle.left.guanTouFoods.entries()) {
      if (!can) continue;
      this.cellOf(this.guanTouContent, place).active = false;
      this.screen.can(place, null, OPENING);
    }
  },

  /** Loads the fight's screen, hidden in the panel. If that fails, `needFight` tries again before the fight. */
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

  /** Called when the fight is to begin. The player is told if its screen still can't be loaded. */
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

  /** Called before the run is there, for what a mode has to set first. */
  initData(): void {},
  initUI(): void {
    this.mainNode.active = true;
    this.mainNode.need('debug').active = !platform.isOpenServerSave && !platform.isDaRen;
  },

  onBugClick(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.debugPanel);
  },

  /** Forgets a stored run that can't be continued. */
  resetGamedata(): void {
    if ([Progress.none, Progress.over].includes(gg.gameMgr.keptProgress())) gg.userMgr.clearGameData();
  },

  /** Lets an airship pass behind the board. */
  flyAirship(gone?: () => void): void {
    const ship = this.mainNode.need('airship');
    ship.active = true;
    ship.needComponent(ClipPlayer).play('', {}, () => {
      ship.active = false;
      gone?.();
    });
  },

  /** The airship is heard when it brings a new run: modes in which one begins call this when the player sees the panel. */
  soundAirship(): void {
    gg.audioMgr?.playEffect('main/feiTing');
  },

  /** Called when the player sees the panel. */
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
    this.mainNode.need('hideAllFlag').on('touchStart', this._onGround, this);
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
