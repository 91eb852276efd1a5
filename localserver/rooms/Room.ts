import type { SeatResult, TalentSave } from '#src/network/messages/rooms';
import type { Pair, SeatAfter } from '../fights/RoundOrder';
import type { Climber } from '../ladders/Ladder';
import type { PlayerKey } from '../store';
import type { RoomMode } from './rules';

export enum Phase {
  prepare = 'prepare',
  /** The preparation is over; its fights are still being computed. */
  called = 'called',
  /** They are settled, and being watched. */
  fight = 'fight',
  over = 'over',
}

/** How a seat looks to the others. It doesn't change while the room lasts. */
export interface Profile extends Pick<Climber, 'avatar' | 'headBox' | 'id' | 'name' | 'score'> {
  /** The pass that he has bought. */
  pass: number;
}

export interface Seat extends SeatAfter {
  /** Null for a rival. */
  player: PlayerKey | null;
  profile: Profile;
  /** Of the cards that a rival plays with, here or in the player's place. */
  cardLevel: number;
  talent: number;
  /** What the client keeps of its talent, and what the player has set it to. */
  talentSave: TalentSave | null;
  talentChoice: number;
  lives: number;
  /** Before the last fight: what is told until it has been seen. */
  livesBefore: number;
  /** Of the last fight. */
  result: SeatResult;
  sunshine: number;
  /** The last rounds for which the player reported a row, asked for his fight, and had seen it. */
  reported: number;
  asked: number;
  seen: number;
  /** Not heard of for a while: a rival plays here, and nobody waits for this seat. */
  isAway: boolean;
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
  /** From 1. */
  round: number;
  phase: Phase;
  since: number;
  /** When the phase ends if nobody ends it earlier; for a room that is over, when it is forgotten. */
  until: number;
  seats: Seat[];
  matches: Match[];
  /** Those of the round before. */
  earlier: readonly Pair[];
}
