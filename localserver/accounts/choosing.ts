import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import type { Call } from '../requests/Call';
import { REFUSED, Refusal } from '../requests/Refusal';
import { levelOf } from './plants';

/** The reward with the player's plant in place of what is left to him; refused when that one can't be chosen. */
export function choosePlant({ account, tables }: Call, reward: ServerReward, plantId = 0): ServerReward {
  const choice = readChoice(reward.rewardType, reward.detailRewardType);
  if (!choice) return reward;
  const isRight = plantsOfChoice(tables.cardConfig, choice).some(({ id }) => id === plantId);
  if (!isRight || (choice.isOwnOnly && levelOf(account, plantId) === 0)) throw new Refusal(REFUSED, '请选择精灵');
  return { ...reward, rewardType: ERewardTypes.card, detailRewardType: plantId };
}
