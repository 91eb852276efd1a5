import { cardConfig, cardSheet, upStarConfig } from '#content/battle/plantSheets';
import { cardCollectionRewardConfig, starRewardConfig } from '#content/collection/collections';
import { skinConfig } from '#content/collection/looks';
import { proficientConfig } from '#content/collection/proficiency';
import { drawPools } from '#content/shop/draws';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DrawCardBoxCount, DrawCardPoolType, isTreePool, summonBoxes, TAKEN } from '#src/features/shop/draws/pools';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import { ARENA_POOL, featuredRarity } from '#src/tables/rows/featured';
import type { CardLevel } from '#src/tables/rows/levels';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { CardCollectionRow } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { drawPlants, payDraw } from '../accounts/draws';
import { spend } from '../accounts/holdings';
import { addPlant, growing, keepPlant, ownPlant, plantsOf } from '../accounts/plants';
import { grantRewards } from '../accounts/rewards';
import { booked } from '../activities/index';
import { noticeOf } from '../socket/notices';
import type { Call } from './Call';
import { impossible, notNow, REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

/** The most boxes that can be opened at once. */
const MOST_BOXES = 1000;

/** The most plants in a row: one on each of the five places, and the parasitic grass on one of these. */
const MOST_IN_ROW = 6;
/** More fights than anybody can win in a day. Victories reported beyond this don't count. */
const MOST_WON = 1000;

/** Plants that new players can claim, each of them once. */
const firstPlants: readonly number[] = [
  ActionPlant.wandou,
  ActionPlant.danangua,
  ActionPlant.grape,
  ActionPlant.mht,
  ActionPlant.juzi,
];

type Taken = Account['cardCollectionRewardMap'];

const takenOf = (map: Taken, setId: number): number[] => JSON.parse(map[setId] ?? '[]');

/** Notes the step, or refuses when it was taken before or can't be taken yet. */
function take(map: Taken, setId: number, step: number, mayTake: boolean): Taken {
  const taken = takenOf(map, setId);
  if (!mayTake || taken.includes(step)) notNow();
  map[setId] = JSON.stringify([...taken, step]);
  return { [setId]: map[setId] };
}

/** One of the guide's sets, and the player's plants of it. */
function find({ account }: Call, setId: number): { set: CardCollectionRow; own: PlantRecord[] } {
  const set = cardCollectionRewardConfig.find(({ id }) => id === setId);
  if (!set) throw new Refusal(REFUSED, '没有该流派');
  return { set, own: plantsOf(account).filter(({ id }) => set.cardId.includes(id)) };
}

export const card: Requests = {
  'card/getCardCollectionRewardV1': (call, { id, boxId }) => {
    const { account } = call;
    const { set, own } = find(call, id);
    const needed = set.nums[boxId] ?? Number.POSITIVE_INFINITY;
    const cardCollectionRewardMap = take(account.cardCollectionRewardMap, id, boxId, own.length >= needed);
    const [item, rewardNum] = set.reward[boxId]!;
    const rewardInfoBeans = [{ rewardType: ERewardTypes.props, detailRewardType: item, rewardNum }];
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans, cardCollectionRewardMap };
  },

  'card/getCardCollectionStarRewardV1': (call, { id, starId }) => {
    const { account } = call;
    const { set, own } = find(call, id);
    const stars = own.reduce((sum, { level }) => sum + level - 1, 0);
    const step = starRewardConfig.find((row) => row.id === starId);
    const hasPlants = takenOf(account.cardCollectionRewardMap, id).length === set.nums.length;
    const next = set.starReward[takenOf(account.cardCollectionStarRewardMap, id).length];
    const mayTake = !!step && hasPlants && next === starId && stars >= step.star;
    const cardCollectionStarRewardMap = take(account.cardCollectionStarRewardMap, id, starId, mayTake);
    const rewardInfoBeans = step!.rewardInfoBeanList;
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans, cardCollectionStarRewardMap };
  },

  'card/getNewPersonRewardV1': ({ account }, { cardId }) => {
    const taken = account.secrets.firstPlants;
    if (!firstPlants.includes(cardId) || taken.includes(cardId)) notNow();
    taken.push(cardId);
    addPlant(account, cardId, 1);
    return {};
  },

  'card/cardUpgradeV1': ({ account }, { cardId }) => {
    const plant = ownPlant(account, cardId);
    const way = cardSheet.find((row) => row.cardID === cardId)?.ascendLv;
    const prices = upStarConfig.find(({ id }) => id === way);
    const level = plant.level as CardLevel;
    const [coin, copies] = [prices?.[`lvUpCoin${level}`] ?? -1, prices?.[`lvUpCard${level}`] ?? -1];
    if (coin < 0 || copies < 0) throw new Refusal(REFUSED, '已满级');
    if (copies > plant.excessCardsNum) throw new Refusal(REFUSED, '精灵数量不足');
    spend(account, EAwardType.GOLD, coin);
    plant.excessCardsNum -= copies;
    plant.level++;
    keepPlant(account, plant);
    booked(account, 'plantUpgraded', cardId);
    const looks = skinConfig.filter((skin) => skin.cardId === cardId && skin.lockStar === plant.level - 1);
    account.skinIds = [...new Set([...account.skinIds, ...looks.map(({ id }) => String(id))])];
    return { cardInfo: plant };
  },

  'card/addCardProficientV1': ({ account }, { cardIds }) => {
    if (cardIds.length > MOST_IN_ROW) impossible();
    const points = account.cardProficientMap;
    if (++account.secrets.wonToday > MOST_WON) return { cardProficientMap: points };
    for (const id of new Set(cardIds)) points[ownPlant(account, id).id] = Number(points[id] ?? 0) + 1;
    return { cardProficientMap: points };
  },

  'card/getCardProficientRewardV1': ({ account }, { cardId, id }) => {
    const index = proficientConfig.findIndex((step) => step.id === id);
    const needed = proficientConfig.slice(0, index + 1).reduce((sum, step) => sum + step.proficientNum, 0);
    const taken: number[] = JSON.parse(String(account.cardProficientRewardStateMap[cardId] ?? '[]'));
    const points = Number(account.cardProficientMap[cardId] ?? 0);
    if (index < 0 || taken.includes(id) || points < needed) notNow();
    const cardProficientRewardStateMap = { [cardId]: JSON.stringify([...taken, id]) };
    Object.assign(account.cardProficientRewardStateMap, cardProficientRewardStateMap);
    const { rewardInfoBeans } = proficientConfig[index]!;
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans, cardProficientRewardStateMap };
  },

  'card/drawCardV1': ({ account, store }, { cardPoolId, drawCardNum }) => {
    const pool = drawPools.find(({ id }) => id === cardPoolId);
    const isTree = isTreePool(cardPoolId);
    const mayDraw = isTree ? [1, 10].includes(drawCardNum) : drawCardNum > 0 && drawCardNum <= MOST_BOXES;
    if (!pool || !mayDraw || !Number.isInteger(drawCardNum)) impossible();
    payDraw(account, pool, drawCardNum);
    const drawCardResult = drawPlants(account, pool, drawCardNum);
    if (!isTree) return { drawCardResult };
    booked(account, 'plantsDrawn', drawCardNum, cardPoolId === DrawCardPoolType.Seed);
    for (const { rewardDetailType } of drawCardResult) {
      const plant = cardConfig.find(({ id }) => id === rewardDetailType);
      if (plant?.quality === PlantRareType.superRare)
        store.tellAll(noticeOf('superRareDrawn', account.nick, plant.name));
    }
    const { chooseGiftProgressMap, userDrawCardMap } = account;
    for (const counts of [chooseGiftProgressMap, userDrawCardMap])
      counts[cardPoolId] = String(Number(counts[cardPoolId] ?? 0) + drawCardNum);
    const { drawCardFloorsDataMap, dChooseGiftRewardStateMap, gChooseGiftRewardStateMap } = account;
    return {
      drawCardResult,
      drawCardFloorsDataMap,
      dChooseGiftRewardStateMap,
      gChooseGiftRewardStateMap,
      chooseGiftProgressMap,
    };
  },

  'card/getChooseGiftRewardV1': ({ account }, { id, cardPoolId, cardId }) => {
    const box =
      Object.values(summonBoxes).find(({ pool, position }) => pool === cardPoolId && position === id) ?? impossible();
    const { chooseGiftProgressMap: points } = account;
    const name = cardPoolId === DrawCardPoolType.Seed ? 'gChooseGiftRewardStateMap' : 'dChooseGiftRewardStateMap';
    if (account[name][id] === TAKEN || Number(points[cardPoolId] ?? 0) < DrawCardBoxCount[id]!) notNow();
    if (!plantsOfChoice(cardConfig, box).some((plant) => plant.id === cardId)) impossible();
    ownPlant(account, cardId);
    addPlant(account, cardId, box.copies);
    account[name][id] = TAKEN;
    // After the last box, all boxes can be earned again.
    if (Object.keys(DrawCardBoxCount).every((position) => account[name][position] === TAKEN)) {
      account[name] = {};
      points[cardPoolId] = String(Number(points[cardPoolId]) - Math.max(...Object.values(DrawCardBoxCount)));
    }
    return { chooseGiftRewardStateMap: account[name], chooseGiftProgressMap: points };
  },

  'card/syncUpCardIdV1': ({ account }, { cardPoolId, cardId }) => {
    const { drawCardUpCardIdMap, drawCardUpDailySyncNumMap } = account;
    const isPool = isTreePool(cardPoolId) || cardPoolId === ARENA_POOL;
    const plants = plantsOfChoice(cardConfig, { rarity: featuredRarity(cardPoolId) });
    if (!isPool || !plants.some(({ id }) => id === cardId)) impossible();
    if (Number(drawCardUpDailySyncNumMap[cardPoolId] ?? 0) > 0) throw new Refusal(REFUSED, '每天只能选择一次');
    if (!growing(account, plants).some(({ id }) => id === cardId))
      throw new Refusal(REFUSED, '该精灵碎片已够升到满级，不再出现');
    drawCardUpCardIdMap[cardPoolId] = String(ownPlant(account, cardId).id);
    drawCardUpDailySyncNumMap[cardPoolId] = '1';
    return { drawCardUpCardIdMap, drawCardUpDailySyncNumMap };
  },
};
