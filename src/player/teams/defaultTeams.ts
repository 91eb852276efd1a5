import { PlantCategories } from '#src/enums/team';
import { vq_common } from '#src/platform/vq_common';
import { Card_Level_Config } from '#src/tables/configs';
import type { CardLevelRow } from '#src/tables/rows/index';
import { MaxRank } from './EditorTeamNum';

export const ranks: readonly number[] = Array.from({ length: MaxRank }, (_, i) => i + 1);

/** How many plants of a rank a team takes. */
export const slotsOf = (rank: number): number => vq_common.config.editTeams[rank - 1] ?? 0;

type Choice = (plantId: number) => boolean;

const cards = (): readonly CardLevelRow[] => Card_Level_Config.GetDataList() ?? [];

/** Returns a team in which every rank is filled with plants of the first choice, then with those of the next. */
export function defaultTeam(...choices: Choice[]): number[] {
  return pick(cards(), choices);
}

/**
 * Returns a team of plants of the school and of those that fit every school. For each choice, the school's own ones
 * come first.
 */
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
