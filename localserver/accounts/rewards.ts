import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { newPlant, type PlantRecord } from '#src/player/record/ServerRecord';
import type { GoodsReward } from '#src/tables/server/index';
import { REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';
import { counters } from './holdings';

/** Gives all of them, or refuses the whole request. */
export function grant(account: Account, rewards: readonly GoodsReward[]): void {
  for (const { itemType, itemId, itemNum } of rewards) {
    const counter = itemType === ERewardTypes.props ? counters.get(itemId) : undefined;
    if (counter) account[counter] += itemNum;
    else if (itemType === ERewardTypes.props && itemId === EAwardType.VIT) {
      account.physicalStrengthData.userPhysicalStrength += itemNum;
    } else if (itemType === ERewardTypes.card) addPlant(account, itemId, itemNum);
    else if (itemType === ERewardTypes.skin) account.skinIds = [...new Set([...account.skinIds, String(itemId)])];
    else throw new Refusal(REFUSED, `本地服务器还不能发放奖励${itemType}|${itemId}`);
  }
}

/** The first copy is the plant itself, each further one helps toward its next star. */
function addPlant({ userCardMap }: Account, id: number, copies: number): void {
  const text = userCardMap[id];
  const plant: PlantRecord = text ? JSON.parse(text) : newPlant(id);
  plant.excessCardsNum += text ? copies : copies - 1;
  userCardMap[id] = JSON.stringify(plant);
}
