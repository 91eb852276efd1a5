import { randomInt } from 'node:crypto';
import { cardConfig } from '#content/battle/plantSheets';
import { type DrawPool, drawPools, featuredWeight, tenFactors } from '#content/shop/draws';
import { EAwardType } from '#src/enums/EAwardType';
import { type DrawReward, DrawRewardType } from '#src/framework/data/rewards';
import { CANT_PAY_DRAW, type DrawFloors } from '#src/network/messages/requests/card';
import { type PlantChoice, plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { Refusal } from '../requests/Refusal';
import type { Account } from './Account';
import { counters, spend } from './holdings';
import { addPlant, growing } from './plants';

const TEN = 10;

const tickets: Readonly<Record<number, EAwardType>> = {
  1: EAwardType.DiamondOneDrawTicket,
  [TEN]: EAwardType.DiamondTenDrawTicket,
};

/**
 * Sets the discounts for ten draws, and how many draws are left until a rare plant is certain, also for players who
 * haven't drawn yet.
 */
export function offerDraws(account: Account): void {
  account.drawCardDiscount = [...tenFactors];
  for (const { id, certain } of drawPools)
    if (certain) account.drawCardFloorsDataMap[id] ??= floorsOf(certain.rare, certain.superRare);
}

const floorsOf = (rareFloorsRemainderNum: number, superFloorsRemainderNum: number): DrawFloors => ({
  rareFloorsRemainderNum,
  superFloorsRemainderNum,
});

/** Takes the price: a ticket if the player has one, else the whole sum. A draw from a box uses up the box. */
export function payDraw(account: Account, { id, cost: [item, each] }: DrawPool, count: number): void {
  const { boxes } = account.secrets;
  const ticket = item === EAwardType.JEWEL && counters.get(tickets[count] ?? 0);
  const counter = counters.get(item);
  const price = each * count * (count === TEN ? (account.drawCardDiscount[id - 1] ?? 1) : 1);
  if (ticket && account[ticket] > 0) account[ticket]--;
  else if (counter && account[counter] >= price) spend(account, item, price);
  else if (!counter && (boxes[item] ?? 0) >= count) boxes[item]! -= count;
  else throw new Refusal(CANT_PAY_DRAW, '数量不足');
}

/** Draws so many plants and gives them to the player. */
export function drawPlants(account: Account, pool: DrawPool, count: number): DrawReward[] {
  const featured = Number(account.drawCardUpCardIdMap[pool.id] ?? 0);
  return Array.from({ length: count }, () => {
    const id = drawPlant(account, { rarity: rarityOf(account, pool), school: pool.school }, featured);
    addPlant(account, id, 1);
    return { rewardType: DrawRewardType.plant, rewardDetailType: id, rewardNum: 1 };
  });
}

function rarityOf({ drawCardFloorsDataMap: floors }: Account, { id, odds, certain }: DrawPool): PlantRareType {
  const { ordinary, rare, superRare } = PlantRareType;
  const luck = randomInt(10_000) / 100;
  const drawn = luck < odds[2] ? superRare : luck < odds[2] + odds[1] ? rare : ordinary;
  if (!certain) return drawn;
  const { rareFloorsRemainderNum: toRare, superFloorsRemainderNum: toSuper } =
    floors[id] ?? floorsOf(certain.rare, certain.superRare);
  const rarity = toSuper <= 1 ? superRare : toRare <= 1 ? Math.max(drawn, rare) : drawn;
  floors[id] = floorsOf(
    rarity >= rare ? certain.rare : toRare - 1,
    rarity === superRare ? certain.superRare : toSuper - 1,
  );
  return rarity;
}

/** Draws a plant that more copies still help. All are equally likely, except that the featured one is likelier. */
export function drawPlant(account: Account, choice: PlantChoice, featured = 0): number {
  const plants = growing(account, plantsOfChoice(cardConfig, choice)).map(({ id }) => id);
  const more = plants.includes(featured) ? featuredWeight - 1 : 0;
  const place = randomInt(plants.length + more);
  return plants[place] ?? featured;
}

/** Draws the plant of a box that is opened when it is sold; null for every other item. */
export function plantInBox(account: Account, id: number, featured = 0): number | null {
  const pool = drawPools.find((each) => each.id === id);
  if (!pool?.odds.includes(100)) return null;
  return drawPlant(account, { rarity: pool.odds.indexOf(100) + 1, school: pool.school }, featured);
}
