import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import type { TalentRecord } from '#src/battle/talents/matchTalents';
import type { GivenRow, TalentSave } from '#src/network/messages/rooms';
import type { RoundBonuses } from '#src/player/record/RunSave';

/** What a player takes from one round of a match into the next. */
export interface Board {
  row: GivenRow;
  /** What three units have given to the ghosts of his shop. */
  bonuses: RoundBonuses;
}

/** How a rival prepares: from a stored row on, with cards of one level. */
export interface Plan extends Board {
  cardLevel: number;
  /** How many preparations he plays, one after the other; 0 leaves the row as it is. */
  rounds: number;
  /** What he has brought into the match, as it stands. */
  talent: TalentRecord | null;
  /** What he picks in the last of them, in the arena. */
  pick?: TalentRecord | null;
  /** For the last of them; what the round brings where it is 0. */
  sunshine: number;
  /** A player has left the last of them in the middle: his row knows of its beginning, and the sunshine is what is left. */
  hasBegun?: boolean;
  /** He was ready: his row and sunshine stay, and only the last skills are played. */
  isReady?: boolean;
}

export interface Prepared extends Board {
  /** What has become of the talent; null where nobody has prepared, or without one. */
  talentSave: TalentSave | null;
  pick: ArenaTalentSave | null;
}
