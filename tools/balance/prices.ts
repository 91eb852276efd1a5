/**
 * How many days of plain play each price takes, and how many days ahead a purchase for money brings its buyer:
 * `npx tsx tools/balance/prices.ts`.
 */
import { drawPools, tenFactors } from '#content/shop/draws';
import { giftPackConfig } from '#content/shop/giftPacks';
import { certain, shelves } from '#content/shop/randomShop';
import { shopConfig } from '#content/shop/shop';
import { worthIn } from '#content/shop/worth';
import { EAwardType } from '#src/enums/EAwardType';
import { EShopType } from '#src/enums/states';
import type { GoodsReward } from '#src/tables/server/index';
import { income, plainDay } from '#tools/balance/income';

const { JEWEL } = EAwardType;

const lines: [what: string, price: string, days: number][] = [];
const free = (what: string, currency: number, price: number): void => {
  const { aDay, name } = income[currency]!;
  lines.push([what, `${price} ${name}`, price / aDay]);
};
const paid = (what: string, yuan: number, rewards: readonly GoodsReward[]): void => {
  const worth = rewards.reduce((sum, reward) => sum + worthIn(JEWEL, reward), 0);
  // Passes contain no rewards: they unlock some elsewhere.
  if (yuan > 0 && worth > 0) lines.push([what, `${yuan} 元`, worth / plainDay]);
};

for (const { cost, name } of drawPools) {
  const [currency = 0, price = 0] = cost;
  if (!income[currency]) continue;
  free(name, currency, price);
  free(`${name}十次`, currency, price * 10 * tenFactors[currency === JEWEL ? 0 : 1]!);
}
for (const [place, wares] of [...shelves, [certain.ware]].entries())
  for (const { currency, price, reward } of wares)
    free(`随机商店${place + 2}: ${reward.itemType}/${reward.itemId} ×${reward.itemNum}`, currency, price);
for (const { goodsName, payNum, reward, shopType } of shopConfig)
  if (shopType === EShopType.diamonds) free(goodsName, JEWEL, payNum);
  else paid(goodsName, payNum, reward);
for (const { name, payNum, reward1, reward2, reward3 } of giftPackConfig)
  paid(name, payNum, [...reward1, ...reward2, ...reward3]);

for (const [what, price, days] of lines) console.log(`${days.toFixed(1).padStart(7)} d  ${price.padEnd(10)} ${what}`);
