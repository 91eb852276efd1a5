import type { FightRecord } from '#src/battle/core/record/FightRecord';
import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import type { TalentSave } from '#src/network/messages/rooms';
import type { RoundRow } from '#src/tables/rows/index';
import type { Board, Plan } from '../rivals/Plan';
import type { Feats } from './feats';

/** Two seats that meet. */
export interface Pair {
  left: number;
  right: number;
  /** The right seat fights elsewhere: only its row is here, and nothing that happens to it counts. */
  isImage: boolean;
  isRightFirst: boolean;
}

/** One round of a match: first the rivals prepare, then all pairs fight. */
export interface RoundOrder {
  /** The same seed gives the same round. */
  seed: number;
  /** From 1. */
  round: number;
  /** The mode's table of rounds. */
  rounds: readonly RoundRow[];
  /** How each seat goes into the round. */
  seats: readonly Plan[];
  pairs: readonly Pair[];
  /** A fight that can't be computed is decided by lot: after a draw, what players have reported would decide. */
  drawsLots?: boolean;
}

/** How a fight has ended, computed once: every screen plays the same record. */
export interface Fought {
  /** Null when the fight couldn't be computed: then there is nothing to see. */
  record: FightRecord | null;
  /** The seat; null in a draw. */
  winner: number | null;
  /** Tiers of the units that the winner has left. */
  survivors: readonly number[];
}

/** A seat after its fight, with what its units have gained for good. */
export interface SeatAfter extends Board {
  /** The row as it went into the fight. */
  fought: Board;
  /** Enemies that it has defeated. */
  kills: number;
  /** Places of its units that died. */
  fallen: readonly number[];
  feats: Feats;
  /** What the talent has done so far, for a rival who has prepared here. */
  talentSave: TalentSave | null;
  /** The talent that the rival has picked in the arena. */
  pick: ArenaTalentSave | null;
}

export interface PlayedRound {
  seats: readonly SeatAfter[];
  /** The fights, in the order of the pairs. */
  fights: readonly Fought[];
}
