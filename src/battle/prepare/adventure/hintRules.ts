import type { playerMgr } from '#src/battle/core/side/playerMgr';
import { PLANT_PRICE } from '#src/battle/core/side/trading';
import { COPIES_FOR_SUPER } from '#src/battle/units/creation';
import type { Plant } from '#src/battle/units/Plant';
import { ROW_SIZE } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PLANTON_SHOWTIP as Tip } from '#src/enums/tips';

const { bale, blueberry, danangua, ganzhe, grape, juzi, mht, pitaya, rsg, taozi, wandou } = ActionPlant;

/** Fruits that help each other. One of each group is pointed out; later ones are better. */
const groups: readonly (readonly (readonly [ActionPlant, Tip])[])[] = [
  [
    [blueberry, Tip.GUOXIJIACHENG],
    [ganzhe, Tip.GUOXIJIACHENG],
    [juzi, Tip.QIANGLIJIACHENG],
    [grape, Tip.FOODFREE],
  ],
  [
    [rsg, Tip.GAOJIGUOXI],
    [taozi, Tip.WUXIANYANGCHENG],
    [mht, Tip.MHT],
  ],
];
const betterThanBlueberry: readonly ActionPlant[] = [ganzhe, mht, rsg];
/** Kinds of which two units are worth more apart than merged. */
const strongApart: readonly ActionPlant[] = [wandou, danangua, juzi];

export interface Situation {
  left: playerMgr;
  sunshine: number;
  /** Kinds that the player has sold in this preparation. */
  sold: readonly number[];
  /** This shop offers a plant on trial. */
  hasTrial: boolean;
}

export interface Hints {
  /** Hints for the shop's plants, by their place in the shop. */
  shop: ReadonlyMap<number, Tip>;
  /** Places of two units of the row that are worth merging; empty if there are none. */
  merge: readonly number[];
}

/** Returns what a new player could do next. */
export function hintsFor({ left, sunshine, sold, hasTrial }: Situation): Hints {
  const { tool } = left.battle.world;
  const rankOf = (kind: number): number => tool.getCfg(kind)?.rank ?? 0;
  const row = left.buyedPlants.filter((unit) => unit !== null);
  const lowest = Math.min(...row.map((unit) => rankOf(unit.plantType)));
  const shop = new Map<number, Tip>();
  const offers = left.shopPlants.flatMap(({ plantData }, place) => {
    const kind = plantData?.action;
    const isUseless = !kind || sold.includes(kind) || (row.length >= ROW_SIZE && rankOf(kind) <= lowest);
    return isUseless ? [] : { kind, place };
  });
  for (const { kind, place } of offers) if (hasTrial && (kind === bale || kind === pitaya)) shop.set(place, Tip.GUOGOD);
  const best = groups.flatMap((group) => {
    const [kind, tip] = group.findLast(([fruit]) => offers.some((offer) => offer.kind === fruit)) ?? [];
    const offer = offers.find((other) => other.kind === kind);
    return offer && tip ? { ...offer, tip } : [];
  });
  const isOutdone = best.some(({ kind }) => betterThanBlueberry.includes(kind));
  for (const { kind, place, tip } of best) if (kind !== blueberry || !isOutdone) shop.set(place, tip);
  const canMerge = sunshine > PLANT_PRICE || (sunshine === PLANT_PRICE && offers.length > 0);
  return { shop, merge: canMerge ? mergePair(left.buyedPlants) : [] };
}

/** Returns the places of two units worth merging, of the kind with the most units; empty if there are none. */
function mergePair(row: readonly (Plant | null)[]): number[] {
  if (row.filter(Boolean).length < ROW_SIZE) return [];
  const placesOf = new Map<number, number[]>();
  for (const [place, unit] of row.entries())
    if (unit) placesOf.set(unit.plantType, [...(placesOf.get(unit.plantType) ?? []), place]);
  const pairs = [...placesOf].flatMap(([kind, places]) => {
    const growing = places.filter((place) => !row[place]!.isSuperPlant());
    const isWorthIt = places.length >= (strongApart.includes(kind) ? 3 : 2) && growing.length >= 2;
    return isWorthIt ? { count: places.length, pair: growing.slice(0, 2) } : [];
  });
  return pairs.sort((a, b) => b.count - a.count)[0]?.pair ?? [];
}

/** Places of the shop whose cards, all bought, make a unit of the row super. */
export function superReady({ buyedPlants, shopPlants }: playerMgr): number[] {
  const placesOf = (kind: number): number[] =>
    [...shopPlants.keys()].filter((place) => shopPlants[place]!.plantData?.action === kind);
  return buyedPlants.flatMap((unit) => {
    const missing = unit ? COPIES_FOR_SUPER - unit.getAllEatNum() : 0;
    const places = unit ? placesOf(unit.plantType) : [];
    return missing > 0 && places.length >= missing ? places : [];
  });
}
