import { getPropsQuality } from './randomBoxes';
import { initRewadItem } from './rewardCells';
import { topic } from './topic';

export const rewards = topic({
  getPropsQuality,
  initRewadItem,

  /** There are no boxes to open before there are fights. */
  resetOpenDoxData(): void {},
});
