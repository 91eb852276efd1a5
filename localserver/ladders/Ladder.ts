import type { RankPlant } from '#src/network/messages/ranks';
import type { Span } from '../calendar';

/** People of a ladder who are ranked together on one board. */
export interface Group {
  /** Groups with the same name have the same rivals. */
  name: string;
  /** Scores between which its rivals climb. */
  from: number;
  to: number;
  people: number;
  /** Levels of the cards that rivals have at these two scores. */
  cards: readonly [from: number, to: number];
  /** Points that an ordinary rival wins in a day. */
  pace: number;
  /**
   * In a race, all rivals begin together near `from`. Otherwise they begin at different times, and when one reaches the
   * top, a new one begins.
   */
  race?: Span;
  /** How far from `from` the rivals of a race may begin, in points. */
  around?: number;
}

export interface Ladder {
  /** The week or season for which final places count; a ladder without it never ends. */
  span?: (time: number) => Span;
  /** Everybody begins each week or season at 0. */
  isRace?: boolean;
  /** Scores with which its groups begin, and the highest that a rival reaches. */
  starts: readonly [number, ...number[]];
  top: number;
  /** The most points that one run or fight brings. At every score, some rival is no further away than this. */
  stride: number;
  /** Average distance from one rival to the next, in points. */
  apart: number;
  /** Points that an ordinary player wins in a day. */
  pace: number;
}

/** Somebody on a ladder. */
export interface Climber {
  /** Unique. A player's id here doesn't let others log in as that player. */
  id: string;
  name: string;
  /** The number of one of the game's own pictures, or the address of another one. */
  avatar: number | string;
  headBox: number;
  score: number;
  row: readonly RankPlant[];
  /** JSON text of the plant that helped in the tower. */
  helpPlant?: string;
  /** The level reached on the road of bosses. */
  level?: number;
}

export interface Rival extends Climber {
  avatar: number;
  cardLevel: number;
}

export interface Place extends Climber {
  /** From 0; null without a score. */
  ranking: number | null;
  /** Places won since midnight. */
  change: number;
}

export interface Board {
  /** Best first. */
  rows: readonly Place[];
  /** The place of the player who asks, which `rows` needn't contain. */
  own: Place;
}

/** A player on a ladder, as stored. */
export interface Scorer extends Climber {
  at: number;
  /** The score at the beginning of the day of `at`; null when there was none. */
  morning: number | null;
}
