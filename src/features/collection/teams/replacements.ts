import { PlantCategories } from '#src/enums/team';
import { Card_Level_Config } from '#src/tables/configs';
import type { CardLevelRow } from '#src/tables/rows/index';
import { PlantRareType } from '#src/tables/rows/rarities';

export interface Replacements {
  /** A new plant, and the one of the team whose place it would take. */
  replacePlantId: [newId: number, oldId: number][];
  /** The school that the team is strongest in; null for an empty team. */
  cardType: number | null;
}

const rowsOf = (ids: readonly number[]): CardLevelRow[] =>
  ids.flatMap((id) => Card_Level_Config.getDataByCardId(id) ?? []);

/** Schools that fit every team don't say what a team is about. */
const neutral: readonly number[] = [PlantCategories.Other, PlantCategories.Almighty];

/** The school with the highest sum of rarities; of equal schools, the one with the smaller number. */
function mainSchool(team: readonly CardLevelRow[]): number | null {
  const weights = new Map<number, number>();
  for (const { cardType, quality } of team) weights.set(cardType, (weights.get(cardType) ?? 0) + quality);
  const schools = [...weights].sort(([a, weightA], [b, weightB]) => weightB - weightA || a - b);
  return (schools.find(([school]) => !neutral.includes(school)) ?? schools[0])?.[0] ?? null;
}

/**
 * Finds places for new plants. A plant of the team's main school replaces a weaker plant or one of another school, any
 * other plant only a weaker one.
 */
export function findReplacements(newIds: readonly number[], teamIds: readonly number[]): Replacements {
  const team = rowsOf(teamIds);
  const cardType = mainSchool(team);
  const replaced = new Set<CardLevelRow>();
  const replacePlantId = rowsOf(newIds).flatMap((fresh): [number, number][] => {
    if (teamIds.includes(fresh.cardID)) return [];
    const free = team
      .filter((row) => row.rank === fresh.rank && !replaced.has(row))
      .sort((a, b) => a.quality - b.quality);
    const isOrdinary = fresh.quality === PlantRareType.ordinary;
    const isWeaker = (row: CardLevelRow): boolean => row.quality < fresh.quality;
    const isStranger = (row: CardLevelRow): boolean =>
      row.cardType !== cardType &&
      (fresh.cardType === cardType ? !(isOrdinary && row.quality > PlantRareType.rare) : isWeaker(row));
    const old = free.find(isStranger) ?? free.find(isWeaker);
    if (!old) return [];
    replaced.add(old);
    return [[fresh.cardID, old.cardID]];
  });
  return { replacePlantId, cardType };
}
