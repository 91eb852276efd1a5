import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import type { TalentRecord } from '#src/battle/talents/matchTalents';
import type { GivenRow, TalentSave } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';

/** What a player takes from one round of a match into the next. */
export interface Board {
  row: GivenRow;
  /** What three units have given to the ghosts of the player's shop. */
  bonuses: RoundBonuses;
}

/** How a rival prepares: from a stored row on, with cards of one level. */
export interface Plan extends Board {
  cardLevel: number;
  /** How many preparations are played, one after the other; 0 leaves the row as it is. */
  rounds: number;
  /** The talent that was brought into the match, with its progress so far. */
  talent: TalentRecord | null;
  /** In the arena: the talent that is picked in the last preparation. */
  pick?: TalentRecord | null;
  /** Sunshine for the last preparation; 0 stands for what the round brings. */
  sunshine: number;
  /**
   * A player has left in the middle of the last preparation: the skills at its beginning were played, and the sunshine
   * is what is left.
   */
  hasBegun?: boolean;
  /** The player was ready: row and sunshine stay, and only the last skills are played. */
  isReady?: boolean;
}

export interface Prepared extends Board {
  /** The talent's progress after the preparation; null if nobody has prepared, or without a talent. */
  talentSave: TalentSave | null;
  pick: ArenaTalentSave | null;
}
