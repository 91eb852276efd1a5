import { RoadWay } from '#src/enums/rewards';
import { formartReward, type ServerReward } from '#src/framework/data/rewards';
import type { PveScoreRow } from '#src/tables/server/index';

export interface RoadReward extends ServerReward {
  way: RoadWay;
}

const read = (text = '', way = RoadWay.free): RoadReward[] => formartReward(text).map((reward) => ({ ...reward, way }));

/** What a step gives without the advanced guide, in the order of its cells. */
export const freeRewards = ({ showAdReward, showReward, way1, way2 }: PveScoreRow): RoadReward[] => [
  ...read(showAdReward, way2),
  ...read(showReward, way1),
];

/** What a step gives with the advanced guide. */
export const guideRewards = ({ watchReward }: PveScoreRow): RoadReward[] => read(watchReward, RoadWay.guide);
