import { cardConfig } from '#content/battle/plantSheets';
import { EAwardType } from '#src/enums/EAwardType';
import { PlantRareType } from '#src/tables/rows/rarities';
import { spend } from '../accounts/holdings';
import { owns } from '../accounts/plants';
import { copies, grantRewards } from '../accounts/rewards';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';
import { countVideo } from './video';

const { ordinary, rare, superRare } = PlantRareType;

/** Items with which players choose a plant: its rarity, and whether they must own it. */
const choices = new Map<number, { quality: PlantRareType; isOwn?: boolean }>([
  [EAwardType.normalHaveCardOptional, { quality: ordinary, isOwn: true }],
  [EAwardType.normalAllCardOptional, { quality: ordinary }],
  [EAwardType.rareHaveCardOptional, { quality: rare, isOwn: true }],
  [EAwardType.rareAllCard, { quality: rare }],
  [EAwardType.superRareHaveCard, { quality: superRare, isOwn: true }],
  [EAwardType.superRareAllCard, { quality: superRare }],
]);

export const itemSpend: Requests = {
  'itemSpend/spendGoldCoinV1': ({ account }, { spendNum }) => {
    spend(account, EAwardType.GOLD, spendNum);
    return {};
  },

  'itemSpend/spendItemV1': ({ account }, { itemId, spendNum }) => {
    spend(account, itemId, spendNum);
    if (itemId === EAwardType.ADFREE && spendNum > 0) countVideo(account);
    return {};
  },

  'itemSpend/homePageV1': reads(({ account }) => ({
    selfSelectExistedNormalItemNum: account.selfSelectExistedNormalItemNum,
    selfSelectAllNormalItemNum: account.selfSelectAllNormalItemNum,
    selfSelectExistedRareItemNum: account.selfSelectExistedRareItemNum,
    selfSelectAllRareItemNum: account.selfSelectAllRareItemNum,
    selfSelectExistedSuperRareItemNum: account.selfSelectExistedSuperRareItemNum,
    selfSelectAllSuperRareItemNum: account.selfSelectAllSuperRareItemNum,
  })),

  'itemSpend/spendSelfSelectedItemV1': ({ account }, { itemId, selectCardId, spendNum }) => {
    const choice = choices.get(itemId) ?? notNow();
    const plant = cardConfig.find(({ id }) => id === selectCardId);
    const isOffered = !!plant?.choose && plant.quality === choice.quality;
    if (!isOffered || spendNum < 1 || (choice.isOwn && !owns(account, selectCardId))) notNow();
    spend(account, itemId, spendNum);
    const rewardInfoBeans = [copies(selectCardId, spendNum)];
    grantRewards(account, rewardInfoBeans);
    return { rewardInfoBeans };
  },
};
