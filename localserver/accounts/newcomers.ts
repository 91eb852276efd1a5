import type { ServerReward } from '#src/framework/data/rewards';
import type { ServerTables } from '#src/tables/server/index';
import type { Account } from './Account';
import { choosePlant } from './choosing';

/** What a newcomer takes: for a task, or with kind 1 a plant of a stage, with kind 2 the end of one. */
export interface NewcomerClaim {
  id: number;
  kind: number;
  /** That he wants. */
  plant?: number;
}

/**
 * Notes the reward as taken. Null when it isn't the player's: who has done a task, only his own game knows, but each is paid
 * once, and a stage asks for its plants.
 */
export function newcomerReward(
  account: Account,
  tables: ServerTables,
  { id, kind, plant = 0 }: NewcomerClaim,
): readonly ServerReward[] | null {
  const owns = (unitId: number): boolean => !!account.userCardMap[unitId];
  const choose = (reward: ServerReward): ServerReward => choosePlant({ account, tables }, reward, plant);
  if (kind === 0) {
    const task = tables.newPlayerTaskNewConfig.find((row) => row.id === id);
    if (!task || account.newPlayerTaskBaseRewardMap[id]) return null;
    const rewards = task.taskRewardList.map(choose);
    account.newPlayerTaskBaseRewardMap[id] = 1;
    return rewards;
  }
  const stage = tables.newPlayerTaskRewardConfig.find((row) => row.id === id);
  if (!stage) return null;
  if (kind === 1) {
    const reward = stage.videoRewardList.find(({ detailRewardType }) => detailRewardType === plant);
    if (!reward || owns(plant)) return null;
    const taken: number[] = JSON.parse(account.newPlayerTaskVideoRewardMap[id] ?? '[]');
    account.newPlayerTaskVideoRewardMap[id] = JSON.stringify([...taken, plant]);
    return [reward];
  }
  const isWhole = stage.strategy.split('|').every((unitId) => owns(Number(unitId)));
  if (kind !== 2 || !isWhole || account.newPlayerTaskFinallyRewardMap[id]) return null;
  const rewards = stage.finallyRewardList.map(choose);
  account.newPlayerTaskFinallyRewardMap[id] = 1;
  return rewards;
}
