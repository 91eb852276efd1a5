import type { Node } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { plantRow } from '#src/player/plants/plantRows';
import { isLimited } from '#src/tables/rows/plantChoice';
import { clearLiving, showLiving } from '#src/ui/cells/livingPlants';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { setText } from '#src/ui/kit/fill';
import { writeRewardName } from '#src/ui/popups/commonGotTips/rewardName';

/** Writes a prize's name below it. If it `isAlive`, a plant itself stands there in place of its picture. */
export function describePrize(cell: Node, reward: ServerReward, isAlive: boolean): void {
  const name = cell.need('name');
  writeRewardName(name, reward);
  const plant = isAlive && reward.rewardType === ERewardTypes.card ? plantRow(reward.detailRewardType) : undefined;
  const living = cell.need('living');
  cell.need('rewardItemNew').needComponent(RewardItemNew).plantIcon.node.opacity = plant ? 0 : 255;
  cell.need('limited').active = !!plant && isLimited(plant);
  if (!plant) {
    clearLiving(living);
    return;
  }
  if (reward.rewardNum > 1) setText(name, `${plant.name}x${reward.rewardNum}`);
  showLiving({ cardId: plant.id }, living);
}
