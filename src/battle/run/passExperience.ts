import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';

const NEWCOMER_RUNS = 4;

/** Whether a reward is experience for the adventure's pass. */
export const isPassExperience = ({ detailRewardType, rewardType }: ServerReward): boolean =>
  rewardType === ERewardTypes.props && detailRewardType === EAwardType.PASSEXP;

/** Whether the player isn't told of the pass yet, as in their first runs. `runs` counts the present run, too. */
export const isNewToPass = (runs: number): boolean => runs <= NEWCOMER_RUNS;
