import { badgeNeeds } from '#content/modes/tower/pass';
import { expConfig } from '#content/rewards/exp';
import { boxKinds } from '#content/shop/draws';
import { bookNeeds } from '#content/shop/meleeBook';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import { raised } from '#src/player/record/experience';
import type { GoodsReward } from '#src/tables/server/index';
import { addCrystals, addLuckyBags } from '../activities/crystals';
import { booked } from '../activities/index';
import { selfSelects } from '../activities/leftovers';
import { addScore } from '../activities/score';
import { REFUSED, Refusal } from '../requests/Refusal';
import { addPoints } from '../standings/points';
import type { Account } from './Account';
import { counters } from './holdings';
import { addPlant } from './plants';
import { addRune } from './runes';

/** So many of an item. */
export const item = (id: EAwardType, rewardNum: number): ServerReward => ({
  rewardType: ERewardTypes.props,
  detailRewardType: id,
  rewardNum,
});

/** Gives all of them, or refuses the whole request. */
export function grant(account: Account, rewards: readonly GoodsReward[]): void {
  for (const { itemType, itemId, itemNum } of rewards) {
    const counter = itemType === ERewardTypes.props ? counters.get(itemId) : undefined;
    if (counter) {
      account[counter] += itemNum;
      if (itemId === EAwardType.GOLD) booked(account, 'goldGained', itemNum);
    } else if (itemType === ERewardTypes.props && itemId === EAwardType.VIT) {
      account.physicalStrengthData.userPhysicalStrength += itemNum;
    } else if (itemType === ERewardTypes.props && itemId === EAwardType.PLAYEXP) {
      const { userExpInfo } = account;
      account.userExpInfo = raised({ ...userExpInfo, userExp: userExpInfo.userExp + itemNum }, expConfig);
    } else if (itemType === ERewardTypes.props && (boxKinds.includes(itemId) || selfSelects.includes(itemId))) {
      const { boxes } = account.secrets;
      boxes[itemId] = (boxes[itemId] ?? 0) + itemNum;
    } else if (itemType === ERewardTypes.card) addPlant(account, itemId, itemNum);
    else if (itemType === ERewardTypes.rune) for (let i = 0; i < itemNum; i++) addRune(account, itemId);
    else if (itemType === ERewardTypes.skin) account.skinIds = [...new Set([...account.skinIds, String(itemId)])];
    else if (itemType === ERewardTypes.headBox)
      account.headBoxes = [...new Set([...account.headBoxes, String(itemId)])];
    else if (itemType === ERewardTypes.mapSkin)
      account.userMapSkin = [...new Set([...account.userMapSkin.map(Number), itemId])];
    else if (itemType === ERewardTypes.talent)
      account.pvpTalentIds = [...new Set([...account.pvpTalentIds, String(itemId)])];
    else if (itemType === ERewardTypes.emote) account.emojiSet = [...new Set([...account.emojiSet, String(itemId)])];
    else if (itemType === ERewardTypes.props && itemId === EAwardType.PVPLEVEL)
      account.secrets.passes.rooms!.level += itemNum;
    else if (itemType === ERewardTypes.props && itemId === EAwardType.PASSEXP)
      addPoints(account.secrets.passes.adventure!, bookNeeds, itemNum);
    else if (itemType === ERewardTypes.props && itemId === EAwardType.MotaExp)
      addPoints(account.secrets.passes.tower!, badgeNeeds, itemNum);
    else if (itemType === ERewardTypes.props && itemId === EAwardType.ancientCrystal) addCrystals(account, itemNum);
    else if (itemType === ERewardTypes.props && itemId === EAwardType.LimitScore) addScore(account, itemNum);
    else if (itemType === ERewardTypes.props && itemId === EAwardType.newYear) addLuckyBags(account, itemNum);
    else if (itemType === ERewardTypes.battleProps)
      account.fightItemIds = [...new Set([...account.fightItemIds, itemId])];
    else throw new Refusal(REFUSED, `本地服务器还不能发放奖励${itemType}|${itemId}`);
  }
}

/** As most requests tell them. */
export function grantRewards(account: Account, rewards: readonly ServerReward[]): void {
  grant(account, rewards.map(toGoods));
}
