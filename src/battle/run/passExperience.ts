import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';

const NEWCOMER_RUNS = 4;

/** What a run earns for the adventure's pass. */
export const isPassExperience = ({ detailRewardType, rewardType }: ServerReward): boolean =>
  rewardType === ERewardTypes.props && detailRewardType === EAwardType.PASSEXP;

/** In the first runs nobody is told of the pass yet; `runs` counts the present one, too. */
export const isNewToPass = (runs: number): boolean => runs <= NEWCOMER_RUNS;
