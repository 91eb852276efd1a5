import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import type { CustomList } from '../widgets/CustomList';
import { initRewadItem } from './rewardCells';

/** Shows rewards side by side; the list's row is the prefab `rewardItemNew`. `chosen` hears what is chosen on one of them. */
export const fillRewards = (
  list: CustomList | null,
  rewards: readonly ServerReward[],
  chosen?: (id: number) => void,
): void =>
  list?.setList(rewards, (_cell, reward, _i, row) => {
    const cell = { ...rewardCell(reward), isPlantShowNum: reward.rewardNum > 1, chooseCardCallback: chosen };
    void initRewadItem(cell, row);
  });
