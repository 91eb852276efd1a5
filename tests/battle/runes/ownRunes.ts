import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { sheets } from '#content/sheets';
import { type BattleRows, battleTables } from '#src/battle/core/tables';
import type { OwnCards } from '#src/battle/core/World';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { type OwnedRune, type RuneLevelRow, RuneQuality, type RuneRow } from '#src/tables/rows/runes';

/** The numbers of the runes that are made for these plants. */
export type Numbers = { readonly [K in PlantName]?: string };

/** The player's plants of these kinds wear their own runes. */
export function ownRunes(numbers: Numbers): { rows: BattleRows; cards: Pick<OwnCards, 'runes' | 'rune'> } {
  const plants = Object.entries(numbers).map(([name, skillNum]) => ({ id: ActionPlant[name as PlantName], skillNum }));
  const rune = (id: number) => ({ incrementId: id, id, level: 1 }) as OwnedRune;
  return {
    rows: {
      runes: plants.map(({ id }) => ({ id, quality: RuneQuality.Orange, exclusive: id }) as RuneRow),
      runeLevels: plants.map(
        ({ id, skillNum }) => ({ id, level: 1, attHp: '', skillNum, minStar: 1, random: 0 }) as RuneLevelRow,
      ),
    },
    cards: { rune, runes: (id) => (plants.some((plant) => plant.id === id) ? [rune(id)] : []) },
  };
}

/** What a fight without a shop needs so that plants wear their own runes. */
export function runeWorld(numbers: Numbers) {
  const { rows, cards } = ownRunes(numbers);
  return { tables: battleTables(sheets, rows), cards };
}

const rows: BattleRows = { runes: runeConfig, runeLevels: runeSkillValueConfig };

/** The game's own runes. Each plant wears all purple and orange ones that fit it. */
export const allRunes = {
  rows,
  cards: {
    runes: (unitId: number) =>
      runeConfig
        .filter(({ exclusive, quality }) => quality !== RuneQuality.Blue && (exclusive === 0 || exclusive === unitId))
        .map(({ id }) => ({ incrementId: id, id, level: 1 }) as OwnedRune),
  },
};
