import { TalentType } from '#src/enums/talents';
import type { MatchTalent, TalentState } from './MatchTalent';
import type { TalentRecord } from './matchTalents';

/** The counters of a ranked talent, as its player keeps them. */
export interface TalentSave {
  id: number | null;
  currentRoundId: number;
  useCount: number;
  triggerCount: number;
}

type Known = Partial<Pick<TalentState, 'count' | 'facts'>>;

/** A talent of the ranked rooms by its id, as its player or the room has kept it; null for none. Rounds count from 1. */
export function roomTalent(
  id: number,
  round: number,
  save?: TalentSave | null,
  known: Known = {},
): TalentRecord | null {
  const name = TalentType[id] as keyof typeof TalentType | undefined;
  if (!name) return null;
  const kept = save?.id === id && { round: save.currentRoundId - 1, uses: save.useCount, count: save.triggerCount };
  return { name, round: round - 1, ...kept, ...known };
}

export const talentSaveOf = ({ state: { count, name, round, uses } }: MatchTalent): TalentSave => ({
  id: TalentType[name as keyof typeof TalentType],
  currentRoundId: round + 1,
  useCount: uses,
  triggerCount: count,
});
