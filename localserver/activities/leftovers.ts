import { runeConfig } from '#content/battle/runes';
import { type Letter, letter } from '#content/rewards/mails';
import { item } from '#content/rewards/rewards';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { readChoice } from '#src/tables/rows/plantChoice';
import type { GoodsReward } from '#src/tables/server/index';
import { oneOf } from '../luck';

export const GOLD_FOR_CRYSTAL = 50;
const DIAMONDS_A_YUAN = 10;

const { normalHaveCardOptional, rareHaveCardOptional, superRareHaveCard } = EAwardType;
const { normalAllCardOptional, rareAllCard, superRareAllCard } = EAwardType;
const ownPlants = [normalHaveCardOptional, rareHaveCardOptional, superRareHaveCard];
const allPlants = [normalAllCardOptional, rareAllCard, superRareAllCard];

/** Items with which the player chooses a plant later. */
export const selfSelects: readonly number[] = [...ownPlants, ...allPlants];

/**
 * Replaces a reward that needs a choice, as mails offer none: a plant becomes an item to choose it later; a rune, or a
 * plant of an event, is drawn now.
 */
export function closed(reward: GoodsReward): GoodsReward {
  const { itemId, itemType } = reward;
  const isCrystal = itemType === ERewardTypes.props && itemId === EAwardType.ancientCrystal;
  // Crystals become gold: there is nothing left to spend them on.
  if (isCrystal) return { ...reward, itemId: EAwardType.GOLD, itemNum: reward.itemNum * GOLD_FOR_CRYSTAL };
  const choice = readChoice(itemType, itemId);
  if (choice?.plants) {
    return { ...reward, itemType: ERewardTypes.card, itemId: oneOf(choice.plants) };
  }
  if (choice) {
    const item = (choice.isOwnOnly ? ownPlants : allPlants)[choice.rarity - 1]!;
    return { ...reward, itemType: ERewardTypes.props, itemId: item };
  }
  if (itemType !== ERewardTypes.runeChoose) return reward;
  const runes = runeConfig.filter(({ quality }) => itemId === 0 || quality === itemId);
  return { ...reward, itemType: ERewardTypes.rune, itemId: oneOf(runes).id };
}

/** What a player has earned in something that is over, and not taken. */
export const leftoverMail = (name: string, end: number, rewards: readonly GoodsReward[]): Letter =>
  letter(
    `${name}奖励补发`,
    `${name}已经结束，这些奖励你还没有领取。\\n我们替你收好了，记得带走哦！`,
    end,
    summed(rewards.map(closed).map(toServerReward)),
  );

/** For goods that were paid for only after their season or round had ended: the rewards that they would have opened. */
export const missedMail = (name: string, now: number, rewards: readonly GoodsReward[]): Letter =>
  letter(
    '过期付款补发',
    `付款到账时，${name}已经过期。\\n它本该带给你的奖励，我们都装进了这封信！`,
    now,
    summed(rewards.map(closed).map(toServerReward)),
  );

/** For goods that the player has already, as many diamonds as the money buys. */
export const doubleMail = (name: string, now: number, yuan: number): Letter =>
  letter('重复付款补发', `你已经拥有${name}，这次付款换成了钻石。\\n请收好哦！`, now, [
    toServerReward(item(EAwardType.JEWEL, yuan * DIAMONDS_A_YUAN)),
  ]);
