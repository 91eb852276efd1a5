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

/** The school with the highest sum of rarities; of equal schools, the one with the smaller number. */
function mainSchool(team: readonly CardLevelRow[]): number | null {
  const weights = new Map<number, number>();
  for (const { cardType, quality } of team) weights.set(cardType, (weights.get(cardType) ?? 0) + quality);
  const [best] = [...weights].sort(([a, weightA], [b, weightB]) => weightB - weightA || a - b);
  return best?.[0] ?? null;
}

/** Finds places for new plants of the team's main school: those of plants from other schools, or of weaker ones. */
export function findReplacements(newIds: readonly number[], teamIds: readonly number[]): Replacements {
  const team = rowsOf(teamIds);
  const cardType = mainSchool(team);
  const replaced = new Set<CardLevelRow>();
  const replacePlantId = rowsOf(newIds).flatMap((fresh): [number, number][] => {
    if (fresh.cardType !== cardType || teamIds.includes(fresh.cardID)) return [];
    const free = team
      .filter((row) => row.rank === fresh.rank && !replaced.has(row))
      .sort((a, b) => a.quality - b.quality);
    const isOrdinary = fresh.quality === PlantRareType.ordinary;
    const isStranger = (row: CardLevelRow): boolean =>
      row.cardType !== cardType && !(isOrdinary && row.quality > PlantRareType.rare);
    const old = free.find(isStranger) ?? free.find((row) => row.quality < fresh.quality);
    if (!old) return [];
    replaced.add(old);
    return [[fresh.cardID, old.cardID]];
  });
  return { replacePlantId, cardType };
}
