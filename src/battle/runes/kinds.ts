import type { Plant } from '#src/battle/units/Plant';
import type { WornRune } from '#src/battle/units/records';
import type { PlantName } from '#src/enums/ActionPlant';
import { agaveRune } from './agaveRune';
import { PurpleRune_Attribute } from './PurpleRune_Attribute';
import { Rune } from './Rune';
import { PurpleRune_Type, type RuneLevelRow, RuneQuality, type RuneRow } from './rows';

type RuneClass = new (...facts: ConstructorParameters<typeof Rune>) => Rune;

/** The runes that only one kind of plant can wear, by its name. */
const exclusive: { readonly [K in PlantName]?: RuneClass } = {
  agave: agaveRune,
};

function kindOf({ exclusive: plantId, quality, type }: RuneRow, plant: Plant): RuneClass {
  if (quality === RuneQuality.Purple && type === PurpleRune_Type.attribute) return PurpleRune_Attribute;
  const isOwn = quality === RuneQuality.Orange && plantId === plant.plantType;
  return (isOwn && exclusive[plant.name]) || Rune;
}

/** Null when its wearer has too few stars for it, or nobody knows it. */
export function makeRune(plant: Plant, worn: WornRune): Rune | null {
  const { tables } = plant.battle.world;
  const row = tables.rune(worn.id);
  const level: RuneLevelRow | undefined = tables.runeLevel(worn.id, worn.level);
  if (!row || !level || level.minStar > plant.star) return null;
  return new (kindOf(row, plant))(plant, worn, row, level);
}
