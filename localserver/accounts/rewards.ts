import { badgeNeeds } from '#content/modes/tower/pass';
import { expConfig } from '#content/rewards/exp';
import { boxKinds } from '#content/shop/draws';
import { bookNeeds } from '#content/shop/meleeBook';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import { raised } from '#src/player/record/experience';
import type { GoodsReward } from '#src/tables/server/index';
import { addCrystals, addLuckyBags, addScore } from '../activities/currencies';
import { booked } from '../activities/index';
import { REFUSED, Refusal } from '../requests/Refusal';
import { addPoints } from '../standings/points';
import type { Account } from './Account';
import { counters } from './holdings';
import { addPlant } from './plants';
import { addRune } from './runes';

/** Returns a reward: `rewardNum` of the item. */
export const item = (id: EAwardType, rewardNum: number): ServerReward => ({
  rewardType: ERewardTypes.props,
  detailRewardType: id,
  rewardNum,
});

/** Returns a reward: so many copies of a plant. */
export const copies = (plant: number, rewardNum = 1): ServerReward => ({
  rewardType: ERewardTypes.card,
  detailRewardType: plant,
  rewardNum,
});

const unknown = (type: number, id: number): Refusal => new Refusal(REFUSED, `本地服务器还不能发放奖励${type}|${id}`);

function giveItem(account: Account, id: number, count: number): void {
  const { physicalStrengthData, secrets, userExpInfo } = account;
  const { boxes, passes } = secrets;
  const counter = counters.get(id);
  if (counter) {
    account[counter] += count;
    if (id === EAwardType.GOLD) booked(account, 'goldGained', count);
    return;
  }
  if (boxKinds.includes(id)) {
    boxes[id] = (boxes[id] ?? 0) + count;
    return;
  }
  switch (id) {
    case EAwardType.VIT:
      physicalStrengthData.userPhysicalStrength += count;
      break;
    case EAwardType.PLAYEXP:
      account.userExpInfo = raised({ ...userExpInfo, userExp: userExpInfo.userExp + count }, expConfig);
      break;
    case EAwardType.PVPLEVEL:
      passes.rooms!.level += count;
      break;
    case EAwardType.PASSEXP:
      addPoints(passes.adventure!, bookNeeds, count);
      break;
    case EAwardType.MotaExp:
      addPoints(passes.tower!, badgeNeeds, count);
      break;
    case EAwardType.ancientCrystal:
      addCrystals(account, count);
      break;
    case EAwardType.LimitScore:
      addScore(account, count);
      break;
    case EAwardType.newYear:
      addLuckyBags(account, count);
      break;
    default:
      throw unknown(ERewardTypes.props, id);
  }
}

/** Adds something that can be owned only once. */
const withOne = <T>(owned: readonly T[], one: T): T[] => [...new Set([...owned, one])];

function give(account: Account, type: number, id: number, count: number): void {
  switch (type) {
    case ERewardTypes.props:
      giveItem(account, id, count);
      break;
    case ERewardTypes.card:
      addPlant(account, id, count);
      break;
    case ERewardTypes.rune:
      for (let i = 0; i < count; i++) addRune(account, id);
      break;
    case ERewardTypes.skin:
      account.skinIds = withOne(account.skinIds, String(id));
      break;
    case ERewardTypes.headBox:
      account.headBoxes = withOne(account.headBoxes, String(id));
      break;
    case ERewardTypes.mapSkin:
      account.userMapSkin = withOne(account.userMapSkin.map(Number), id);
      break;
    case ERewardTypes.talent:
      account.pvpTalentIds = withOne(account.pvpTalentIds, String(id));
      break;
    case ERewardTypes.emote:
      account.emojiSet = withOne(account.emojiSet, String(id));
      break;
    case ERewardTypes.battleProps:
      account.fightItemIds = withOne(account.fightItemIds, id);
      break;
    default:
      throw unknown(type, id);
  }
}

/** Gives the player all of the rewards, or refuses the whole request. */
export function grant(account: Account, rewards: readonly GoodsReward[]): void {
  for (const { itemId, itemNum, itemType } of rewards) give(account, itemType, itemId, itemNum);
}

/** Like `grant`, for rewards in the form that most replies use. */
export function grantRewards(account: Account, rewards: readonly ServerReward[]): void {
  grant(account, rewards.map(toGoods));
}
