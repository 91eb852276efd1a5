import { openChooseLimitPlant, openChoosePlantWin, optionalPlantFun } from './plantChoice';
import { getPropsQuality } from './randomBoxes';
import { initRewadItem } from './rewardCells';
import { formartReward, getRewardQuality, getRewardShow, getRewardTip, getSeriesIndex } from './rewardRecords';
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

  /** There are no boxes to open before there are fights. */
  resetOpenDoxData(): void {},
});
