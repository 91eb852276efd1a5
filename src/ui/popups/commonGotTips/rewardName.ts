import type { Node } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { changeRewardType, type ServerReward } from '#src/framework/data/rewards';
import { setText } from '#src/ui/kit/fill';
import { describeAward } from './awardFacts';

/** Writes the name of a reward on the node, also of one that the player still chooses. */
export function writeRewardName(node: Node | null, reward: ServerReward): void {
  const [award] = changeRewardType([reward]);
  if (award) describeAward(award, ({ name }) => setText(node, name));
  else setText(node, reward.rewardType === ERewardTypes.runeChoose ? '自选符文' : '自选精灵');
}
