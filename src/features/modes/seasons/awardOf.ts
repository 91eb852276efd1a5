import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { rewardTypeToCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { MallAwardData } from '#src/ui/cells/MallAwardItem';

/** A reward as `MallAwardItem` takes it. Frames have no kind there, only a picture. */
export function awardOf({ detailRewardType: id, rewardNum: num, rewardType }: ServerReward): MallAwardData {
  if (rewardType !== ERewardTypes.headBox) return { type: rewardTypeToCell(rewardType), rewardID: id, num };
  return { type: IRewadItemType.null, rewardID: gg.gameMgr.getPlantPicPath2(id, EIconPic.headBox) ?? '', num };
}
