import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { type CardCollectionRow, serverTables } from '#src/tables/server/index';

export enum TrackKind {
  /** Plants of the set that the player has. */
  plants = 0,
  stars = 1,
}

/** A step on the way to having the whole set, with its rewards. */
export interface TrackStep {
  dataType: TrackKind;
  /** Its place among the steps for plants, or the id of the step for stars. */
  boxId: number;
  rewards: readonly ServerReward[];
  endNum: number;
  myNum: number;
  status: ERewardState;
}

/** Steps whose rewards were taken, by the set's id. */
export type Taken = Readonly<Record<string, readonly number[]>>;

export function rewardTrack(set: CardCollectionRow, plantsTaken: Taken, starsTaken: Taken): TrackStep[] {
  const own = set.cardId.flatMap((id) => gg.userMgr.getOwnPlant(id) ?? []);
  const stars = own.reduce((sum, { level }) => sum + level - 1, 0);
  const state = (isTaken: boolean, isReached: boolean): ERewardState => {
    if (isTaken) return ERewardState.alreadyGet;
    return isReached ? ERewardState.canGet : ERewardState.unmet;
  };

  const forPlants = set.nums.map((needed, boxId): TrackStep => {
    const [item, rewardNum] = set.reward[boxId]!;
    return {
      dataType: TrackKind.plants,
      boxId,
      rewards: [{ rewardType: ERewardTypes.props, detailRewardType: item, rewardNum }],
      endNum: needed,
      myNum: own.length,
      status: state(!!plantsTaken[set.id]?.includes(boxId), own.length >= needed),
    };
  });

  // The steps for stars open one after the other, once all rewards for plants are taken.
  let isNext = forPlants.every(({ status }) => status === ERewardState.alreadyGet);
  const forStars = set.starReward.flatMap((boxId): TrackStep[] => {
    const row = serverTables.allConfigData?.starRewardConfig.find(({ id }) => id === boxId);
    if (!row) return [];
    const status = state(!!starsTaken[set.id]?.includes(boxId), isNext && stars >= row.star);
    isNext = status === ERewardState.alreadyGet;
    const rewards = row.rewardInfoBeanList;
    return [{ dataType: TrackKind.stars, boxId, rewards, endNum: row.star, myNum: stars, status }];
  });
  return [...forPlants, ...forStars];
}

export const isReached = ({ status }: TrackStep): boolean => status !== ERewardState.unmet;

/** How far the bar along the track is filled, in steps: 1 is where the first step stands. */
export function filledSteps(track: readonly TrackStep[]): number {
  const reached = track.filter(isReached).length;
  const [last, next] = [track[reached - 1], track[reached]];
  if (!last) return next ? Math.min(1, next.myNum / next.endNum) : 0;
  // The bar goes on once the last reward is taken, and comes to the end of the track only with the last step.
  if (last.status !== ERewardState.alreadyGet || !next || next === track.at(-1)) return reached;
  const from = last.dataType === TrackKind.stars ? last.endNum : 0;
  const way = Math.abs(next.endNum - from);
  return reached + (way ? Math.min(way, Math.abs(next.myNum - from)) / way : 0);
}
