import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import type { CustomList } from '../widgets/CustomList';
import { initRewadItem } from './rewardCells';

/**
 * Shows rewards side by side; the list's row is the prefab `rewardItemNew`. `chosen` hears what is chosen on one of them,
 * `jumpCB` that the player leaves for where one of them is to be had.
 */
export const fillRewards = (
  list: CustomList | null,
  rewards: readonly ServerReward[],
  chosen?: (id: number) => void,
  jumpCB?: () => void,
): void =>
  list?.setList(rewards, (_cell, reward, _i, row) => {
    const isPlantShowNum = reward.rewardNum > 1;
    const cell = { ...rewardCell(reward), isPlantShowNum, chooseCardCallback: chosen, jumpCB };
    void initRewadItem(cell, row);
  });
