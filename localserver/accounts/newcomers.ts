import { newcomerStages, newcomerTasks } from '#content/rewards/newcomers';
import type { ServerReward } from '#src/framework/data/rewards';
import type { Account } from './Account';
import { choosePlant } from './choosing';
import { owns } from './plants';

/**
 * What a newcomer claims: the reward for a task with kind 0, a plant of a stage with kind 1, the reward for a whole
 * stage with kind 2.
 */
export interface NewcomerClaim {
  id: number;
  kind: number;
  /** The plant that the player has chosen. */
  plant?: number;
}

/**
 * Notes the reward as taken; null if the player can't have it. Only the client knows whether a task was done, but each
 * is paid once, and the reward for a stage requires its plants.
 */
export function newcomerReward(
  account: Account,
  { id, kind, plant = 0 }: NewcomerClaim,
): readonly ServerReward[] | null {
  const choose = (reward: ServerReward): ServerReward => choosePlant(account, reward, plant);
  if (kind === 0) {
    const task = newcomerTasks.find((row) => row.id === id);
    if (!task || account.newPlayerTaskBaseRewardMap[id]) return null;
    const rewards = task.taskRewardList.map(choose);
    account.newPlayerTaskBaseRewardMap[id] = 1;
    return rewards;
  }
  const stage = newcomerStages.find((row) => row.id === id);
  if (!stage) return null;
  if (kind === 1) {
    const reward = stage.videoRewardList.find(({ detailRewardType }) => detailRewardType === plant);
    if (!reward || owns(account, plant)) return null;
    const taken: number[] = JSON.parse(account.newPlayerTaskVideoRewardMap[id] ?? '[]');
    account.newPlayerTaskVideoRewardMap[id] = JSON.stringify([...taken, plant]);
    return [reward];
  }
  const isWhole = stage.strategy.split('|').every((unitId) => owns(account, Number(unitId)));
  if (kind !== 2 || !isWhole || account.newPlayerTaskFinallyRewardMap[id]) return null;
  const rewards = stage.finallyRewardList.map(choose);
  account.newPlayerTaskFinallyRewardMap[id] = 1;
  return rewards;
}
