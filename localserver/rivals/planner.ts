import { type PlantFacts, plants } from '#content/battle/plants';
import { PLANT_PRICE } from '#src/battle/core/side/trading';
import type { Plant } from '#src/battle/units/Plant';
import type { PlantName } from '#src/enums/ActionPlant';
import { type Cards, PLACES } from './collection';
import type { Shopper } from './Shopper';

const byKey = new Map<string, PlantFacts>(plants.map((plant) => [plant.key, plant]));
const byId = new Map(plants.map((plant) => [plant.id, plant]));

const MOST_STEPS = 80;
/** Food is bought once the row has this many units. */
const FEW = 3;
/** With so much sunshine beyond a plant's price, no food is paid for, since plants may still come. */
const SPARE = 4;
/** A plant only replaces another one if it is at least so many tiers above it. */
const BETTER = 2;

/** An offer that is worth at least this is bought before the shop is refreshed. */
const GOOD = 4;
/** What an offer in the shop is worth to a rival with a plan, by what buying it would do. */
const worth = { merge: 14, wanted: 13, otherMerge: 7, superMerge: 6, gap: 4, instead: 3, otherSuperMerge: 2 };

/** The five kinds of plants that a rival wants in the row, front to back. */
export type Wish = readonly PlantName[];

const wants = (wish: Wish, name: string): boolean => wish.includes(name as PlantName);

/** The team that brings these kinds most often: themselves, then others of their schools. */
export function teamFor(wish: Wish, level: number): Cards {
  const schools = wish.map((key) => byKey.get(key)!.school);
  const rate = ({ from, key, school }: PlantFacts): number =>
    (wants(wish, key) ? 100 : 0) + 3 * schools.filter((one) => one === school).length - (from === 'season' ? 50 : 0);
  return new Map(
    PLACES.flatMap((places, i) =>
      plants
        .filter(({ tier }) => tier === i + 1)
        .sort((a, b) => rate(b) - rate(a))
        .slice(0, places)
        .map(({ id }): [number, number] => [id, level]),
    ),
  );
}

/** Buys the five kinds of the plan, and others only until these come. */
export function playByPlan(run: Shopper, wish: Wish): void {
  for (let steps = 0; steps < MOST_STEPS; steps++) {
    const did = buyBest(run, wish) || feedBest(run, wish) || refresh(run, wish);
    run.settle();
    if (!did) break;
  }
  eatCans(run, wish);
  lineUp(run, wish);
}

const mayRefresh = ({ battle, sunshine }: Shopper): boolean => sunshine >= PLANT_PRICE + battle.left.refreshPrice();

/** The place of the weakest unit that isn't part of the plan; -1 if there is none. */
function weakest({ battle }: Shopper, wish: Wish): number {
  const row = battle.left.buyedPlants;
  const others = row.filter((unit) => unit && !wants(wish, unit.name)) as Plant[];
  const [first] = others.sort((a, b) => a.strength - b.strength);
  return first ? row.indexOf(first) : -1;
}

/**
 * The place of the unit that gets all food and cans: the front one of the plan, else the strongest of the plan's kinds.
 */
function heir({ battle }: Shopper, wish: Wish): number {
  const row = battle.left.buyedPlants;
  const first = row.findIndex((unit) => unit?.name === wish[0]);
  if (first >= 0) return first;
  const rate = (unit: Plant | null): number => (unit ? unit.strength + (wants(wish, unit.name) ? 1000 : 0) : -1);
  return row.reduce((best, unit, i) => (rate(unit) > rate(row[best]!) ? i : best), 0);
}

function isBetter({ tier }: PlantFacts, other: Plant): boolean {
  return !other.isSuperPlant() && !other.getAllEatNum() && tier >= (byKey.get(other.name)?.tier ?? 9) + BETTER;
}

function buyBest(run: Shopper, wish: Wish): boolean {
  const { left } = run.battle;
  const row = left.buyedPlants;
  const gap = row.indexOf(null);
  const last = weakest(run, wish);
  const rate = (plant: PlantFacts): number => {
    const isWanted = wants(wish, plant.key);
    const own = row.find((unit) => unit?.name === plant.key);
    if (own?.isSuperPlant()) return isWanted ? worth.superMerge : worth.otherSuperMerge;
    if (own) return isWanted ? worth.merge : worth.otherMerge;
    if (isWanted && (gap >= 0 || last >= 0)) return worth.wanted;
    if (gap >= 0) return worth.gap + plant.tier;
    return last >= 0 && isBetter(plant, row[last]!) ? worth.instead : 0;
  };
  const offers = left.shopPlants.flatMap((slot, place) => {
    const plant = slot.plantData && byId.get(slot.plantData.action);
    if (!plant || run.sunshine < (slot.isFree ? 0 : PLANT_PRICE)) return [];
    return [{ place, value: rate(plant), isNew: !row.some((unit) => unit?.name === plant.key) }];
  });
  const [best] = offers.sort((a, b) => b.value - a.value);
  if (!best?.value || (best.value < GOOD && mayRefresh(run))) return false;
  let at = gap;
  if (best.isNew && gap < 0) {
    at = last;
    left.sellUnit(at);
    run.settle();
  }
  return typeof left.buyPlant(best.place, Math.max(0, at)) !== 'string';
}

function feedBest(run: Shopper, wish: Wish): boolean {
  const { left } = run.battle;
  const food = left.shopFoods.findIndex((slot) => slot.food);
  if (food < 0 || left.buyedPlants.filter(Boolean).length < FEW || run.sunshine < left.foodPrice) return false;
  if (left.foodPrice > 0 && run.sunshine >= PLANT_PRICE + SPARE) return false;
  return typeof left.feed(food, heir(run, wish)) !== 'string';
}

function refresh(run: Shopper, wish: Wish): boolean {
  const { left } = run.battle;
  if (!mayRefresh(run) && left.refreshPrice() > 0) return false;
  eatCans(run, wish);
  return typeof left.buyRefresh() !== 'string';
}

function eatCans(run: Shopper, wish: Wish): void {
  const { left } = run.battle;
  if (!left.buyedPlants.some(Boolean)) return;
  for (const can of left.guanTouFoods.keys()) {
    if (!left.getGT(can)) continue;
    left.feedCan(can, heir(run, wish));
    run.settle();
  }
}

/** Puts the units into the order of the plan. Others stand in the middle, the healthiest first. */
function lineUp(run: Shopper, wish: Wish): void {
  const { left } = run.battle;
  const row = left.buyedPlants;
  const placeOf = (unit: Plant | null): number => {
    if (!unit) return 99;
    const place = wish.indexOf(unit.name as PlantName);
    return place >= 0 ? place : 2.5 - unit.getHp() / 1000;
  };
  for (let i = 0; i < row.length; i++) {
    const next = row.reduce((first, unit, k) => (k > i && placeOf(unit) < placeOf(row[first]!) ? k : first), i);
    if (next === i) continue;
    left.changePlantPos(i, next);
    run.settle();
  }
}
