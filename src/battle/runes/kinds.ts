import type { Plant } from '#src/battle/units/Plant';
import type { WornRune } from '#src/battle/units/records';
import type { PlantName } from '#src/enums/ActionPlant';
import { PurpleRune_Type, type RuneLevelRow, RuneQuality, type RuneRow } from '#src/tables/rows/runes';
import { agaveRune } from './agaveRune';
import { baleRune } from './baleRune';
import { bbseedRune } from './bbseedRune';
import { convallariaRune } from './convallariaRune';
import { boatfruitedRune, burnfruitsRune } from './echoRunes';
import { blackRoseRune, dljRune, papayaRune, superSunFlowerRune } from './growingRunes';
import { gtMachineRune } from './gtMachineRune';
import { broccoliRune, lucidumRune, pearRune, piphyllumRune, walnutRune, youziRune } from './luckyRunes';
import { PurpleRune_Attribute } from './PurpleRune_Attribute';
import { Rune } from './Rune';
import { baiwuchangRune, heiwuchangRune, jqhRune, lianpengRune, yeziRune } from './tellingRunes';
import { violetRune } from './violetRune';

type RuneClass = new (...facts: ConstructorParameters<typeof Rune>) => Rune;

/** The runes that only one kind of plant can wear, by its name. */
const exclusive: { readonly [K in PlantName]?: RuneClass } = {
  agave: agaveRune,
  baiwuchang: baiwuchangRune,
  bale: baleRune,
  bbseed: bbseedRune,
  blockMG: blackRoseRune,
  boatfruited: boatfruitedRune,
  broccoli: broccoliRune,
  burnfruits: burnfruitsRune,
  convallaria: convallariaRune,
  dlj: dljRune,
  gtMachine: gtMachineRune,
  heiwuchang: heiwuchangRune,
  jqh: jqhRune,
  lianpeng: lianpengRune,
  lucidum: lucidumRune,
  papaya: papayaRune,
  pear: pearRune,
  piphyllum: piphyllumRune,
  superSunFlower: superSunFlowerRune,
  violet: violetRune,
  walnut: walnutRune,
  yezi: yeziRune,
  youzi: youziRune,
};

function kindOf({ exclusive: plantId, quality, type }: RuneRow, plant: Plant): RuneClass {
  if (quality === RuneQuality.Purple && type === PurpleRune_Type.attribute) return PurpleRune_Attribute;
  const isOwn = quality === RuneQuality.Orange && plantId === plant.plantType;
  return (isOwn && exclusive[plant.name]) || Rune;
}

/** Makes a rune that a unit wears; null if the unit has too few stars for it, or the tables don't have it. */
export function makeRune(plant: Plant, worn: WornRune): Rune | null {
  const { tables } = plant.battle.world;
  const row = tables.rune(worn.id);
  const level: RuneLevelRow | undefined = tables.runeLevel(worn.id, worn.level);
  if (!row || !level || level.minStar > plant.star) return null;
  return new (kindOf(row, plant))(plant, worn, row, level);
}
