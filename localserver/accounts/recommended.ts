import { cardSheet, upStarConfig } from '#content/battle/plantSheets';
import { serverTables } from '#content/serverTables';
import { triggerPackConfig } from '#content/shop/offers';
import { EShopChannelTable } from '#src/features/shop/buying/EShopChannel';
import { contentsOf, findGoods } from '#src/features/shop/buying/findGoods';
import { DAY } from '#src/framework/data/TimeUtils';
import type { RecommendedPack } from '#src/network/messages/requests/shop';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import type { CardLevel } from '#src/tables/rows/levels';
import type { Call } from '../requests/Call';
import type { Account } from './Account';
import { plantsOf } from './plants';

/** This many plants are recommended at once, each for a day, and none again within a week. */
const PLACES = 3;
const PAUSE = 7 * DAY;

/** A plant whose next star lacks copies, and the pack that brings them. */
export interface Recommendation {
  plant: number;
  pack: number;
  since: number;
  isBought: boolean;
}

/** How many copies the plant's next star still lacks; 0 if it lacks none, or if there is no further star. */
function copiesMissing({ excessCardsNum, id, level }: PlantRecord): number {
  const way = cardSheet.find(({ cardID }) => cardID === id)?.ascendLv;
  const needed = upStarConfig.find((row) => row.id === way)?.[`lvUpCard${level as CardLevel}`] ?? 0;
  return Math.max(0, needed - excessCardsNum);
}

/** The smallest pack that suffices for the next star, or else the largest; undefined if none is needed or sold. */
function packFor(plant: PlantRecord): number | undefined {
  const missing = copiesMissing(plant);
  if (missing === 0) return undefined;
  const packs = triggerPackConfig
    .filter(({ id }) => contentsOf(findGoods(serverTables, id, EShopChannelTable.RecommonPlantGift)!, plant.id))
    .sort((a, b) => a.rewardCardNum - b.rewardCardNum);
  return (packs.find(({ rewardCardNum }) => rewardCardNum >= missing) ?? packs.at(-1))?.id;
}

const isToday = ({ since }: Recommendation, now: number): boolean => now - since < DAY;

/** Recommends plants for free places. What was bought keeps its place, or the next one would be offered at once. */
export function recommendPlants({ account, now }: Call): void {
  // If the clock was put back, entries with a later time would stay for longer than a day.
  const recent = account.secrets.recommended.filter(({ since }) => since <= now && now - since < PAUSE);
  const playedWith = ({ id }: PlantRecord): number => Number(account.cardProficientMap[id] ?? 0);
  const fresh = plantsOf(account)
    .filter(({ id }) => recent.every(({ plant }) => plant !== id))
    // The plants that the player has raised and played most come first.
    .sort((a, b) => b.level - a.level || playedWith(b) - playedWith(a))
    .flatMap((plant) => {
      const pack = packFor(plant);
      return pack ? [{ plant: plant.id, pack, since: now, isBought: false }] : [];
    });
  const free = PLACES - recent.filter((each) => isToday(each, now)).length;
  account.secrets.recommended = [...recent, ...fresh.slice(0, free)];
}

const open = ({ account, now }: Call): Recommendation[] =>
  account.secrets.recommended.filter((each) => isToday(each, now) && !each.isBought);

export const recommendedPacks = (call: Call): RecommendedPack[] =>
  open(call).map(({ pack, plant, since }) => ({ cardId: plant, triggerPackId: pack, expireTime: since + DAY }));

export const isRecommended = (call: Call, pack: number, plant: number): boolean =>
  open(call).some((each) => each.pack === pack && each.plant === plant);

export function closeRecommendation({ secrets }: Account, plant: number | undefined): void {
  const sold = secrets.recommended.findLast((each) => each.plant === plant);
  if (sold) sold.isBought = true;
}
