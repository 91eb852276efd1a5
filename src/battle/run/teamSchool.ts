import { TEAMTYPE, TeamName } from '#src/enums/team';
import { serverTables } from '#src/tables/server/index';

export interface TeamSchool {
  /** Id of the collection set; -1 for a mixed team. */
  type: number;
  typeStr: string | undefined;
  teamType: TEAMTYPE;
}

const MIXED: TeamSchool = { type: -1, typeStr: '混合流', teamType: TEAMTYPE.NONE };

/** The school that most of the units belong to, at least two; on a tie the one with the smallest id. */
export function schoolOfTeam(unitIds: readonly number[]): TeamSchool {
  let best = 1;
  let school = MIXED;
  for (const set of [...(serverTables.allConfigData?.cardCollectionRewardConfig ?? [])].sort((a, b) => a.id - b.id)) {
    const count = unitIds.filter((id) => set.cardId.includes(id)).length;
    if (count <= best) continue;
    best = count;
    const teamType = set.teamType > TEAMTYPE.OTHER ? TEAMTYPE.NONE : set.teamType;
    school = { type: set.id, typeStr: TeamName[teamType as TEAMTYPE], teamType };
  }
  return school;
}
