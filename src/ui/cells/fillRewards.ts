import { type Node, VirtualList } from '#engine';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import type { CustomList } from '../widgets/CustomList';
import { initRewadItem } from './rewardCells';

/**
 * Shows rewards side by side, in a list that scrolls when there may be many; its row is the prefab `rewardItemNew`. `chosen` hears what is chosen on one of them,
 * `jumpCB` that the player leaves for where one of them is to be had.
 */
export const fillRewards = (
  list: CustomList | VirtualList | null,
  rewards: readonly ServerReward[],
  chosen?: (id: number) => void,
  jumpCB?: () => void,
): void => {
  const draw = (reward: ServerReward, row: Node): void => {
    const isPlantShowNum = reward.rewardNum > 1;
    const cell = { ...rewardCell(reward), isPlantShowNum, chooseCardCallback: chosen, jumpCB };
    void initRewadItem(cell, row);
  };
  if (list instanceof VirtualList) {
    list.render = (row, i) => draw(rewards[i]!, row);
    list.count = rewards.length;
  } else list?.setList(rewards, (_cell, reward, _i, row) => draw(reward, row));
};
