import { periodOf, rechargeRhythm, rechargeTables } from '#content/rewards/activities/recharge';
import { rechargeGoods } from '#content/shop/rechargeGoods';
import { RechargeTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import { FREE_PACK, packGroups } from '#src/features/rewards/activities/recharge/rounds';
import { isStageDue, progressOf, stageOf } from '#src/features/rewards/activities/recharge/stages';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import type {
  RechargeRow,
  RechargeScoreRow,
  RechargeTaskRecord,
  RechargeTaskRow,
} from '#src/network/messages/requests/activity';
import type { ShopConfigRow } from '#src/tables/server/index';
import type { Activity } from './Activity';

/** What the player pays, draws, buys and does in a round. */
export interface Recharge {
  period: keyof typeof rechargeTables;
  /** From 0. */
  day: number;
  yuan: number;
  gears: number[];
  drawn: number[];
  /** Plants and runes that were chosen for prizes. */
  picks: Record<string, number>;
  bought: Record<string, number>;
  tasks: Record<string, RechargeTaskRecord>;
  score: number;
  /** Ids of the score rewards taken, on the free track and on the paid one. */
  free: number[];
  paid: number[];
  hasTrack: boolean;
}

export const tablesOf = ({ period }: Recharge): (typeof rechargeTables)[0] => rechargeTables[period];

export const hasTasks = (record: Recharge): boolean => tablesOf(record).rechargeTaskConfig.length > 0;

export const taskOf = ({ tasks }: Recharge, id: number): RechargeTaskRecord => tasks[id] ?? { id, num: 0, status: 0 };

export const isGearDue = ({ gears, yuan }: Recharge, { gearId, money }: RechargeRow): boolean =>
  money <= yuan && !gears.includes(gearId);

export const isTaskDue = (record: Recharge, row: RechargeTaskRow): boolean =>
  isStageDue(row, taskOf(record, row.taskId));

export const isScoreDue = (
  { free, hasTrack, paid, score }: Recharge,
  { level, rewardId }: RechargeScoreRow,
  isPaid: boolean,
): boolean => level <= score && (isPaid ? hasTrack && !paid.includes(rewardId) : !free.includes(rewardId));

export function advance(record: Recharge, type: RechargeTask, amount: number): void {
  for (const row of tablesOf(record).rechargeTaskConfig) {
    if (row.type !== type) continue;
    const task = taskOf(record, row.taskId);
    record.tasks[row.taskId] = { ...task, num: progressOf(row, task, record.day, amount) };
  }
}

const isScore = ({ detailRewardType, rewardType }: ServerReward): boolean =>
  rewardType === ERewardTypes.props && detailRewardType === EAwardType.LimitScore;

/** The rewards of all stages of a task that were finished but not claimed. */
function stageRewards(record: Recharge, row: RechargeTaskRow): readonly ServerReward[] {
  const task = taskOf(record, row.taskId);
  if (!isStageDue(row, task)) return [];
  const next = { ...record, tasks: { ...record.tasks, [row.taskId]: { ...task, status: task.status + 1 } } };
  return [...row.rewards[stageOf(row, task)]!, ...stageRewards(next, row)];
}

const stagesOf = (record: Recharge): readonly ServerReward[] =>
  tablesOf(record).rechargeTaskConfig.flatMap((row) => stageRewards(record, row));

/** Rewards due on one track. Points of finished tasks count, even if these weren't claimed. */
function scoreRewards(record: Recharge, isPaid: boolean, stages = stagesOf(record)): readonly ServerReward[] {
  const points = stages.filter(isScore);
  const scored = { ...record, score: points.reduce((sum, { rewardNum }) => sum + rewardNum, record.score) };
  return tablesOf(record)
    .rechargeTaskRewardConfig.filter((row) => isScoreDue(scored, row, isPaid))
    .flatMap((row) => (isPaid ? row.levelReward2 : row.levelReward1));
}

function leftOf(record: Recharge): readonly ServerReward[] {
  const stages = stagesOf(record);
  const gears = tablesOf(record).rechargeConfig.filter((row) => isGearDue(record, row));
  return [
    ...gears.flatMap(({ rewards }) => rewards),
    ...stages.filter((reward) => !isScore(reward)),
    ...scoreRewards(record, false, stages),
    ...scoreRewards(record, true, stages),
  ];
}

/** How often goods can be bought in this round; 0 for packs of another period. */
function mostOf({ goodsId, goodsName, limit, limit1, limit2, shopType }: ShopConfigRow, record: Recharge): number {
  if (goodsId === GoodsId.rechargeTrack) return Number(hasTasks(record));
  if (shopType === EShopType.rechargeTickets) return Number.POSITIVE_INFINITY;
  if (!Object.values(packGroups(record.period)).includes(goodsName)) return 0;
  // The shop checks daily limits by itself.
  return limit > 0 ? Number.POSITIVE_INFINITY : (limit1 ?? limit2 ?? 1);
}

export const recharge: Activity<Recharge> = {
  name: '充值活动',
  rhythm: rechargeRhythm,
  fresh: (_account, { number }) => ({
    period: periodOf(number),
    day: 0,
    yuan: 0,
    gears: [],
    drawn: [],
    picks: {},
    bought: {},
    tasks: {},
    score: 0,
    free: [],
    paid: [],
    hasTrack: false,
  }),
  begin(record, day) {
    record.day = day;
  },
  left: (_account, record) => leftOf(record).map(toGoods),
  isRed: ({ secrets }, record) => !secrets.boughtToday[FREE_PACK] || leftOf(record).length > 0,
  paid(record, yuan) {
    record.yuan += yuan;
  },
  stall: {
    goods: rechargeGoods.map(({ goodsId }) => goodsId),
    mayBuy: (_account, record, id) =>
      (record.bought[id] ?? 0) < mostOf(rechargeGoods.find(({ goodsId }) => goodsId === id)!, record),
    sold(record, id) {
      record.bought[id] = (record.bought[id] ?? 0) + 1;
      if (id === GoodsId.rechargeTrack) record.hasTrack = true;
    },
    missed: (record, id) =>
      id === GoodsId.rechargeTrack && !record.hasTrack ? scoreRewards({ ...record, hasTrack: true }, true) : [],
  },
  counts: {
    roomOver: (record, _account, rank) => rank === 1 && advance(record, RechargeTask.pvpChampion, 1),
    roomFought(record, _account, { flowerHarm, shellsBroken, withered }) {
      advance(record, RechargeTask.triggerWither, withered);
      advance(record, RechargeTask.shellCrushing, shellsBroken);
      advance(record, RechargeTask.floralSystemHarm, flowerHarm);
    },
    arenaOver: (record, _account, isWon) => isWon && advance(record, RechargeTask.soloBattleWin, 1),
    towerFloorWon: (record) => advance(record, RechargeTask.mota_EnterCeng, 1),
    runesDecomposed: (record, _account, count) => advance(record, RechargeTask.rune_Decompose, count),
    runeUpgraded: (record) => advance(record, RechargeTask.rune_Upgrade, 1),
    runesGained: (record, _account, count) => advance(record, RechargeTask.rune_getNums, count),
  },
};
