import { formartReward, getRewardShow } from '#src/framework/data/rewards';
import { getPropsQuality } from '#src/tables/rows/rarities';
import { initRewadItem } from '#src/ui/cells/rewardCells';
import { getRewardQuality, getRewardTip, getSeriesIndex } from '#src/ui/cells/rewardRecords';
import {
  openChooseLimitPlant,
  openChoosePlantWin,
  optionalPlantFun,
} from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { topic } from './topic';
import { videoFailConsumeDiamond } from './videoForDiamonds';

export const rewards = topic({
  formartReward,
  getPropsQuality,
  getRewardQuality,
  getRewardShow,
  getRewardTip,
  getSeriesIndex,
  initRewadItem,
  openChooseLimitPlant,
  openChoosePlantWin,
  optionalPlantFun,
  videoFailConsumeDiamond,
});
