import { type GivenRow, SeatResult } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { type Feats, noFeats } from '../fights/feats';
import type { Pair, SeatAfter } from '../fights/RoundOrder';
import type { Rival } from '../ladders/Ladder';
import type { PlayerKey } from '../store';
import type { RoomMode } from './rules';

export enum Phase {
  /** Rivals still build the rows with which they begin. */
  opening = 'opening',
  prepare = 'prepare',
  /** The preparation is over; its fights are still being computed. */
  called = 'called',
  /** They are settled, and being watched. */
  fight = 'fight',
  over = 'over',
}

/** How far a seat is in its round: it only goes forward. */
export enum Step {
  prepares,
  /** He has told of his row: it has heard already that the preparation begins. */
  buys,
  /** He says so, and may still buy until everybody is. */
  ready,
  /** His row goes into the fight. */
  handedIn,
}

export interface TalentOffer {
  id: number;
  lv: number;
}

/** Who sits down. None of it changes while the room lasts. */
export interface Guest extends Pick<Rival, 'cardLevel' | 'headBox' | 'id' | 'name' | 'score'> {
  /** Null for a rival. */
  player: PlayerKey | null;
  /** An address. */
  avatar: string;
  /** The pass that he has bought. */
  pass: number;
  /** The talent that he has brought; 0 for none. */
  talent: number;
  /** The school that he is lent in a ranked room, also when the season ends there. Rooms from before don't know it. */
  school?: number;
  /** With which he begins; empty where it is built in the room. */
  row?: GivenRow;
  bonuses?: RoundBonuses;
  /** Talents of the arena that may be offered to him in each round, at the levels that he gets. */
  talents?: readonly TalentOffer[];
}

export interface Seat extends SeatAfter {
  /** Of all its fights. */
  feats: Feats;
  guest: Guest;
  /** What the player has set his talent to. */
  talentChoice: number;
  lives: number;
  result: SeatResult;
  /** Both as they were before the last fight: so they are told until it has been seen. */
  before: Pick<Seat, 'lives' | 'result'>;
  sunshine: number;
  /** Where it stands. Who has seen his fight is in the next round, while others still watch. */
  round: number;
  step: Step;
  /** The last round in which he gave lives for sunshine. */
  sacrificed: number;
  /** Sunshine that his opponent's talent takes from him in this round. */
  stolen: number;
  /** The player has been in the room. */
  hasCome: boolean;
  /** Not heard of for a while: a rival plays here, and nobody waits for this seat. */
  isAway: boolean;
  /** The player gives up. */
  leaves: boolean;
  /** From 1; 0 as long as the seat plays. */
  rank: number;
}

export interface Match extends Pair {
  /** The dice of both seats, never equal. */
  dice: readonly [left: number, right: number];
  /** Once it is computed: who has won, null for nobody, and what the loser loses; the fixed part of that. */
  winner: number | null;
  loss: number;
  baseLoss: number;
}

/** Read and written at each step; the records of its fights lie beside it. */
export interface Room {
  id: string;
  mode: RoomMode;
  seed: number;
  /** From 1; 0 before the first one. */
  round: number;
  phase: Phase;
  since: number;
  /** When the phase ends if nobody ends it earlier; for a room that is over, when it is forgotten. */
  until: number;
  seats: Seat[];
  matches: Match[];
  /** Who met in the round before. */
  earlier: readonly Pair[];
}

export const newSeat = (guest: Guest, lives: number, sunshine: number): Seat => {
  const board = { row: guest.row ?? [], bonuses: guest.bonuses ?? {} };
  return {
    ...board,
    guest,
    lives,
    sunshine,
    fought: { row: [], bonuses: {} },
    kills: 0,
    fallen: [],
    feats: noFeats,
    result: SeatResult.drawn,
    before: { lives, result: SeatResult.drawn },
    talentSave: null,
    pick: null,
    talentChoice: 0,
    sacrificed: 0,
    stolen: 0,
    round: 0,
    step: Step.prepares,
    hasCome: false,
    isAway: false,
    leaves: false,
    rank: 0,
  };
};

export const isOf = (player: PlayerKey, { guest }: Seat): boolean => guest.player?.join() === player.join();

/** Players that the room has to wait for. */
export const present = ({ seats }: Room): Seat[] =>
  seats.filter(({ guest, isAway, rank }) => guest.player && !rank && !isAway);

/** Nobody waits for who is gone. */
export const isReady = ({ isAway, step }: Seat): boolean => isAway || step >= Step.ready;

/** What a fight has cost is told once it has been watched. */
export const livesOf = ({ phase }: Room, seat: Seat): number =>
  Math.max(0, (phase === Phase.fight || phase === Phase.over ? seat.before : seat).lives);

/** Is the seat still in the round that its player speaks of? Pages from before don't name one. */
export const isMeant = ({ round }: Seat, meant?: number): boolean => !meant || meant === round;

export const fighters = ({ isImage, left, right }: Pair): number[] => (isImage ? [left] : [left, right]);

/** The pair in which the seat itself fights. */
export const pairOf = <P extends Pair>(pairs: readonly P[], seat: number): P | undefined =>
  pairs.find((pair) => fighters(pair).includes(seat));

/** Whom the seat meets there; -1 for nobody. */
export function opponentOf(pairs: readonly Pair[], seat: number): number {
  const pair = pairOf(pairs, seat);
  return pair ? pair.left + pair.right - seat : -1;
}
