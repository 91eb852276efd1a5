import { arenaRounds, rankedRounds } from '#content/modes/rounds';
import type { TalentRecord } from '#src/battle/talents/matchTalents';
import type { RoundRow } from '#src/tables/rows/index';
import { endMatch } from '../arena/endMatch';
import { arenaTalents } from '../arena/talents';
import type { Call } from '../requests/Call';
import type { Store } from '../store';
import { match } from '../tournament/rules';
import { callOffRanked, endRanked } from './endRanked';
import type { Room, Seat } from './Room';
import { rankedTalents } from './talents';

const WEEK = 7 * 24 * 60 * 60_000;

/** What seats bring into a round beside their rows. */
export interface SeatTalents {
  /** As it stands before the preparation of a rival, or after that of a player. */
  of(room: Room, place: number): TalentRecord | null;
  /** What a rival picks in this round. */
  pick?(room: Room, place: number): TalentRecord | null;
  /** What they bring after the fights. */
  settle?(room: Room): void;
}

/** What modes with rooms differ in. Times are in milliseconds. */
export interface Rules {
  lives: number;
  rounds: readonly RoundRow[];
  prepareTime: number;
  /** More of it for the first round: screens show first who meets. */
  introTime: number;
  /** Covers opening, dice and playback. */
  fightTime: number;
  /** Rounds that a row has behind it when the room opens, and the sunshine with which they begin. */
  builtRounds: number;
  builtFrom: number;
  /** The room ends after this round at the latest. */
  mostRounds: number;
  /** Who falls together with all others has lost as well. */
  losesTogether: boolean;
  /** Of those who fall with the same lives, below 0 for whoever has the worse rank; the lives before that fight by default. */
  compare?(a: Seat, b: Seat): number;
  /** What a defeat costs, by round and by the tiers of the units that the winner has left. */
  loss(round: number, survivors: readonly number[]): number;
  /** Who hasn't come by the end of the first preparation has given up. Until then he is waited for. */
  isAppointment?: boolean;
  /** A fight that can't be computed goes by lot, not to whoever `compare` puts ahead. */
  drawsLots?: boolean;
  /** A rival plays on for whoever hasn't handed in. Else the row counts that he has saved last. */
  standsIn: boolean;
  /** So long after the beginning of a preparation rivals say that they are ready; null where nobody does. */
  readyAfter: readonly [from: number, to: number] | null;
  /** Players come back until they have asked for their rank; else until they have seen their last fight. */
  tellsRank: boolean;
  talents: SeatTalents;
  /** How long a finished room answers. */
  keptFor: number;
  /** The room has ended; it is given as it was before. */
  closed?(store: Store, before: Room, now: number): void;
  /** A player has got his rank. Part of the change that writes it, so that nothing is booked twice. */
  ended(call: Call, room: Room, seat: Seat): void;
  /** The room couldn't go on, or his rank couldn't be booked: what the player has back. */
  calledOff?(call: Call, id: string): void;
}

export const roundOf = (rounds: readonly RoundRow[], round: number): RoundRow =>
  rounds[Math.min(round, rounds.length) - 1]!;

const sum = (numbers: readonly number[]): number => numbers.reduce((a, b) => a + b, 0);

const ranked: Rules = {
  lives: 25,
  rounds: rankedRounds,
  prepareTime: 45_000,
  introTime: 10_000,
  fightTime: 90_000,
  builtRounds: 0,
  builtFrom: 0,
  mostRounds: 30,
  losesTogether: false,
  loss: (round, survivors) => Math.min(round <= 10 ? 10 : 20, roundOf(rankedRounds, round).faildLose + sum(survivors)),
  standsIn: true,
  readyAfter: null,
  tellsRank: true,
  talents: rankedTalents,
  keptFor: 10 * 60_000,
  ended: endRanked,
  calledOff: callOffRanked,
};

/** One against one, with rows that were built before. */
const arena: Rules = {
  lives: 5,
  rounds: arenaRounds,
  prepareTime: 60_000,
  introTime: 10_000,
  fightTime: 90_000,
  builtRounds: 10,
  builtFrom: 20,
  mostRounds: 12,
  losesTogether: true,
  loss: (round) => roundOf(arenaRounds, round).faildLose,
  standsIn: false,
  readyAfter: [5000, 15_000],
  tellsRank: false,
  talents: arenaTalents,
  keptFor: WEEK,
  closed: ({ replays }, room, now) => replays.add(room, now),
  ended: endMatch,
};

/** A match of the tournament with a player in it. */
const finals: Rules = {
  lives: match.lives,
  rounds: match.rounds,
  mostRounds: match.mostRounds,
  prepareTime: match.prepareTime,
  introTime: 0,
  fightTime: match.fightTime,
  builtRounds: 0,
  builtFrom: 0,
  losesTogether: false,
  isAppointment: true,
  drawsLots: true,
  compare: (a, b) => a.guest.score - b.guest.score,
  loss: (round, survivors) => match.baseLoss(round) + survivors.length,
  standsIn: true,
  readyAfter: match.readyAfter,
  tellsRank: false,
  talents: { of: () => null },
  keptFor: WEEK,
  ended() {},
};

/** One more mode is a row here. */
export const rules = { ranked, arena, finals } satisfies Record<string, Rules>;
export type RoomMode = keyof typeof rules;
export const roomModes = Object.keys(rules) as RoomMode[];
