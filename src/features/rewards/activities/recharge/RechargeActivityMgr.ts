import { RechargeTask, reportedRechargeTasks } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { EDiscountType, ERechargeActivityType } from '#src/enums/recharge';
import { GAMEMODE, isReplayMode, ProStuck } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type {
  DiscountData,
  LotteryData,
  LuckyDrawRow,
  RechargeData,
  RechargeRow,
  RechargeScoreRow,
  RechargeTaskData,
  RechargeTaskRecord,
  RechargeTaskRow,
} from '#src/network/messages/requests/activity';
import type { RequestReply } from '#src/network/messages/requests/index';
import { TaskReports, tellServer } from '#src/network/requests/TaskReports';
import { vq_common } from '#src/platform/vq_common';
import { type ShopConfigRow, serverTables } from '#src/tables/server/index';
import type { Recharge } from '#src/upper/Recharge';
import { RechargeRound } from './RechargeRound';
import { freePack, freePackSetting, packGroups } from './rounds';
import { doneInStage, isStageDue, progressOf } from './stages';

const { discount, lucky, preview, task, total } = ERechargeActivityType;
const pages = [preview, lucky, total, discount, task];

const RUNE_PERIOD = 3;
const NO_DRAW = 999_999;

/** Of the reported tasks, those that the server counts by itself while players meet in a room. */
const bookedInRooms: readonly RechargeTask[] = [
  RechargeTask.triggerWither,
  RechargeTask.shellCrushing,
  RechargeTask.floralSystemHarm,
];

/** What the player has chosen among rewards that leave a choice. */
export interface RechargeChoice {
  plantId?: number;
  /** The chosen runes, by quality. */
  selectIdMap?: Readonly<Record<string, number>>;
}

const noPacks: DiscountData = { dailyGiftGetNum: 0, weekGiftBuyNumMap: {}, seasonGiftBuyNumMap: {} };
const countMaps = {
  [EDiscountType.week]: 'weekGiftBuyNumMap',
  [EDiscountType.season]: 'seasonGiftBuyNumMap',
} as const;

/**
 * An activity of some days that rewards payments: a board of prizes, rewards for the sum, packs, and tasks with a
 * score.
 */
export class RechargeActivityMgr extends RechargeRound implements Recharge {
  static get Inst(): RechargeActivityMgr {
    return single(RechargeActivityMgr);
  }

  private readonly _reports = new TaskReports<RechargeTask>((id, num, answered) =>
    tellServer(
      'activity/addTaskProgressV1',
      { id, num },
      this.noting((_reply, { task: tasks }) => ({ task: this._advanced(tasks, id, num) })),
      answered,
    ),
  );

  constructor() {
    super();
    gg.eventManager.on('MoneyBuyChange', this.loadAnew, this);
  }

  // The lucky board

  get luckyDrawConfig(): readonly LuckyDrawRow[] {
    return this.config?.luckyDrawConfig ?? [];
  }

  get lotteryHomeData(): LotteryData | null {
    return this.home?.luckyDraw ?? null;
  }

  /** What the next draw costs, and what all that are left cost together. */
  getCurrentCost(): { one: number; all: number } {
    const costs = serverTables.getGlobalConfg(GlobalSetting.luckyDrawCosts)?.globalLock?.split('|').map(Number) ?? [];
    const left = costs.slice(this.lotteryHomeData?.getIds.length ?? 0);
    return { one: left[0] ?? NO_DRAW, all: left.reduce((sum, cost) => sum + cost, 0) };
  }

  /** Chooses the plant or the rune of a prize that leaves it open. */
  selectLotteryPlant(id: number, plantId: number) {
    return this.take('activity/selectLuckyDrawPlantV1', { id, plantId }, (_reply, { luckyDraw }) => ({
      luckyDraw: { ...luckyDraw, selectPlantMap: { ...luckyDraw.selectPlantMap, [id]: plantId } },
    }));
  }

  /** Draws once, or all that is left; an empty board is filled again. */
  async serverLottery(
    isAll: boolean,
    ticket: EAwardType.Lottery | EAwardType.RuneLuckyScroll = EAwardType.Lottery,
  ): Promise<RequestReply<'activity/luckyDrawV1'> | null> {
    const { all, one } = this.getCurrentCost();
    const fields = { drawCount: isAll ? 0 : 1, ticket };
    const reply = await this.take('activity/luckyDrawV1', fields, ({ rewardIds }, { luckyDraw }) => {
      const drawn = [...luckyDraw.getIds, ...rewardIds.map(String)];
      return { luckyDraw: { ...luckyDraw, getIds: drawn.length >= this.luckyDrawConfig.length ? [] : drawn } };
    });
    const cost = isAll ? all : one;
    if (reply && ticket === EAwardType.Lottery) gg.userMgr.addLotteryNum(-cost);
    else if (reply) gg.userMgr.addRuneLotteryNum(-cost);
    return reply;
  }

  // Rewards for the sum that was paid

  get rechargeConfig(): readonly RechargeRow[] {
    return this.config?.rechargeConfig ?? [];
  }

  get rechargeActivityData(): RechargeData | null {
    return this.home?.recharge ?? null;
  }

  /** Returns the state of the reward for a sum. */
  getTotalGiftState({ gearId, money }: RechargeRow): ERewardState {
    const { getIds = [], rechargeNum = 0 } = this.rechargeActivityData ?? {};
    if (getIds.includes(String(gearId))) return ERewardState.alreadyGet;
    return money <= rechargeNum ? ERewardState.canGet : ERewardState.unmet;
  }

  getRechargeReward(gearId: number, choice: RechargeChoice = {}) {
    return this.take('activity/getRechargeRewardV1', { id: gearId, ...choice }, (_reply, { recharge }) => ({
      recharge: { ...recharge, getIds: [...recharge.getIds, String(gearId)] },
    }));
  }

  // Packs

  get discountActivityData(): DiscountData | null {
    return this.home?.giftShop ?? null;
  }

  private _packs(...groups: string[]): ShopConfigRow[] {
    return serverTables.allConfigData.shopConfig.filter(({ goodsName }) => groups.includes(goodsName));
  }

  /** The free pack of the day, then the weekly packs. */
  get discountWeekConfig(): readonly ShopConfigRow[] {
    const period = this.getActivityPeriods();
    const free = freePack(serverTables.getGlobalConfg(freePackSetting(period)));
    return [...free, ...this._packs(packGroups(period).week)];
  }

  get discountSeasonConfig(): readonly ShopConfigRow[] {
    const { day, round } = packGroups(this.getActivityPeriods());
    return this._packs(day, round).toSorted((a, b) => a.goodsId - b.goodsId);
  }

  getReceivedDiscountGiftNum(kind: EDiscountType, goodsId: number): number {
    const packs = this.discountActivityData ?? noPacks;
    return kind === EDiscountType.daily ? packs.dailyGiftGetNum : Number(packs[countMaps[kind]][goodsId] ?? 0);
  }

  /** Notes that a pack was bought, or a free one taken. */
  addDiscountReward(kind: EDiscountType, goodsId: number): void {
    const count = this.getReceivedDiscountGiftNum(kind, goodsId) + 1;
    this.noteBought(({ giftShop = noPacks }) => ({
      giftShop:
        kind === EDiscountType.daily
          ? { ...giftShop, dailyGiftGetNum: count }
          : { ...giftShop, [countMaps[kind]]: { ...giftShop[countMaps[kind]], [goodsId]: String(count) } },
    }));
  }

  getDiscountDailyReward() {
    return this.take('activity/getDailyGiftV1', {}, (_reply, { giftShop = noPacks }) => ({
      giftShop: { ...giftShop, dailyGiftGetNum: giftShop.dailyGiftGetNum + 1 },
    }));
  }

  // Tasks

  get rechargeTaskConfig(): readonly RechargeTaskRow[] {
    return this.config?.rechargeTaskConfig ?? [];
  }

  get rechargeTaskActivityData(): RechargeTaskData | null {
    return this.home?.task ?? null;
  }

  get openTimeLimitTask(): boolean {
    return this.home?.openTask ?? false;
  }

  /** The current day of the round, counted from 0 and by the server's midnights. */
  rechargeTaskOpenDay(): number {
    const { openDay = 0, openTime = 0 } = this.home ?? {};
    // Some servers only tell the day, not when the tasks opened.
    return (openTime && Math.floor((vq_common.servertime.now - openTime) / DAY)) || openDay;
  }

  getRechargeTaskActivityData(taskId: number): RechargeTaskRecord {
    return this.rechargeTaskActivityData?.task.find(({ id }) => id === taskId) ?? { id: taskId, num: 0, status: 0 };
  }

  /** How much of a task was done in its current stage. */
  getRechargeTaskActivityNum(taskId: number): number {
    const row = this.rechargeTaskConfig.find((one) => one.taskId === taskId);
    return row ? doneInStage(row, this.getRechargeTaskActivityData(taskId)) : 0;
  }

  /** Takes the reward for the current stage of a task. */
  getTaskReward(taskId: number) {
    return this.take('activity/getTaskRewardV1', { id: taskId }, (_reply, { task: tasks }) => {
      const record = this.getRechargeTaskActivityData(taskId);
      return { task: withRecords(tasks, [{ ...record, status: record.status + 1 }]) };
    });
  }

  completeTask(type: RechargeTask, amount = 1): void {
    const mode = gg.gameMgr.getGameMode();
    const isUnlocked = gg.gameMgr.checkProUnlock(ProStuck.RechargeActivity).unLock;
    // In a replay, the row at the left is mostly somebody else's.
    const isOwn = mode !== GAMEMODE.test && mode !== GAMEMODE.teach && !isReplayMode(mode);
    if (!isUnlocked || this.isActivityTimeEnd(task) || !isOwn) return;
    // Some rounds have no tasks, or others. The tables of a new one may still be on their way.
    const isKnown = this.config?.of === this.getActivityPeriods();
    if (isKnown && !this.rechargeTaskConfig.some((row) => row.type === type)) return;
    const more = type === RechargeTask.mota_Attribute ? this._growth(amount) : amount;
    if (!(more > 0)) return;
    const isReported = reportedRechargeTasks.includes(type) && !(mode === GAMEMODE.pvp && bookedInRooms.includes(type));
    if (isReported) this._reports.add(type, more);
    // What the server counts is only shown here at once.
    else this.change(({ task: tasks }) => ({ task: this._advanced(tasks, type, more) }));
  }

  /** Returns how much of a reported strength counts. It is a total, so only what exceeds the best so far does. */
  private _growth(strength: number): number {
    const type = RechargeTask.mota_Attribute;
    const row = this.rechargeTaskConfig.find((one) => one.type === type);
    return row ? strength - this.getRechargeTaskActivityData(row.taskId).num - this._reports.pending(type) : 0;
  }

  /** Returns the tasks with progress added to those of this type. */
  private _advanced(tasks: RechargeTaskData, type: RechargeTask, amount: number): RechargeTaskData {
    const day = this.rechargeTaskOpenDay();
    const rows = this.rechargeTaskConfig.filter((row) => row.type === type);
    const records = rows.map((row) => {
      const record = this.getRechargeTaskActivityData(row.taskId);
      return { ...record, num: progressOf(row, record, day, amount) };
    });
    return withRecords(tasks, records);
  }

  // The score

  get rechargeTaskIntegralConfig(): readonly RechargeScoreRow[] {
    return this.config?.rechargeTaskRewardConfig ?? [];
  }

  addLimitScore(_score: number): void {
    this.loadAnew();
  }

  getTaskScoreReward(rewardId: number, isBuy: boolean, selectId?: number) {
    return this.take('activity/getTaskScoreRewardV1', { id: rewardId, isBuy, selectId }, (_reply, { task: tasks }) => {
      const list = isBuy ? 'getBuyScoreId' : 'getFreeScoreId';
      return { task: { ...tasks, [list]: [...(tasks[list] ?? []), String(rewardId)] } };
    });
  }

  /** Called when the paid track was bought. */
  openPaidTrack(): void {
    this.change(({ task: tasks }) => ({ task: { ...tasks, isBuy: true } }));
  }

  /** Whether a reward for the score is reached, and not taken yet. */
  isScoreDue({ level, rewardId }: RechargeScoreRow, isBuy: boolean): boolean {
    const { getBuyScoreId = [], getFreeScoreId = [], isBuy: isBought = false, score = 0 } = this.home?.task ?? {};
    const taken = isBuy ? getBuyScoreId : getFreeScoreId;
    return level <= score && (!isBuy || isBought) && !taken.includes(String(rewardId));
  }

  // Red points

  isRedPoint(page: ERechargeActivityType): boolean {
    // What was paid for can still be taken after the end.
    if (page !== total && this.isActivityTimeEnd(page)) return false;
    if (page === task && this.isOpenTotalTopUp()) return false;
    if (page === discount) return this.discountActivityData?.dailyGiftGetNum === 0;
    if (page === total) return this.rechargeConfig.some((row) => this.getTotalGiftState(row) === ERewardState.canGet);
    if (page === task) return this._hasTaskReward;
    return page === lucky && this._tickets >= this.getCurrentCost().one;
  }

  private get _tickets(): number {
    const { userMgr } = gg;
    return userMgr.getRunePeriods() === RUNE_PERIOD ? userMgr.getRuneLotteryNum() : userMgr.getLotteryNum();
  }

  private get _hasTaskReward(): boolean {
    return (
      this.rechargeTaskConfig.some((row) => isStageDue(row, this.getRechargeTaskActivityData(row.taskId))) ||
      this.rechargeTaskIntegralConfig.some((row) => this.isScoreDue(row, false) || this.isScoreDue(row, true))
    );
  }

  getMainRechargeActivityRedPoint(): boolean {
    return pages.some((page) => this.isRedPoint(page));
  }
}

const withRecords = (tasks: RechargeTaskData, records: readonly RechargeTaskRecord[]): RechargeTaskData => {
  const others = tasks.task.filter(({ id }) => !records.some((record) => record.id === id));
  return { ...tasks, task: [...others, ...records] };
};
