import { PlantCategories } from '#src/enums/team';
import { vq_common } from '#src/platform/vq_common';
import { Card_Level_Config } from '#src/tables/configs';
import type { CardLevelRow } from '#src/tables/rows/index';
import { MaxRank } from './EditorTeamNum';

export const ranks: readonly number[] = Array.from({ length: MaxRank }, (_, i) => i + 1);

/** Plants of a rank that a team takes. */
export const slotsOf = (rank: number): number => vq_common.config.editTeams[rank - 1] ?? 0;

type Choice = (plantId: number) => boolean;

const cards = (): readonly CardLevelRow[] => Card_Level_Config.GetDataList() ?? [];

/** Fills every rank with the plants of the first choice, then with those of the next. */
export function defaultTeam(...choices: Choice[]): number[] {
  return pick(cards(), choices);
}

/** Only plants of the school and those that fit every school, the school's own ones first. */
export function schoolTeam(school: PlantCategories, ...choices: Choice[]): number[] {
  const rows = cards().filter(({ cardType }) => cardType === school || cardType === PlantCategories.Almighty);
  return pick(
    rows.toSorted((a, b) => a.cardType - b.cardType),
    choices,
  );
}

function pick(rows: readonly CardLevelRow[], choices: readonly Choice[]): number[] {
  return ranks.flatMap((rank) => {
    const ids = rows.filter((row) => row.rank === rank).map(({ cardID }) => cardID);
    const chosen = new Set(choices.flatMap((choice) => ids.filter(choice)));
    return [...chosen].slice(0, slotsOf(rank));
  });
}
