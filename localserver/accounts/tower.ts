import { towerRobotConfig } from '#content/modes/tower/floors';
import { towerPassTaskConfig } from '#content/modes/tower/pass';
import { towerMail, towerRankRewardConfig, towerRewardConfig } from '#content/modes/tower/rewards';
import { rewardOfPlace } from '#content/rewards/ranks';
import { MoTa_TaskGameType } from '#src/enums/activityTasks';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { FLOORS_PER_LEVEL } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import type { TowerRewardRow, TowerTaskRow } from '#src/tables/server/index';
import { dayAt, weekAt } from '../calendar';
import type { Result, Visitor } from '../ladders/index';
import type { Call } from '../requests/Call';
import type { Account } from './Account';
import { enter } from './entries';
import { sendLetter } from './mailbox';
import { grantRewards } from './rewards';

/** What a player has done in the tower. A season is a ranked week. */
export interface TowerRecord {
  /** The season's number, which is that of its ranked week. */
  season: number;
  /** Floors won in this season, and in the one before. */
  floors: number;
  last: number;
  isSwept: boolean;
  /** Ids of the reward rows whose extra reward for a video was taken. */
  videos: number[];
  /**
   * The climb that was announced last: its season, and whether it was paid for; null before the first. Missing where it
   * began on an older server, which counts as paid.
   */
  climb?: { season: number; isPaid: boolean } | null;
  /** Ids of the reward rows that this climb has brought again. */
  again: number[];
  /** Progress of the pass's tasks, and those whose reward was taken. */
  progress: Record<string, number>;
  taken: number[];
  /** Number of the day on which the last daily gift was taken. */
  giftDay: number;
}

export const newTower = (season = 0, last = 0): TowerRecord => ({
  season,
  floors: 0,
  last,
  isSwept: false,
  videos: [],
  again: [],
  progress: {},
  taken: [],
  giftDay: 0,
  climb: null,
});

const climbOf = ({ climb, season }: TowerRecord): TowerRecord['climb'] =>
  climb === undefined ? { season, isPaid: true } : climb;

/** Called when a floor was won. Returns whether that counts: a climb only counts in the season in which it began. */
export function climbs(call: Call): boolean {
  const { tower } = call.account.secrets;
  const climb = climbOf(tower) ?? { season: tower.season, isPaid: false };
  if (climb.season !== tower.season) return false;
  // The first victory books what the climb costs.
  if (!climb.isPaid) enter(call, GlobalSetting.tower);
  tower.climb = { ...climb, isPaid: true };
  return true;
}

/** In a new week, the player starts again at the foot of the tower. */
export function catchUpTower({ account: { secrets }, now }: Visitor): void {
  const { number } = weekAt(now);
  const { floors, giftDay, season } = secrets.tower;
  if (season >= number) return;
  const climb = climbOf(secrets.tower);
  secrets.tower = { ...newTower(number, season === number - 1 ? floors : 0), giftDay, climb };
}

/** The floor up to which the player can sweep: all groups of ten floors that were won last week, but the last one. */
export const sweepOf = ({ last }: TowerRecord): number =>
  Math.max(0, (Math.floor(last / FLOORS_PER_LEVEL) - 1) * FLOORS_PER_LEVEL);

/** The boss of each boss floor, another one each week. */
export const bossesOf = (season: number): Record<string, number> =>
  Object.fromEntries(
    towerRobotConfig
      .filter(({ boss }) => boss === 1)
      .map(({ id, team }, i) => {
        const bosses = team.split(',').map(Number);
        return [id, bosses[(season + i) % bosses.length]!];
      }),
  );

export const hasDayGift = ({ secrets }: Account, now: number): boolean => secrets.tower.giftDay !== dayAt(now).number;

export const progressOf = ({ floors, progress }: TowerRecord): Record<string, number> => ({
  ...progress,
  ...Object.fromEntries(
    towerPassTaskConfig
      .filter(({ onlyType }) => onlyType === MoTa_TaskGameType.MoTa_TowerCeng)
      .map(({ taskId }) => [taskId, floors]),
  ),
});

function openTasks({ secrets: { tower } }: Account): TowerTaskRow[] {
  const progress = progressOf(tower);
  return towerPassTaskConfig.filter(
    ({ taskCondition, taskId }) => (progress[taskId] ?? 0) >= taskCondition && !tower.taken.includes(taskId),
  );
}

export const hasTaskReward = (account: Account): boolean => openTasks(account).length > 0;

/** Takes the rewards of all finished tasks, so that their badges still count when the pass ends. */
export function finishTasks(account: Account): void {
  for (const { reward, taskId } of openTasks(account)) {
    account.secrets.tower.taken.push(taskId);
    grantRewards(account, reward);
  }
}

export const isFirstTaken = ({ floors }: TowerRecord, { num }: TowerRewardRow): boolean => num <= floors;

/** What the floors above `from` up to `to` bring when they are won for the first time, added up. */
export const firstRewards = (from: number, to: number): ServerReward[] =>
  summed(towerRewardConfig.flatMap(({ firstReward, num }) => (num > from && num <= to ? firstReward : [])));

/** Sends the reward for the player's final place in a week. */
export function rewardTower(visitor: Visitor, { end, ranking }: Result): void {
  const rows = towerRankRewardConfig.map(({ freward: reward, rank }) => ({ rank, reward }));
  const reward = rewardOfPlace(rows, ranking + 1);
  sendLetter(visitor, towerMail(end, ranking + 1, reward));
}
