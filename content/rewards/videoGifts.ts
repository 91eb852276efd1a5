import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { GoodsReward, VideoDayRow, VideoTotalRow } from '#src/tables/server/index';
import { item, plant } from './rewards';

const { JEWEL, GOLD, VIT, GOLDSEE, SUNCARD, PERFECTSTART, ADFREE, DiamondOneDrawTicket } = EAwardType;

/** Videos a day that bring diamonds, and how many each. */
export const VIDEOS_FOR_DIAMONDS = 5;
export const DIAMONDS_A_VIDEO = 10;

type Content = readonly [item: EAwardType, least: number, most: number];

/** The box of each day, and how many videos open it. */
const boxes: readonly [videos: number, box: number, ...contents: Content[]][] = [
  [2, 1, [GOLD, 300, 600], [VIT, 10, 10]],
  [3, 1, [JEWEL, 10, 20], [GOLD, 300, 600]],
  [3, 2, [GOLDSEE, 3, 6], [SUNCARD, 1, 1]],
  [4, 2, [JEWEL, 20, 30], [VIT, 10, 20]],
  [4, 2, [GOLDSEE, 5, 8], [PERFECTSTART, 1, 1]],
  [5, 2, [GOLD, 1000, 2000], [ADFREE, 1, 2]],
  [5, 3, [DiamondOneDrawTicket, 1, 1], [JEWEL, 30, 60], [GOLDSEE, 5, 10]],
];

export const watchVideoSevenDayActivityConfig: readonly VideoDayRow[] = boxes.map(
  ([requireVideoNums, quality, ...contents], i) => ({
    id: i + 1,
    requireVideoNums,
    quality,
    showTips: contents.map((content) => content.join()).join(';'),
  }),
);

/** Rewards by the number of all videos that the player has ever watched. */
const ladder: readonly [videos: number, reward: GoodsReward][] = [
  [5, item(GOLD, 1000)],
  [15, item(JEWEL, 60)],
  [30, plant('pepper', 2)],
  [50, item(GOLDSEE, 20)],
  [80, item(DiamondOneDrawTicket, 2)],
  [120, plant('wandou', 5)],
  [200, plant('grape', 10)],
];

export const watchVideoTotalActivityConfig: readonly VideoTotalRow[] = ladder.map(([requireVideoNums, reward], i) => ({
  id: i + 1,
  requireVideoNums,
  rewardInfoBean: toServerReward(reward),
}));
