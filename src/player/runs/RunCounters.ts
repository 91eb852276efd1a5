import { gg } from '#src/framework/gg';
import { countToday } from '#src/framework/storage/countToday';
import { readMap } from '#src/framework/storage/storedMap';
import { upper } from '#src/upper/index';
import { topic } from '../topic';

const ENTERED = 'enterNum';
const FOODS = 'usefoodNum';
const REFRESHES = 'refreshNum';

/** What is counted while runs are played. */
export const runCounters = topic({
  /** Counts a battle that has loaded. */
  addDailyEnterGameNum(): void {
    countToday(ENTERED);
    this.addAllEnterGameNum();
  },

  /** Returns how many battles had loaded on the day of the last one. */
  getDailyEnterGameNum(): number {
    return Number(gg.storage.getItem(ENTERED)?.split('_')[1] ?? 0);
  },

  addAllEnterGameNum(): void {
    this.data.enterN++;
    this.saveData();
  },

  getAllEnterGameNum(): number {
    return this.data.enterN;
  },

  clearUserFoodTemp(): void {
    gg.storage.removeItem(FOODS);
  },

  /** Counts the use of a food. Returns how often the player has used any food, and this one. */
  addUseFoodTemp(foodId: number): [all: number, ofThis: number] {
    const used = readMap<number>(FOODS);
    const ofThis = (used[foodId] ?? 0) + 1;
    used[foodId] = ofThis;
    gg.storage.setItem(FOODS, JSON.stringify(used));
    return [Object.values(used).reduce((sum, uses) => sum + uses, 0), ofThis];
  },

  clearRefreshTempNum(): void {
    gg.storage.removeItem(REFRESHES);
  },

  addRefreshTempNum(): number {
    const count = this.getRefreshTempNum() + 1;
    gg.storage.setItem(REFRESHES, String(count));
    return count;
  },

  getRefreshTempNum(): number {
    return Number(gg.storage.getItem(REFRESHES) ?? 0);
  },

  // Buff cards

  get isSelectBuffCard(): boolean {
    return this.data.isSelecBuffCard;
  },

  set isSelectBuffCard(isChosen: boolean) {
    this.data.isSelecBuffCard = isChosen;
    this.saveData();
  },

  /** Ids of the blessing cards that are on offer until the player has chosen one. */
  get buffCardArr(): readonly number[] {
    return this.data.buffCardArr;
  },

  set buffCardArr(cards: readonly number[]) {
    this.data.buffCardArr = [...cards];
    this.saveData();
  },

  get isBuffCardRedrawn(): boolean {
    return this.data.isBuffCardRedrawn;
  },

  set isBuffCardRedrawn(isRedrawn: boolean) {
    this.data.isBuffCardRedrawn = isRedrawn;
    this.saveData();
  },

  get buffCardUnlock(): number[] {
    upper.buffCards.initUnlockBuffCard();
    return this.data.buffCardUnlock;
  },

  addBuffCardUnlock(id: number): void {
    if (this.data.buffCardUnlock.includes(id)) return;
    this.data.buffCardUnlock.push(id);
    this.saveData();
  },

  get refreshShop_count(): number {
    return this.data.refreshShop_count;
  },

  set refreshShop_count(count: number) {
    if (!upper.buffCards.checkBuffCardValidGameMode()) return;
    this.data.refreshShop_count = count;
    this.saveData();
  },

  get refreshShopCountForBigRound_shangshagnqian(): number {
    return this.data.refreshShopCountForBigRound_shangshangqian;
  },

  set refreshShopCountForBigRound_shangshagnqian(count: number) {
    this.data.refreshShopCountForBigRound_shangshangqian = count;
    this.saveData();
  },

  get continuousWinCount_damanguan(): number {
    return this.data.continuousWinCount_damanguan;
  },

  set continuousWinCount_damanguan(count: number) {
    this.data.continuousWinCount_damanguan = count;
    this.saveData();
  },
});
