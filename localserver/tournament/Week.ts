import type { FightRecord } from '#src/battle/core/record/FightRecord';
import type { GivenRow } from '#src/network/messages/rooms';
import type { PeakBattleOpenType } from '#src/network/messages/tournament';
import type { Guest } from '../rooms/Room';

/** What a player has brought from the trial. */
export interface Entry {
  row: GivenRow;
  damage: number;
}

/** Somebody in the preliminary. */
export interface Entrant extends Entry {
  guest: Guest;
}

export type Two<T> = readonly [left: T, right: T];

/** Makes something for each of the two seats. */
export const two = <T>(make: (seat: number) => T): Two<T> => [make(0), make(1)];

/** One fight of a match, with the preparation before it. */
export interface Round {
  /** When each of the two was ready, and when the preparation was over. */
  ready: Two<number>;
  prepared: number;
  end: number;
  /** The lives of both before the fight. */
  lives: Two<number>;
}

export interface Match {
  /** Unique among the matches of all weeks. */
  id: number;
  /** The round of the finals, 1 to 6. */
  rounds: number;
  /** Indexes of the two in the list of entrants. */
  seats: Two<number>;
  /** When its first preparation began; null before. */
  begin: number | null;
  /** The room of a match that a player takes part in; null for a match that was computed when it began. */
  room: string | null;
  /** The fights of the match. Those between rivals are all computed at once, so some may lie in the future. */
  fights: readonly Round[];
  /** The winning seat, and when the match ends for those who watch it; null as long as that isn't known. */
  winner: number | null;
  end: number | null;
}

/** One tournament, from Monday to Sunday. Its entrants and the records of its fights are stored apart. */
export interface Week {
  number: number;
  begin: number;
  stage: PeakBattleOpenType;
  /** The round of the finals that is on, or comes next; 0 before the preliminary. */
  rounds: number;
  /** When the round `rounds` begins, or has begun. */
  opens: number;
  /** Whether the round began too late to wait for players: their matches are computed with the rows as they are. */
  isLate: boolean;
  matches: readonly Match[];
  /** Indexes of the entrants whose place in the finals is known, the last place first. */
  out: readonly number[];
}

/** A fight as it is kept for those who watch it. */
export interface KeptFight {
  /** Null when it couldn't be computed. */
  record: FightRecord | null;
  rows: Two<GivenRow>;
  lives: Two<number>;
  dice: Two<number>;
  winner: number | null;
  loss: number;
  baseLoss: number;
}

/** What the tournament has for a player once it is over. */
export interface Prize {
  /** From 1; 0 for taking part. */
  place: number;
  isTaken: boolean;
}

/** Returns the seat that wins when both are level: the one that has dealt more damage in the trial. */
export const strongerOf = ([left, right]: Two<number>, entrants: readonly Entrant[]): number =>
  Number(entrants[right]!.damage > entrants[left]!.damage);

/**
 * The end of a match of rivals is known ahead, so the clock decides. A match with a player that has an end is over,
 * even if the clock was put back since.
 */
export const isOver = ({ end, room }: Match, now: number): boolean => end !== null && (!!room || end <= now);
export const matchesOf = ({ matches }: Week, rounds: number): Match[] =>
  matches.filter((match) => match.rounds === rounds);
