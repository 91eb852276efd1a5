import { TaskType } from '#src/enums/TaskType';
import { DAY } from '#src/framework/data/TimeUtils';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import type { ServerTables } from '#src/tables/server/index';
import type { Account } from './Account';
import { levelOf } from './plants';

/** What the server has heard of the player's adventures. */
export interface Feats {
  rounds: number;
  wins: number;
  /** Runs with at least seven victories, and with ten. */
  sevens: number;
  tens: number;
  floors: number;
}

type Told = Pick<Account, 'registerTime' | 'secrets' | 'userCardMap' | 'userDrawCardMap' | 'userMaxCupNum'>;

const unknown = Number.POSITIVE_INFINITY;

/** Who has played before anybody counted may have done anything. */
const begun = ({ userMaxCupNum }: Told): Feats | null =>
  userMaxCupNum > 0 ? null : { rounds: 0, wins: 0, sevens: 0, tens: 0, floors: 0 };

const read = (account: Told): Feats | null =>
  account.secrets.feats === undefined ? begun(account) : account.secrets.feats;

/** For who counts. Null for who has played before anybody did. */
export function featsOf(account: Told): Feats | null {
  account.secrets.feats = read(account);
  return account.secrets.feats;
}

/** The run's so many-th victory. */
export function countWin(feats: Feats, wins: number): void {
  feats.wins++;
  if (wins === 7) feats.sevens++;
  if (wins === 10) feats.tens++;
}

/** The last run may not have been told yet, as long as the line is down. */
const untold: Feats = { rounds: 60, wins: 10, sevens: 1, tens: 1, floors: 60 };

type Most = (account: Told, tables: ServerTables, now: number) => number;

const heard =
  (feat: keyof Feats): Most =>
  (account) => {
    const feats = read(account);
    return feats ? feats[feat] + untold[feat] : unknown;
  };

const plants = ({ userCardMap }: Told): PlantRecord[] => Object.values(userCardMap).map((text) => JSON.parse(text));
const upgrades: Most = (account) => plants(account).reduce((sum, { level }) => sum + level - 1, 0);
const draws: Most = ({ userDrawCardMap }) =>
  Object.values(userDrawCardMap).reduce<number>((sum, count) => sum + Number(count), 0);
const sets: Most = (account, { cardCollectionRewardConfig }) =>
  cardCollectionRewardConfig.filter(({ cardId }) => cardId.every((id) => levelOf(account as Account, id) > 0)).length;
/** Days are counted by the player's own calendar. */
const days: Most = ({ registerTime }, _tables, now) => Math.ceil((now - registerTime) / DAY) + 1;

/** What isn't here, only his own game knows. */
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

type Call = { account: Account; tables: ServerTables; now: number };

/** The most that a player can have done by now; infinite where the server doesn't know. */
export const mostDone = ({ account, now, tables }: Call, task: string): number =>
  tasks[task as TaskType]?.(account, tables, now) ?? unknown;
