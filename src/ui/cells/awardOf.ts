import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { rewardTypeToCell, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { HeadBox_Config } from '#src/tables/configs';
import { readChoice } from '#src/tables/rows/plantChoice';
import type { MallAwardData } from './MallAwardItem';

/** The box that holds a random plant. */
const boxOf = (pool: number): number | undefined =>
  gg.gameMgr.allConfigData.drawCardConfig.find((row) => row.id === pool)?.cost[0];

/** Converts a reward for `MallAwardItem`. Kinds that it doesn't know are shown as a picture with a name. */
export function awardOf(reward: ServerReward): MallAwardData {
  const { detailRewardType: id, rewardNum: num, rewardType } = reward;
  if (rewardType === ERewardTypes.headBox) {
    const name = HeadBox_Config.getDataByKey(id, 'boxID')?.boxName;
    const rewardID = gg.gameMgr.getPlantPicPath2(id, EIconPic.headBox) ?? '';
    return { type: IRewadItemType.null, rewardID, num, name };
  }
  const box = rewardType === ERewardTypes.randomDrawCard ? boxOf(id) : undefined;
  if (box) return { type: IRewadItemType.prop, rewardID: box, num };
  if (readChoice(rewardType, id)) return { type: IRewadItemType.chooseCard, rewardID: id, num, open: reward };
  return { type: rewardTypeToCell(rewardType), rewardID: id, num };
}
