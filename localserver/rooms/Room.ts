import type { PassState } from '#src/network/messages/passes';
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
  /** The fights have been computed, and players watch them. */
  fight = 'fight',
  over = 'over',
}

/** How far a seat is in its round: it only goes forward. */
export enum Step {
  prepares,
  /** The player has reported a row: skills that begin the preparation have been played already. */
  buys,
  /** The player has reported ready, and may still buy until everybody is ready. */
  ready,
  /** The row is final, and goes into the fight. */
  handedIn,
}

export interface TalentOffer {
  id: number;
  lv: number;
}

/** Somebody who takes a seat. None of this changes while the room lasts. */
export interface Guest extends Pick<Rival, 'cardLevel' | 'headBox' | 'id' | 'name' | 'score'> {
  /** Null for a rival. */
  player: PlayerKey | null;
  /** An address. */
  avatar: string;
  pass: PassState;
  /** The talent brought into the room; 0 for none. */
  talent: number;
  /**
   * The school whose plants the player is lent in a ranked room, even if the season ends meanwhile. Absent in rooms of
   * older versions.
   */
  school?: number;
  /** The row to begin with; absent if it is built in the room. */
  row?: GivenRow;
  bonuses?: RoundBonuses;
  /** Talents of the arena that may be offered in each round, at the levels that the guest gets. */
  talents?: readonly TalentOffer[];
}

export interface Seat extends SeatAfter {
  /** What the seat's units have done in all fights of the room. */
  feats: Feats;
  guest: Guest;
  /** What the player has set the talent to. */
  talentChoice: number;
  lives: number;
  result: SeatResult;
  /** Lives and result from before the last fight. Clients are sent these until the player has seen the fight. */
  before: Pick<Seat, 'lives' | 'result'>;
  sunshine: number;
  /** The seat's own round: after seeing the fight, a player is in the next one, while others still watch. */
  round: number;
  step: Step;
  /** The last round in which the player gave lives for sunshine. */
  sacrificed: number;
  /** Sunshine that the opponent's talent takes from this seat in this round. */
  stolen: number;
  /** The player has been in the room. */
  hasCome: boolean;
  /** The player hasn't been heard of for a while: a rival plays in their place, and nobody waits for this seat. */
  isAway: boolean;
  /** The player gives up. */
  leaves: boolean;
  /** From 1; 0 as long as the seat plays. */
  rank: number;
}

export interface Match extends Pair {
  /** The dice of both seats, never equal. */
  dice: readonly [left: number, right: number];
  /**
   * Set once the fight is computed: the seat that has won (null for none), the lives that the loser loses, and the
   * fixed part of these.
   */
  winner: number | null;
  loss: number;
  baseLoss: number;
}

/** A room as stored. It is read and written at each step, so the records of its fights are stored apart. */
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

/** Notes that the seat has come so far in its round. It never goes back. */
export function reach(seat: Seat, step: Step): void {
  seat.step = Math.max(seat.step, step);
}

/** A seat whose player is away counts as ready. */
export const isReady = ({ isAway, step }: Seat): boolean => isAway || step >= Step.ready;

/** The seat's lives as clients show them: the loss in a fight shows only once the fight has been watched. */
export const livesOf = ({ phase }: Room, seat: Seat): number =>
  Math.max(0, (phase === Phase.fight || phase === Phase.over ? seat.before : seat).lives);

/** Is the seat still in the round that its player's report is about? Pages of older versions don't name one. */
export const isMeant = ({ round }: Seat, meant?: number): boolean => !meant || meant === round;

export const fighters = ({ isImage, left, right }: Pair): number[] => (isImage ? [left] : [left, right]);

/** The pair in which the seat itself fights. */
export const pairOf = <P extends Pair>(pairs: readonly P[], seat: number): P | undefined =>
  pairs.find((pair) => fighters(pair).includes(seat));

/** The seat that this one fights against in these pairs; -1 if there is none. */
export function opponentOf(pairs: readonly Pair[], seat: number): number {
  const pair = pairOf(pairs, seat);
  return pair ? pair.left + pair.right - seat : -1;
}
