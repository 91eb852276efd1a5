import { RoadWay } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import type { PveScoreRow } from '#src/tables/server/index';

export interface RoadReward extends ServerReward {
  way: RoadWay;
}

/** Reads rewards from text such as "1|2|300": kind, id and count. Several rewards are joined by ";". */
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

/** What a step gives with the advanced guide. */
export const guideRewards = ({ watchReward }: PveScoreRow): RoadReward[] => read(watchReward, RoadWay.guide);
