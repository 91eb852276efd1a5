import { rankedRounds } from '#content/modes/rounds';
import type { RoundRow } from '#src/tables/rows/index';
import type { Call } from '../requests/Call';
import { endRanked } from './endRanked';
import type { Room, Seat } from './Room';

/** What modes with rooms differ in. Times are in milliseconds. */
export interface Rules {
  lives: number;
  rounds: readonly RoundRow[];
  prepareTime: number;
  /** Covers opening, dice and playback. */
  fightTime: number;
  /** Rounds that a row has behind it when the room opens. */
  builtRounds: number;
  /** The room ends after this round at the latest. */
  mostRounds: number;
  /** Who falls together with all others has lost as well. */
  losesTogether: boolean;
  /** What a defeat costs, by round and by the tiers of the units that the winner has left. */
  loss(round: number, survivors: readonly number[]): number;
  /** How long a finished room answers. */
  keptFor: number;
  /** A player has got his rank. Part of the change that writes it, so that nothing is booked twice. */
  ended(call: Call, room: Room, seat: Seat): void;
}

export const roundOf = (rounds: readonly RoundRow[], round: number): RoundRow =>
  rounds[Math.min(round, rounds.length) - 1]!;

const sum = (numbers: readonly number[]): number => numbers.reduce((a, b) => a + b, 0);

const ranked: Rules = {
  lives: 25,
  rounds: rankedRounds,
  prepareTime: 45_000,
  fightTime: 90_000,
  builtRounds: 0,
  mostRounds: 30,
  losesTogether: false,
  loss: (round, survivors) => Math.min(round <= 10 ? 10 : 20, roundOf(rankedRounds, round).faildLose + sum(survivors)),
  keptFor: 10 * 60_000,
  ended: endRanked,
};

/** One more mode is a row here. */
export const rules = { ranked } satisfies Record<string, Rules>;
export type RoomMode = keyof typeof rules;
