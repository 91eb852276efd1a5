import { GAMEMODE } from '#src/enums/run';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import { lookUp } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

const RESET = '塔已重置,请重新开始!';
const numbers = (ids: readonly (number | string)[]): number[] => ids.map(Number);

/** A season lasts a week, by the server's clock. */
export const season = topic(['_homeTime', 'motaBookHomeData', '_toldEnd', '_towerFloor', 'towerHomePageData'], {
  /**
   * Makes sure that the record and the tables of the season are there. False when nobody answers, or when a new season
   * has begun: then all pages of the tower close.
   */
  async requestHomePage(): Promise<boolean> {
    const { now } = vq_common.servertime;
    const end = this.getMotaResetTime();
    const isOver = this.getTowerTimeOut().isOut && !this.isCloseTower();
    const isCurrent = !!this.towerHomePageData && !isOver && TimeUtils.IsSameDay(this._homeTime, now);
    const [isThere, hasTables] = await Promise.all([isCurrent || this.getHomePageData(), this.loadTables()]);
    if (isThere && isOver && this.towerHomePageData) {
      this.motaBookHomeData = null;
      this.clearTowerGameData(true);
      this._tellReset(end);
      gg.eventManager.emit('towerReset');
      return false;
    }
    const isReady = isThere && hasTables;
    // An earlier page may have been closed before it could report a victory, which only counts in its season.
    if (isReady && !this.isClimbOver()) void gg.gameMgr.reportKeptRounds(GAMEMODE.tower);
    return isReady;
  },

  async getHomePageData(): Promise<boolean> {
    // An answer that comes after midnight may still be yesterday's.
    const { now } = vq_common.servertime;
    const reply = await lookUp('demonTower/homePageV1', {});
    if (!reply) return false;
    this._homeTime = now;
    this._takeHome(reply);
    return true;
  },

  _takeHome(home: Told<'demonTower/homePageV1'>): void {
    this.towerHomePageData = {
      ...home,
      getRewardIds: [...home.getRewardIds],
      resetTime: home.resetTime ?? 0,
      startTime: home.startTime ?? 0,
      bossMap: home.bossMap ?? {},
      getFirstRewardIds: numbers(home.getFirstRewardIds),
      getVideoRewardIds: numbers(home.getVideoRewardIds),
      buyGiftCountMap: { ...home.buyGiftCountMap },
    };
  },

  getTowerTimeOut(): { isOut: boolean; offTime: number } {
    const offTime = this.getMotaResetTime() - vq_common.servertime.now;
    return { isOut: !!this.towerHomePageData && offTime <= 0, offTime };
  },
  /** There is no season now. */
  isCloseTower(): boolean {
    return this.towerHomePageData?.resetTime === 0;
  },
  /** The rune shop has a gift for today. */
  get hasDayGift(): boolean {
    return this.towerHomePageData?.getDayFree === false && !this.isCloseTower();
  },
  /** When the season ends, and with it the pass. */
  getMotaResetTime(): number {
    return Math.max(0, this.towerHomePageData?.resetTime ?? 0);
  },

  /** True when the season is over, which the player is told. */
  checkTowerIsOver(): boolean {
    const isOver = this.getTowerTimeOut().isOut && !this.isCloseTower();
    if (isOver) {
      gg.gameMgr.stopActionList();
      this._tellReset(this.getMotaResetTime());
    }
    return isOver;
  },

  /** Several pages notice the end of a season, but the player is told once. */
  _tellReset(end: number): void {
    if (this._toldEnd === end) return;
    this._toldEnd = end;
    gg.tzUtils.showToast(RESET);
  },

  /** Whether the stored climb belongs to an earlier season. */
  isClimbOver(): boolean {
    const run = gg.userMgr.getGameData(GAMEMODE.tower) as { gameBeginTime?: number } | null;
    return !!run && (run.gameBeginTime ?? 0) < (this.towerHomePageData?.startTime ?? 0);
  },

  /** Deletes the stored climb if it belongs to an earlier season; with `force`, in any case. */
  clearTowerGameData(force: boolean): void {
    if (gg.userMgr.getGameData(GAMEMODE.tower) && (force || this.isClimbOver())) {
      gg.userMgr.clearGameData(GAMEMODE.tower);
      gg.userMgr.saveData(2);
      this._towerFloor = -1;
    }
    this.clear();
  },

  /** Opens the tower's page. `shown` is told whether that has worked. */
  goTowerHoemPage(shown?: (isThere: boolean) => void): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.towerHomePage, (error) => shown?.(!error));
  },
});
