import { RoadWay } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import type { PveScoreRow } from '#src/tables/server/index';

// The local server gives rewards by this file, too, so it knows nothing of the game around it.

/** Goods that open the advanced track. */
export const GUIDE_GOODS = 249;

export interface RoadReward extends ServerReward {
  way: RoadWay;
}

/** Texts like "1|2|300": kind, number, count; several are joined by ";". */
const read = (text = '', way = RoadWay.free): RoadReward[] =>
  text
    .split(';')
    .filter((reward) => reward)
    .map((reward) => {
      const [rewardType, detailRewardType, rewardNum] = reward.split('|').map(Number) as [number, number, number];
      return { rewardType, detailRewardType, rewardNum, way };
    });

/** What a step gives without the advanced guide, in the order of its cells. */
export const freeRewards = ({ showAdReward, showReward, way1, way2 }: PveScoreRow): RoadReward[] => [
  ...read(showAdReward, way2),
  ...read(showReward, way1),
];

/** What it gives with it. */
export const guideRewards = ({ watchReward }: PveScoreRow): RoadReward[] => read(watchReward, RoadWay.guide);
