import { arenaRounds, rankedRounds } from '#content/modes/rounds';
import type { TalentRecord } from '#src/battle/talents/matchTalents';
import { DAY } from '#src/framework/data/TimeUtils';
import type { RoundRow } from '#src/tables/rows/index';
import { endMatch } from '../arena/endMatch';
import { arenaTalents } from '../arena/talents';
import type { Call } from '../requests/Call';
import type { Store } from '../store';
import { match } from '../tournament/rules';
import { callOffRanked, endRanked } from './endRanked';
import type { Room, Seat } from './Room';
import { rankedTalents } from './talents';

const WEEK = 7 * DAY;

/** How the talents of seats work in a mode. */
export interface SeatTalents {
  /** The seat's talent, as it stands before the preparation of a rival, or after that of a player. */
  of(room: Room, place: number): TalentRecord | null;
  /** The talent that a rival picks in this round. */
  pick?(room: Room, place: number): TalentRecord | null;
  /** Applies what talents bring after the fights. */
  settle?(room: Room): void;
}

/** What modes with rooms differ in. Times are in milliseconds. */
export interface Rules {
  lives: number;
  rounds: readonly RoundRow[];
  prepareTime: number;
  /** Added to the first preparation: clients first show who meets whom. */
  introTime: number;
  /** How long players can watch a fight, with its opening and the dice. */
  fightTime: number;
  /** Rounds that a row has behind it when the room opens, and the sunshine with which they begin. */
  builtRounds: number;
  builtFrom: number;
  /** The room ends after this round at the latest. */
  mostRounds: number;
  /** If all remaining seats fall together with equal lives, all of them have lost. */
  losesTogether: boolean;
  /**
   * Orders seats that fall with the same lives: below 0 if `a` gets the worse rank. By default, the lives before that
   * fight decide.
   */
  compare?(a: Seat, b: Seat): number;
  /** What a defeat costs, by round and by the tiers of the units that the winner has left. */
  loss(round: number, survivors: readonly number[]): number;
  /** Players who haven't come by the end of the first preparation have given up. Until then they are waited for. */
  isAppointment?: boolean;
  /** A fight that can't be computed is decided by lot, not by `compare`. */
  drawsLots?: boolean;
  /** A rival plays on for a player who hasn't handed in a row. Otherwise the row that the player saved last counts. */
  standsIn: boolean;
  /** How long after the beginning of a preparation rivals report ready; null if they never do. */
  readyAfter: readonly [from: number, to: number] | null;
  /** Players are led back to the room until they have asked for their rank; if false, until they saw the last fight. */
  tellsRank: boolean;
  talents: SeatTalents;
  /** How long a finished room is kept. */
  keptFor: number;
  /** Called when a room has ended, with the room as it was just before. */
  closed?(store: Store, before: Room, now: number): void;
  /** Called when a player has got a rank, within the change that writes it, so that nothing is booked twice. */
  ended(call: Call, room: Room, seat: Seat): void;
  /** Called when the room couldn't go on, or the player's rank couldn't be booked: gives back what was paid. */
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
  closed: ({ tournament }) => tournament.roomEnded(),
  ended() {},
};

/** A new mode with rooms gets its entry here. */
export const rules = { ranked, arena, finals } satisfies Record<string, Rules>;
export type RoomMode = keyof typeof rules;
export const roomModes = Object.keys(rules) as RoomMode[];
