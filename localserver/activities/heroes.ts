import { heroCosts, heroPlants, heroRewards, heroTasks } from '#content/rewards/activities/heroes';
import { rhythms } from '#content/rewards/activities/rhythms';
import { item } from '#content/rewards/rewards';
import { ActionPlant } from '#src/enums/ActionPlant';
import { AscendTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import type { HeroRewardRow, HeroTaskRow } from '#src/network/messages/requests/activityOfUpStar';
import type { Account } from '../accounts/Account';
import { levelOf, owns } from '../accounts/plants';
import type { Activity } from './Activity';

/** The player chooses a plant, whose stars and deeds bring rewards. */
export interface Heroes {
  /** Which set of plants the player is offered. */
  set: number;
  /** 0 before the player has chosen. */
  chosen: number;
  levelBefore: number;
  free: Record<string, number>;
  paid: Record<string, number>;
  progress: Record<string, number>;
  claimed: Record<string, number>;
  picks: Record<string, number>;
  drawn: number[];
  crystals: number;
}

export const costOf = ({ drawn }: Heroes, count: number): number =>
  heroCosts.slice(drawn.length, drawn.length + count).reduce((sum, cost) => sum + cost, 0);

/** Whether the reward for a star waits for the player. Stars that the plant had before it was chosen bring none. */
export const isStarDue = (account: Account, { chosen, free, levelBefore }: Heroes, row: HeroRewardRow): boolean => {
  const level = row.needStar + 1;
  return level > levelBefore && levelOf(account, chosen) >= level && row.needStar >= 0 && !free[row.rewardId];
};

/** The task of this type that the player is working on; undefined when all are claimed. */
const currentTask = ({ claimed }: Heroes, type: AscendTask): HeroTaskRow | undefined =>
  heroTasks.find((row) => row.type === type && row.groupOrder === (claimed[type] ?? 0) + 1);

export const isTaskDue = (record: Heroes, row: HeroTaskRow): boolean =>
  currentTask(record, row.type) === row && (record.progress[row.type] ?? 0) >= row.condition;

/** Progress beyond the current task is lost: the next one counts only once this one's reward was taken. */
export function advance(record: Heroes, type: AscendTask, amount: number): void {
  const row = currentTask(record, type);
  const done = record.progress[type] ?? 0;
  if (record.chosen && row && done < row.condition) record.progress[type] = Math.min(row.condition, done + amount);
}

export const asPlant = ({ chosen }: Heroes, reward: ServerReward): ServerReward =>
  reward.rewardType === ERewardTypes.activityOptional
    ? { ...reward, rewardType: ERewardTypes.card, detailRewardType: chosen }
    : reward;

const rowOf = (id: number): HeroRewardRow | undefined => heroRewards.find(({ packageId }) => packageId === id);

export const heroes: Activity<Heroes> = {
  name: '成长之路',
  rhythm: rhythms.heroes,
  fresh: (_account, { number }) => ({
    set: (number - 1) % heroPlants.length,
    chosen: 0,
    levelBefore: 0,
    crystals: 0,
    drawn: [],
    free: {},
    paid: {},
    progress: {},
    claimed: {},
    picks: {},
  }),
  left(account, record) {
    const stars = heroRewards.filter((row) => isStarDue(account, record, row)).map((row) => row.rewardInfoBean);
    const tasks = heroTasks.filter((row) => isTaskDue(record, row)).flatMap((row) => row.rewardInfoBeanList);
    return [
      ...[...stars, ...tasks].map((reward) => toGoods(asPlant(record, reward))),
      item(EAwardType.ancientCrystal, record.crystals),
    ];
  },
  isRed: (account, record) =>
    !record.chosen ||
    record.crystals >= costOf(record, 1) ||
    heroRewards.some((row) => isStarDue(account, record, row)) ||
    heroTasks.some((row) => isTaskDue(record, row)),
  stall: {
    goods: heroRewards.map(({ packageId }) => packageId),
    mayBuy(account, { chosen, paid }, id) {
      const row = rowOf(id);
      if (!row) return false;
      // Before a plant is chosen, this pack brings the one that its popup shows; the chosen one can still be unlocked
      // later.
      if (row.needStar < 0) return !owns(account, chosen || ActionPlant.bale);
      return (paid[row.rewardId] ?? 0) < row.num && levelOf(account, chosen) > row.needStar;
    },
    plantOf: ({ chosen }) => chosen || ActionPlant.bale,
    sold({ paid }, id) {
      const row = rowOf(id);
      if (row) paid[row.rewardId] = (paid[row.rewardId] ?? 0) + 1;
    },
  },
  counts: {
    plantUpgraded: (record, _account, id) => id === record.chosen && advance(record, AscendTask.upgradeStar, 1),
    roomOver: (record, _account, rank, row) =>
      rank <= 3 && row.includes(record.chosen) && advance(record, AscendTask.pvpWin, 1),
  },
};
