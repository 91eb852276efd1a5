import { PLANT_PRICE } from '#src/battle/core/side/trading';
import type { FoodName } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import type { Shopper } from './Shopper';

/**
 * Plays a preparation like an ordinary player: buys what merges or fits the school, sells the weakest unit for
 * something better, refreshes when rich, and puts the healthiest units in front.
 */
export function playRound(run: Shopper): void {
  const { battle } = run;
  const { left } = battle;
  for (let turns = 0; turns < 40; turns++) {
    const did = buyBest(run) || feedBest(run) || refresh(run);
    run.settle();
    if (!did) break;
  }
  for (const can of left.guanTouFoods.keys()) eatCan(run, can);
  const row = left.buyedPlants;
  for (let place = 0; place < row.length; place++) {
    let best = place;
    for (let i = place; i < row.length; i++) if (health(row[i]) > health(row[best])) best = i;
    if (best !== place) left.changePlantPos(place, best);
  }
  run.settle();
}

/** Cans that turn a unit into another plant, so that it loses its own skill. */
const disguises: readonly (FoodName | undefined)[] = [
  ...(['guantou_dragon', 'guantou_lianzi', 'guantou_pirate', 'guantou_rose', 'guantou_spider'] as const),
];

/**
 * Feeds a can to the strongest unit, but to the weakest if the can costs the unit something. Disguises wait until the
 * row stands.
 */
export function eatCan({ battle }: Shopper, place: number, isEarly = false): void {
  const { buyedPlants: row, guanTouFoods } = battle.left;
  const name = guanTouFoods[place]?.name;
  const isDisguise = disguises.includes(name);
  if (isDisguise && isEarly) return;
  battle.left.feedCan(place, isDisguise || name === 'guantou_yhms' ? weakest(row) : strongest(row));
}

const strongest = (row: readonly (Plant | null)[]): number =>
  row.reduce((at, unit, i) => (unit && (!row[at] || unit.strength > row[at].strength) ? i : at), 0);

const weakest = (row: readonly (Plant | null)[]): number =>
  row.reduce((at, unit, i) => (unit && (!row[at] || unit.strength < row[at].strength) ? i : at), 0);

const health = (unit: Plant | null | undefined): number => unit?.getHp() ?? -1;

function buyBest({ battle, sunshine }: Shopper): boolean {
  const { left, world } = battle;
  if (sunshine < PLANT_PRICE) return false;
  const row = left.buyedPlants;
  const units = row.filter((unit) => unit !== null);
  const schools = units.map((unit) => unit.plantCategories);
  const offers = left.shopPlants.flatMap(({ plantData }, place) => {
    if (!plantData) return [];
    const card = world.tables.card(plantData.action)!;
    const own = units.find((unit) => unit.plantType === plantData.action);
    if (own?.isSuperPlant()) return [];
    const fits = schools.filter((school) => school === card.cardType).length;
    return [{ place, isMerge: !!own, worth: card.rank * 2 + fits + (own ? 10 : 0) }];
  });
  const best = offers.sort((a, b) => b.worth - a.worth)[0];
  if (!best) return false;
  let wish = row.indexOf(null);
  if (!best.isMerge && wish < 0) {
    const weakest = units.filter((unit) => !unit.isSuperPlant()).sort((a, b) => a.strength - b.strength)[0];
    const rank = weakest ? weakest.getCfgInfo().rank * 2 + weakest.getAllEatNum() * 4 : Number.POSITIVE_INFINITY;
    if (!weakest || best.worth < rank + 3) return false;
    wish = row.indexOf(weakest);
    left.sellUnit(wish);
  }
  return typeof left.buyPlant(best.place, Math.max(0, wish)) !== 'string';
}

function feedBest({ battle, sunshine }: Shopper): boolean {
  const { left } = battle;
  const food = left.shopFoods.findIndex((slot) => slot.food);
  if (food < 0 || sunshine < left.foodPrice || battle.getAlivePlants().length < 3) return false;
  return typeof left.feed(food, strongest(left.buyedPlants)) !== 'string';
}

function refresh({ battle, sunshine }: Shopper): boolean {
  if (sunshine < PLANT_PRICE + battle.left.refreshPrice()) return false;
  return typeof battle.left.buyRefresh() !== 'string';
}
