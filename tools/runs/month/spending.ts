import { worthIn } from '#content/shop/worth';
import { counters } from '#localserver/accounts/holdings';
import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { ProStuck } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import {
  type ChoiceKind,
  choiceItems,
  OptionalCompensationMgr,
} from '#src/features/rewards/choices/OptionalCompensationMgr';
import { buy } from '#src/features/shop/buying/buy';
import { lockOf } from '#src/features/shop/buying/shopPlaces';
import { costOf, Draws, TEN } from '#src/features/shop/draws/Draws';
import { DrawCardPoolType } from '#src/features/shop/draws/pools';
import { rewardOf } from '#src/features/shop/mall/slots';
import { gg } from '#src/framework/gg';
import { lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { getPlantUpStarConfig } from '#src/player/plants/starPrices';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { serverTables } from '#src/tables/server/index';
import { did } from '#src/upper/deeds';
import { plantOf } from './choices';
import type { Holdings } from './Ledger';
import { runes } from './runes';

/** Gold that stays for the next stars when foods are unlocked. */
const RESERVE = 1000;
/** A player with this much gold buys no more of it. */
const RICH = 10_000;

const isOpen = (feature: ProStuck): boolean => gg.gameMgr.checkProUnlock(feature).unLock;

/** Draws ten at a time as long as the player can pay that, then one by one. */
async function draw(): Promise<void> {
  if (!isOpen(ProStuck.MainLottery)) return;
  for (const pool of [DrawCardPoolType.Diamond, DrawCardPoolType.Seed])
    for (const count of [TEN, 1])
      for (;;) {
        const cost = costOf(pool, count);
        if (gg.userMgr.holding(cost.type) < cost.num) break;
        if (!(await Draws.Inst.start({ pool, count, cost })).reply) return;
        // The tree would now show the plants, and so be ready for the next draw.
        Draws.Inst.running = null;
      }
}

/** Buys stars, first the cheapest ones of the team, and then unlocks foods. */
async function upgrade(): Promise<void> {
  const { Inst: plants } = CultivateMgr;
  for (;;) {
    const team = gg.userMgr.getTeamData(1);
    const [next] = Object.keys(plants.userGetPlantData)
      .map(Number)
      .filter((id) => plants.isCanUpgradePlant(id))
      .map((id) => ({ id, cost: getPlantUpStarConfig(id, gg.userMgr.getMyPlant(id)!.level).coin }))
      .sort((a, b) => Number(team.includes(b.id)) - Number(team.includes(a.id)) || a.cost - b.cost);
    if (!next) break;
    const isRaised = await new Promise<boolean>((done) =>
      plants.plantUpgrade(
        next.id,
        () => done(true),
        () => done(false),
      ),
    );
    if (!isRaised) return;
  }
  for (;;) {
    const [food] = serverTables.allConfigData.fightItemConfig
      .filter((row) => row.rank !== 0 && plants.isPropsUnlock(row.itemId) && row.unlock === EAwardType.GOLD)
      .sort((a, b) => a.unlockNum - b.unlockNum);
    if (!food || gg.userMgr.JB < food.unlockNum + RESERVE) return;
    await new Promise<void>((done) => plants.unlockProps(food, done, done));
  }
}

/** Buys what costs less than it is worth. */
async function shop(): Promise<void> {
  const home = await lookUp('shop/getRandomShopInfoV1', {});
  const progress = { trophies: gg.userMgr.getCup(), level: gg.userMgr.getPlayerData().userRating };
  for (const [index, slot] of home?.userRandomShopInfo.entries() ?? []) {
    const currency = slot.payType === 1 ? Ecurrency.JB : Ecurrency.Jewel;
    const award = currency === Ecurrency.JB ? EAwardType.GOLD : EAwardType.JEWEL;
    const isCheap = !slot.payNum || worthIn(award, rewardOf(slot)) > slot.payNum;
    const isLocked = lockOf(serverTables.allConfigData.globalConfig, index, progress);
    if (slot.rewardState || isLocked || !isCheap || gg.userMgr.holding(currency) < slot.payNum) continue;
    await buy({
      price: slot.payNum ? { currency, num: slot.payNum } : 'free',
      take: async () => (await claim('shop/buyRandomShopGoodsV1', { index })) && { rewards: [rewardOf(slot)] },
      bought: () => did('boughtInRandomShop'),
    });
  }
}

/** Spends arena coins on the first goods in the arena's shop that the player can pay. */
async function arenaShop(): Promise<void> {
  const home = isOpen(ProStuck.PVP) ? await lookUp('pvp/pvpShopHomePageV1', {}) : null;
  if (!home) return;
  let { exchangeDailyNumMap: today, exchangeSeasonNumMap: season } = home;
  for (const row of serverTables.allConfigData.pvpExchangeConfig) {
    const { id, rewardInfoBean: reward, spendNum: num } = row;
    if (reward.detailRewardType === EAwardType.GOLD && gg.userMgr.JB >= RICH) continue;
    const isLeft = (): boolean =>
      row.season > 0 ? Number(season[id] ?? 0) < row.season : Number(today[id] ?? 0) < row.dayNum;
    const cardId = plantOf(reward) || undefined;
    while (num > 0 && isLeft() && gg.userMgr.holding(Ecurrency.PVPGold) >= num) {
      let isBought = false;
      await buy({
        price: { currency: Ecurrency.PVPGold, num },
        take: () => claim('pvp/exchangeShopV1', { id, cardId }),
        bought: (reply) => {
          isBought = true;
          ({ exchangeDailyNumMap: today, exchangeSeasonNumMap: season } = reply);
        },
      });
      if (!isBought) return;
    }
  }
}

/** Uses up items with which the player chooses a plant. */
async function choose(): Promise<void> {
  const { Inst: choices } = OptionalCompensationMgr;
  const home = await lookUp('itemSpend/homePageV1', {});
  if (!home) return;
  const { cardConfig } = serverTables.allConfigData;
  for (const [kind, { isOwn, item, quality }] of Object.entries(choiceItems)) {
    const held = Number((home as unknown as Holdings)[counters.get(item)!] ?? 0);
    const plants = plantsOfChoice(cardConfig, { rarity: quality });
    const levelOf = (id: number): number => gg.userMgr.getMyPlant(id)?.level ?? 0;
    const own = plants.filter(({ id }) => levelOf(id) > 0).sort((a, b) => levelOf(b.id) - levelOf(a.id))[0];
    const plant = (!isOwn && plants.find(({ id }) => !levelOf(id))) || own;
    if (held === 0 || !plant) continue;
    const reply = await choices.spend(Number(kind) as ChoiceKind, plant.id, held);
    if (reply) ViewMgr.Inst.getRewardWin(reply.rewardInfoBeans, 'month');
  }
}

export const spending = { draw, upgrade, shop, arenaShop, choose, runes };
