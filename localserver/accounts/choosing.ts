import { cardConfig } from '#content/battle/plantSheets';
import { runeConfig } from '#content/battle/runes';
import { serverTables } from '#content/serverTables';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import { REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';
import { owns } from './plants';

/**
 * Puts the chosen plant in place of a reward that leaves the choice to the player; refuses a plant that can't be
 * chosen.
 */
export function choosePlant(account: Account, reward: ServerReward, plantId = 0): ServerReward {
  const choice = readChoice(reward.rewardType, reward.detailRewardType, serverTables.optionalConfig);
  if (!choice) return reward;
  const isRight = plantsOfChoice(cardConfig, choice).some(({ id }) => id === plantId);
  if (!isRight || (choice.isOwnOnly && !owns(account, plantId))) throw new Refusal(REFUSED, '请选择精灵');
  return { ...reward, rewardType: ERewardTypes.card, detailRewardType: plantId };
}

/** Like `choosePlant`, for a reward that lets the player choose a rune of some quality, or of any. */
export function chooseRune(reward: ServerReward, runeId = 0): ServerReward {
  const { detailRewardType: wanted, rewardType } = reward;
  if (rewardType !== ERewardTypes.runeChoose) return reward;
  const isRight = runeConfig.some(({ id, quality }) => id === runeId && (wanted === 0 || quality === wanted));
  if (!isRight) throw new Refusal(REFUSED, '请选择符文');
  return { ...reward, rewardType: ERewardTypes.rune, detailRewardType: runeId };
}
