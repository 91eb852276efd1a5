import { bossLevelSheet } from '#content/battle/bosses/index';
import { cardConfig } from '#content/battle/plantSheets';
import { cardCollectionRewardConfig } from '#content/collection/collections';
import { sevenDayExpRewardConfig, sevenDayRewardConfig } from '#content/rewards/sevenDays';
import { EActivityTaskType as Task } from '#src/enums/activityTasks';
import { RUNS_BEFORE_WEEK } from '#src/enums/run';
import { toGoods } from '#src/framework/data/rewards';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { SevenDayBoxRow, SevenDayTaskRow } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { owns } from '../accounts/plants';
import type { Activity } from './Activity';

/** A newcomer's week of gifts. */
export interface Week {
  /** The last day of the week on which the player has come, from 1. */
  day: number;
  /** What was done, by kind of task. */
  done: Record<number, number>;
  /** Rows whose reward was taken, marked with 1. */
  tasks: Record<string, number>;
  boxes: Record<string, number>;
}

const DAYS = 7;

/** Kinds of tasks whose progress only the client can count. */
const reported: readonly Task[] = [
  Task.melee4,
  Task.meleeSyntheticSuperPlant,
  Task.completeDispatch,
  Task.newPlayerTeach,
];
/** The most that one report can add. */
const MOST_REPORTED = 100;

const bosses =
  (difficulty: number) =>
  ({ bossChallengeLevelRecordMap: passed }: Account): number =>
    bossLevelSheet.filter(({ challenge, ID }) => challenge === difficulty && Number(passed[ID] ?? 0) > 0).length;

/** Progress that the player's record shows without any counting. */
const known: { readonly [Kind in Task]?: (account: Account, day: number) => number } = {
  [Task.login]: (_account, day) => day,
  [Task.userUpgrade]: ({ userExpInfo }) => userExpInfo.userRating,
  [Task.bossSimple]: bosses(1),
  [Task.bossDifficulty]: bosses(2),
  [Task.bossHell]: bosses(3),
  [Task.havePlant]: ({ userCardMap }) => Object.keys(userCardMap).length,
  [Task.haveRarePlant]: (account) =>
    cardConfig.filter(({ id, quality }) => quality >= PlantRareType.rare && owns(account, id)).length,
  [Task.meleeLookUpgrade]: ({ secrets }) => secrets.passes.adventure?.level ?? 0,
  [Task.arenaTopThree]: ({ pvpTotalTopThreeNum }) => pvpTotalTopThreeNum,
  [Task.game1v1Win]: ({ soloWinNum }) => soloWinNum,
  [Task.collectGenre]: (account) =>
    cardCollectionRewardConfig.filter(({ cardId }) => cardId.every((id) => owns(account, id))).length,
  // A lesson counts only once, and may have been passed before the week began.
  [Task.newPlayerTeach]: ({ noviceLevelRewardStateMap: taken }) => Object.keys(taken).length,
};

const add = ({ done }: Week, kind: Task, amount = 1): void => {
  done[kind] = (done[kind] ?? 0) + amount;
};

/**
 * Called with the client's reports. Impossible ones are ignored, never refused, since they come from the middle of a
 * fight.
 */
export function reportTask(record: Week, kind: number, amount: number): void {
  if (reported.includes(kind) && Number.isInteger(amount) && amount > 0)
    add(record, kind, Math.min(amount, MOST_REPORTED));
}

export const progressOf = (account: Account, { day, done }: Week): Record<string, number> =>
  Object.fromEntries(
    sevenDayRewardConfig.map(({ id, typeId }) => [id, Math.max(known[typeId]?.(account, day) ?? 0, done[typeId] ?? 0)]),
  );

export const pointsOf = (taken: Readonly<Record<string, number>>): number =>
  sevenDayRewardConfig.reduce((sum, { exp, id }) => sum + (taken[id] ? exp : 0), 0);

export const isTaskDue = (account: Account, record: Week, row: SevenDayTaskRow): boolean =>
  row.day <= record.day && !record.tasks[row.id] && progressOf(account, record)[row.id]! >= row.requirement;

export const isBoxDue = ({ boxes, tasks }: Pick<Week, 'boxes' | 'tasks'>, { id, requireExp }: SevenDayBoxRow) =>
  !boxes[id] && pointsOf(tasks) >= requireExp;

/** Counts an adventure that has ended, until the week begins. Before that, the page would have no tab for it. */
export function countFirstRun({ secrets }: Account, now: number): void {
  const { firstRuns } = secrets;
  if (firstRuns.count >= RUNS_BEFORE_WEEK) return;
  firstRuns.count++;
  if (firstRuns.count === RUNS_BEFORE_WEEK) firstRuns.end = now;
}

export const week: Activity<Week> = {
  name: '七日任务',
  // The week comes only once in a player's life.
  rhythm: { after: 0, days: DAYS, pause: 1000 * 365 },
  since: ({ secrets, sevenDayActivityNewPlayerState }) => (sevenDayActivityNewPlayerState ? secrets.firstRuns.end : 0),
  fresh: () => ({ day: 1, done: {}, tasks: {}, boxes: {} }),
  begin(record, day) {
    record.day = day + 1;
  },
  left(account, record) {
    const due = sevenDayRewardConfig.filter((row) => isTaskDue(account, record, row));
    // The points of these tasks count for the boxes, too.
    const tasks = { ...record.tasks, ...Object.fromEntries(due.map(({ id }) => [id, 1])) };
    const boxes = sevenDayExpRewardConfig.filter((row) => isBoxDue({ ...record, tasks }, row));
    return [...due, ...boxes].flatMap(({ rewards }) => rewards.map(toGoods));
  },
  isRed: (account, record) =>
    sevenDayRewardConfig.some((row) => isTaskDue(account, record, row)) ||
    sevenDayExpRewardConfig.some((row) => isBoxDue(record, row)),
  counts: {
    roundWon(record, _account, wins) {
      add(record, Task.meleeWinNum);
      if (wins === 4) add(record, Task.melee1);
      if (wins === 7) add(record, Task.melee2);
      if (wins === 10) add(record, Task.melee3);
    },
    diamondsSpent: (record, _account, amount) => add(record, Task.totalConsumeDiamond, amount),
    goldGained: (record, _account, amount) => add(record, Task.totalGetGold, amount),
    plantsDrawn: (record, _account, plants) => add(record, Task.drawCard, plants),
    plantUpgraded: (record) => add(record, Task.upgradePlant),
    staminaSpent: (record, _account, amount) => add(record, Task.consumptionTl, amount),
    videoWatched: (record) => add(record, Task.totalVideo),
  },
};
