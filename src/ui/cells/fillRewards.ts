import { type Node, VirtualList } from '#engine';
import { rewardCell, type ServerReward } from '#src/framework/data/rewards';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { CustomList } from '../widgets/CustomList';
import { initRewadItem } from './rewardCells';

/** The player's choice for a reward that leaves one open. */
export interface OpenChoice {
  /** What the player has chosen so far. */
  chosen: number | undefined;
  /** Called with what the player chooses on the cell. */
  keep(id: number): void;
}

interface RewardsLook {
  /** Whether a single copy of a plant has its count, too. */
  countsAll?: boolean;
  /** The frame around each reward: 0 for the first place's, 1 for the second's, 2 for the third's; none when absent. */
  frameIndex?: number;
}

/**
 * Shows rewards side by side, in a list that scrolls when there may be many; its row is the prefab `rewardItemNew`.
 */
export const fillRewards = (
  list: CustomList | VirtualList | null,
  rewards: readonly ServerReward[],
  choice?: OpenChoice,
  { countsAll = false, frameIndex }: RewardsLook = {},
): void => {
  const draw = (reward: ServerReward, row: Node): void => {
    const isPlantShowNum = countsAll || reward.rewardNum > 1;
    const open = leavesChoice(reward) ? choice : undefined;
    const choosing = { chosen: open?.chosen, chooseCardCallback: open?.keep };
    void initRewadItem({ ...rewardCell(reward), isPlantShowNum, frameIndex, ...choosing }, row);
  };
  if (list instanceof VirtualList) {
    list.render = (row, i) => draw(rewards[i]!, row);
    list.count = rewards.length;
  } else list?.setList(rewards, (_cell, reward, _i, row) => draw(reward, row));
};
