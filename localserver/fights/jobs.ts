import { fightOut } from './fightOut';
import { playMatch } from './playMatch';
import { playRound } from './playRound';
import { playTrials } from './playTrials';

/** What the thread can do. One more kind of fight is a function here. */
export const jobs = { round: playRound, endless: fightOut, match: playMatch, trials: playTrials };

export type Jobs = typeof jobs;
export type JobName = keyof Jobs;
export type OrderOf<J extends JobName> = Parameters<Jobs[J]>[0];
export type ResultOf<J extends JobName> = ReturnType<Jobs[J]>;
