import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { rewardTypeToCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { readChoice } from '#src/tables/rows/plantChoice';
import type { MallAwardData } from './MallAwardItem';

const pictureOf = ({ detailRewardType: id, rewardType }: ServerReward): string | null | undefined => {
  if (rewardType === ERewardTypes.headBox) return gg.gameMgr.getPlantPicPath2(id, EIconPic.headBox);
  return rewardType === ERewardTypes.randomDrawCard ? 'resComm/textures/loadSp/optional1' : null;
};

/** Converts a reward for `MallAwardItem`. Kinds that it doesn't know are shown as a picture only. */
export function awardOf(reward: ServerReward): MallAwardData {
  const { detailRewardType: id, rewardNum: num, rewardType } = reward;
  const picture = pictureOf(reward);
  if (picture) return { type: IRewadItemType.null, rewardID: picture, num };
  if (readChoice(rewardType, id)) return { type: IRewadItemType.chooseCard, rewardID: id, num, open: reward };
  return { type: rewardTypeToCell(rewardType), rewardID: id, num };
}
