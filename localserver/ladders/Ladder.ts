import type { Span } from '../calendar';

/** People who see each other. */
export interface Group {
  /** The same name, the same people. */
  name: string;
  /** Scores between which its rivals climb. */
  from: number;
  to: number;
  people: number;
  /** Levels of the cards that rivals have at these two scores. */
  cards: readonly [from: number, to: number];
  /** Points that an ordinary rival wins in a day. */
  pace: number;
  /** All begin together at `from`. Without it people come and go: who reaches `to` leaves, and somebody begins anew. */
  race?: Span;
  /** How far from `from` they stand when they begin. */
  around?: number;
}

export interface Ladder {
  /** What its final places count for; a ladder without it never ends. */
  span?: (time: number) => Span;
  /** Everybody begins at 0 with each span. */
  isRace?: boolean;
  /** Scores with which its groups begin, and the highest that a rival reaches. */
  starts: readonly [number, ...number[]];
  top: number;
  /** What the best run or fight brings: nobody gets further at once, and somebody is that near at every score. */
  stride: number;
  /** Points from one player to the next. */
  apart: number;
  /** Points that an ordinary player wins in a day. */
  pace: number;
}

/** A plant of the row that won the place. */
export interface ShownPlant {
  id: number;
  plantSkin: number;
  level: number;
}

/** Somebody on a ladder. */
export interface Climber {
  /** No two have the same; a player's doesn't let others log in as him. */
  id: string;
  name: string;
  /** A number for a head of the game, or an address. */
  avatar: number | string;
  headBox: number;
  score: number;
  row: readonly ShownPlant[];
  /** JSON text of who has helped him in the tower. */
  helpPlant?: string;
  /** How far he has come on the road of bosses. */
  level?: number;
}

export interface Rival extends Climber {
  avatar: number;
  /** Of his cards. */
  cardLevel: number;
}

export interface Place extends Climber {
  /** From 0; null for who hasn't scored. */
  ranking: number | null;
  /** Places won since midnight. */
  change: number;
}

export interface Board {
  /** Best first. */
  rows: readonly Place[];
  /** The asking player's, in `rows` too unless he hasn't scored. */
  own: Place;
}

/** A player on a ladder, as he is kept. */
export interface Scorer extends Climber {
  at: number;
  /** His score at the beginning of that day; null when he had none. */
  morning: number | null;
}
