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
  /** The same one gives the same round. */
  seed: number;
  /** From 1. */
  round: number;
  /** The mode's table of rounds. */
  rounds: readonly RoundRow[];
  /** By seat. */
  seats: readonly Plan[];
  pairs: readonly Pair[];
  /** A fight that can't be computed goes by lot: a draw would go to what players have reported. */
  drawsLots?: boolean;
}

/** How a fight has ended, computed once: every screen plays the same record. */
export interface Fought {
  /** Null when it couldn't be computed, which nobody can see. */
  record: FightRecord | null;
  /** The seat; null in a draw. */
  winner: number | null;
  /** Tiers of the units that the winner has left. */
  survivors: readonly number[];
}

/** A seat after its fight, with what its units have gained for good. */
export interface SeatAfter extends Board {
  /** As it went into the fight. */
  fought: Board;
  /** Enemies that it has defeated. */
  kills: number;
  /** Places of its units that died. */
  fallen: readonly number[];
  feats: Feats;
  /** Of a rival who has prepared here. */
  talentSave: TalentSave | null;
  /** What he has picked in the arena. */
  pick: ArenaTalentSave | null;
}

export interface PlayedRound {
  seats: readonly SeatAfter[];
  /** By pair. */
  fights: readonly Fought[];
}
