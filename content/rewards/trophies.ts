import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes, RoadWay } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward, PveScoreRow } from '#src/tables/server/index';
import { item, ownChoice, unlocked } from './rewards';

const { GOLD, GOLDSEE, JEWEL, SUNCARD, VIT, DiamondOneDrawTicket, perfectAdCard } = EAwardType;

/** Trophies with which each part of the trophy road begins. */
const parts = [0, 100, 250, 500, 800, 1200, 1700, 2300, 3000, 4000];
/** Trophies at which the road ends. */
const END = 5000;
/**
 * Trophies of the first part that is reset: from it on, a season's end leads back to the beginning of the part reached.
 */
const FIRST_RESET = 1200;
/** Trophies from step to step: what two runs bring. */
const STEP = 25;

const write = (...rewards: GoodsReward[]): string =>
  rewards.map(({ itemId, itemNum, itemType }) => `${itemType}|${itemId}|${itemNum}`).join(';');

const seeds = (copies: number): GoodsReward => ({
  itemType: ERewardTypes.card,
  itemId: ActionPlant.bbseed,
  itemNum: copies,
});
const food = (id: FoodType): GoodsReward => unlocked(ERewardTypes.battleProps, id);
/** Copies of a plant that is drawn when the reward is taken; `itemId` holds the lowest number of them. */
const randomPlant = (least: number, most: number): GoodsReward => ({
  itemType: ERewardTypes.randomCardNumOrdinary,
  itemId: least,
  itemNum: most,
});

/** What the advanced guide gives with each tier after the first; its card shows the plant and the four props. */
const guideTiers = [
  [seeds(1)],
  [food(FoodType.goldenbellcover), item(JEWEL, 60)],
  [food(FoodType.pifeng), seeds(3)],
  [food(FoodType.sanjitou), item(JEWEL, 100)],
  [food(FoodType.xiguazi), seeds(5)],
  [item(DiamondOneDrawTicket, 3), seeds(5)],
  [item(DiamondOneDrawTicket, 4), seeds(8)],
  [item(DiamondOneDrawTicket, 5), seeds(10)],
  [item(DiamondOneDrawTicket, 8), seeds(12)],
];

function tier(part: number): Partial<PveScoreRow> {
  if (part === 0) return {};
  return {
    showReward: write(item(JEWEL, 30 + 10 * part)),
    way1: RoadWay.free,
    watchReward: write(...guideTiers[part - 1]!),
    // the second ground
    mapId: part === 2 ? 2 : 0,
    isReset: Number(parts[part]! >= FIRST_RESET),
  };
}

/** Price in yuan of the step before a tier, and its diamonds: eight times as many as the price buys elsewhere. */
export const roadGoods = parts.slice(3).map((_, i) => {
  const payNum = [6, 6, 12, 12, 18, 18, 30][i]!;
  return { goodsId: 261 + i, payNum, diamonds: 80 * payNum };
});

const free = (i: number, part: number): GoodsReward =>
  [
    item(GOLD, 200 + 50 * part),
    item(JEWEL, 10 + 2 * part),
    item(GOLDSEE, 1 + Math.floor(part / 3)),
    item(VIT, 10),
    item(SUNCARD, 1),
    item(GOLD, 300 + 75 * part),
    item(perfectAdCard, 1),
  ][i % 7]!;

const guide = (i: number, part: number): GoodsReward =>
  [
    item(GOLD, 400 + 100 * part),
    item(JEWEL, 20 + 4 * part),
    ownChoice(PlantRareType.ordinary, 2 + Math.floor(part / 3)),
    item(GOLDSEE, 2 + Math.floor(part / 2)),
  ][i % 4]!;

/** `i` counts the steps of the whole road. */
function normal(i: number, part: number, isLast: boolean): Partial<PveScoreRow> {
  const watchReward = write(guide(i, part));
  const goods = isLast ? roadGoods[part - 2] : undefined;
  if (goods)
    return {
      showReward: write(item(JEWEL, goods.diamonds)),
      way1: RoadWay.shop,
      buyShopId: goods.goodsId,
      watchReward,
    };
  const video = i === 1 ? item(GOLD, 500) : i % 4 === 0 ? randomPlant(1, 3 + Math.floor(part / 3)) : null;
  return {
    showReward: write(i === 1 ? item(JEWEL, 30) : free(i, part)),
    way1: RoadWay.free,
    ...(video && { showAdReward: write(video), way2: RoadWay.video }),
    watchReward,
  };
}

/** The road's second step comes early, because a lesson shows how to take its reward. */
const FIRST_STEP = 15;

function stepsOf(part: number): number[] {
  const from = parts[part]!;
  const to = parts[part + 1] ?? END;
  const count = Math.round((to - from) / STEP);
  const steps = Array.from({ length: count }, (_, i) => from + i * STEP);
  return part === 0 ? [0, FIRST_STEP, ...steps.slice(2)] : steps;
}

export const pveScoreConfig: readonly PveScoreRow[] = parts
  .flatMap((from, part) => stepsOf(part).map((levelAward, at, all) => ({ levelAward, part, from, at, all })))
  .map(({ all, at, from, levelAward, part }, i) => {
    const isTier = levelAward === from;
    const row = { id: i + 1, level: i + 1, levelAward, whether: Number(isTier) };
    return isTier
      ? { ...row, scoreReward: part + 1, ...tier(part) }
      : { ...row, ...normal(i, part, at === all.length - 1) };
  });
