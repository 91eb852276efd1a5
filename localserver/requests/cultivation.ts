import { cardSheet } from '#content/battle/plantSheets';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { CardLevel } from '#src/tables/rows/levels';
import { spend } from '../accounts/holdings';
import { addPlant, keepPlant, ownPlant } from '../accounts/plants';
import { grantRewards } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

/** Each comes once to players who have just begun. */
const firstPlants: readonly number[] = [
  ActionPlant.wandou,
  ActionPlant.danangua,
  ActionPlant.grape,
  ActionPlant.mht,
  ActionPlant.juzi,
];

export const cultivation: Requests = {
  'card/getNewPersonRewardV1': ({ account }, { cardId }) => {
    const taken = account.secrets.firstPlants;
    if (!firstPlants.includes(cardId) || taken.includes(cardId)) throw new Refusal(REFUSED, '暂时不能领取');
    taken.push(cardId);
    addPlant(account, cardId, 1);
    return {};
  },

  'card/cardUpgradeV1': ({ account, tables }, { cardId }) => {
    const plant = ownPlant(account, cardId);
    const way = cardSheet.find((row) => row.cardID === cardId)?.ascendLv;
    const prices = tables.upStarConfig.find(({ id }) => id === way);
    const level = plant.level as CardLevel;
    const [coin, copies] = [prices?.[`lvUpCoin${level}`] ?? -1, prices?.[`lvUpCard${level}`] ?? -1];
    if (coin < 0 || copies < 0) throw new Refusal(REFUSED, '已满级');
    if (copies > plant.excessCardsNum) throw new Refusal(REFUSED, '精灵数量不足');
    spend(account, EAwardType.GOLD, coin);
    plant.excessCardsNum -= copies;
    plant.level++;
    keepPlant(account, plant);
    const looks = tables.skinConfig.filter((skin) => skin.cardId === cardId && skin.lockStar === plant.level - 1);
    account.skinIds = [...new Set([...account.skinIds, ...looks.map(({ id }) => String(id))])];
    return { cardInfo: plant };
  },

  'card/addCardProficientV1': ({ account }, { cardIds }) => {
    const points = account.cardProficientMap;
    for (const id of new Set(cardIds)) points[ownPlant(account, id).id] = Number(points[id] ?? 0) + 1;
    return { cardProficientMap: points };
  },

  'card/getCardProficientRewardV1': ({ account, tables }, { cardId, id }) => {
    const steps = tables.proficientConfig;
    const index = steps.findIndex((step) => step.id === id);
    const needed = steps.slice(0, index + 1).reduce((sum, step) => sum + step.proficientNum, 0);
    const taken: number[] = JSON.parse(String(account.cardProficientRewardStateMap[cardId] ?? '[]'));
    const points = Number(account.cardProficientMap[cardId] ?? 0);
    if (index < 0 || taken.includes(id) || points < needed) throw new Refusal(REFUSED, '暂时不能领取');
    const cardProficientRewardStateMap = { [cardId]: JSON.stringify([...taken, id]) };
    Object.assign(account.cardProficientRewardStateMap, cardProficientRewardStateMap);
    const { rewardInfoBeans } = steps[index]!;
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans, cardProficientRewardStateMap };
  },

  'shop/buyFightItemV1': ({ account, tables }, { fightItemId }) => {
    const row = tables.fightItemConfig.find(({ itemId }) => itemId === fightItemId);
    if (!row || row.unlock <= 0 || account.fightItemIds.includes(fightItemId)) throw new Refusal(ResCode.PARAM_ERROR);
    spend(account, row.unlock, row.unlockNum);
    account.fightItemIds.push(fightItemId);
    return {};
  },
};
