import type { GameFightCom } from '#src/battle/run/shownBattle';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';
import { topic } from './topic';

/** How the panel comes to its run. */
export const entry = topic({
  async _enter({ onShowed }: ShowRequest): Promise<void> {
    await this.initGameCon();
    onShowed();
    if (!this.isValid) return;
    this.loadGame();
    this.updateWatchPreState();
  },

  /** The fight lies in the panel, hidden. One that can't be had is asked for again when it is to begin. */
  async initGameCon(): Promise<void> {
    if (this.gameFightCom) return;
    const prefab = await loadBundleConfig(this.getGameFightUrl(), 'prefab');
    if (!prefab || !this.isValid || this.gameFightCom) return;
    const node = prefab.instantiate();
    node.name = 'gameFightComInstanNode';
    node.active = false;
    this.fightContent.addChild(node);
    this.gameFightCom = node.getComponent(PanelComponent) as GameFightCom | null;
    gg.gameMgr.setGameFightCom(this.gameFightCom);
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
    this.setRecordState(false);
    this.onFristEnterShow();
    this.hideAll();
  },

  /** What a mode sets before its run is there. */
  initData(): void {},
  initUI(): void {
    this.mainNode.active = true;
  },

  /** What can't be gone on with is forgotten. */
  resetGamedata(): void {
    if (!gg.gameMgr.isPlaying().playing) gg.userMgr.clearGameData();
  },

  onFristEnterShow(): void {
    this.checkBuffCardShow(true);
  },

  addEvn(): void {
    const { eventManager } = gg;
    eventManager.on('BasicChange', this.refreshMainTop, this);
    eventManager.on('FightOver', this.showResult, this);
    eventManager.on('OrderWinHide', this.onBackShopShow, this);
    eventManager.on('WindowWatchRight', this.watchEvent, this);
    eventManager.on('FREESTATECHANGE', this.updateWatchPreState, this);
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
