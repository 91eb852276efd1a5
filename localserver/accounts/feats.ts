import { cardCollectionRewardConfig } from '#content/collection/collections';
import { TaskType } from '#src/enums/TaskType';
import { DAY } from '#src/framework/data/TimeUtils';
import type { Call } from '../requests/Call';
import type { Account } from './Account';
import { owns, plantsOf } from './plants';

/** What the player has achieved in adventures, as far as the client has reported it. */
export interface Feats {
  rounds: number;
  wins: number;
  /** Runs with at least seven victories, and with ten. */
  sevens: number;
  tens: number;
  floors: number;
}

const unknown = Number.POSITIVE_INFINITY;

/** Null for players who began before feats were counted: they may have done anything. */
const begun = ({ userMaxCupNum }: Account): Feats | null =>
  userMaxCupNum > 0 ? null : { rounds: 0, wins: 0, sevens: 0, tens: 0, floors: 0 };

const read = (account: Account): Feats | null =>
  account.secrets.feats === undefined ? begun(account) : account.secrets.feats;

/** The stored feats, for counting more. Null for players who began before feats were counted. */
export function featsOf(account: Account): Feats | null {
  account.secrets.feats = read(account);
  return account.secrets.feats;
}

/** `wins` is the number of victories in this run, including the new one. */
export function countWin(feats: Feats, wins: number): void {
  feats.wins++;
  if (wins === 7) feats.sevens++;
  if (wins === 10) feats.tens++;
}

/** The most that one run can add: while offline, the client can't report the last one. */
const untold: Feats = { rounds: 60, wins: 10, sevens: 1, tens: 1, floors: 60 };

type Most = (account: Account, now: number) => number;

const heard =
  (feat: keyof Feats): Most =>
  (account) => {
    const feats = read(account);
    return feats ? feats[feat] + untold[feat] : unknown;
  };

const upgrades: Most = (account) => plantsOf(account).reduce((sum, { level }) => sum + level - 1, 0);
const draws: Most = ({ userDrawCardMap }) =>
  Object.values(userDrawCardMap).reduce<number>((sum, count) => sum + Number(count), 0);
const sets: Most = (account) =>
  cardCollectionRewardConfig.filter(({ cardId }) => cardId.every((id) => owns(account, id))).length;
/** The most days on which the player can have logged in since registering. */
const days: Most = ({ registerTime }, now) => Math.ceil((now - registerTime) / DAY) + 1;

/** Tasks for which the server can tell a maximum. How far the others are, only the client knows. */
const tasks: { readonly [T in TaskType]?: Most } = {
  [TaskType.meleeWin]: heard('wins'),
  [TaskType.meleeInsistRound]: heard('rounds'),
  [TaskType.meleeGetSilverMedal]: heard('sevens'),
  [TaskType.meleeWinTenTimes]: heard('tens'),
  [TaskType.treasureTrove]: heard('floors'),
  [TaskType.drawCard]: draws,
  [TaskType.plantUpgrade]: upgrades,
  [TaskType.collectPlantGenre]: sets,
  [TaskType.loginGame]: days,
};

/** The most that a player can have done by now; infinite where the server doesn't know. */
export const mostDone = ({ account, now }: Pick<Call, 'account' | 'now'>, task: string): number =>
  tasks[task as TaskType]?.(account, now) ?? unknown;
