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

/** One fight of a match, with the preparation before it. */
export interface Round {
  /** When each of the two was ready, and when the preparation was over. */
  ready: Two<number>;
  prepared: number;
  end: number;
  /** Before the fight. */
  lives: Two<number>;
}

export interface Match {
  /** No match of any week has the same. */
  id: number;
  /** Of the finals, 1 to 6. */
  rounds: number;
  /** Places among the entrants. */
  seats: Two<number>;
  /** When its first preparation began; null before. */
  begin: number | null;
  /** Where somebody plays who is no rival; null for a match that was played out when it began. */
  room: string | null;
  /** Known at once in a match of rivals: some of them may lie ahead. */
  fights: readonly Round[];
  /** The seat, and when that will be told; null as long as nobody knows. */
  winner: number | null;
  end: number | null;
}

/** One tournament, from Monday to Sunday. Its entrants and the records of its fights lie beside it. */
export interface Week {
  number: number;
  begin: number;
  stage: PeakBattleOpenType;
  /** The round of the finals that is on, or comes next; 0 before the preliminary. */
  rounds: number;
  /** When that round begins, or has begun. */
  opens: number;
  /** The rows stand as they are: it's too late to wait for anybody. */
  isLate: boolean;
  matches: readonly Match[];
  /** Final places among the entrants, the last one first. */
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

/** Of two who are level, the seat that has dealt more damage in the trial. */
export const strongerOf = ([left, right]: Two<number>, entrants: readonly Entrant[]): number =>
  Number(entrants[right]!.damage > entrants[left]!.damage);

/** The end of a match of rivals is known ahead. One with a player has ended, even if the clock was put right since. */
export const isOver = ({ end, room }: Match, now: number): boolean => end !== null && (!!room || end <= now);
export const matchesOf = ({ matches }: Week, rounds: number): Match[] =>
  matches.filter((match) => match.rounds === rounds);
