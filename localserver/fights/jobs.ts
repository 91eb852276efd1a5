import type { RunOrder } from '../rivals/contenders';
import { playRun } from '../rivals/playRun';
import { fightOut } from './fightOut';
import { type MatchOrder, playMatch } from './playMatch';
import { playRound } from './playRound';
import { playTrials } from './playTrials';

/** What the thread can do. A new kind of fight gets its function here. */
export const jobs = {
  round: playRound,
  endless: fightOut,
  match: (order: MatchOrder) => playMatch(order, playRound),
  trials: playTrials,
  adventure: (order: RunOrder) => playRun(order),
};

export type Jobs = typeof jobs;
export type JobName = keyof Jobs;
export type OrderOf<J extends JobName> = Parameters<Jobs[J]>[0];
export type ResultOf<J extends JobName> = Awaited<ReturnType<Jobs[J]>>;
