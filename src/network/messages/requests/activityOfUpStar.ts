import { list, number } from '../fields';
import type { Area } from './Area';

/** The star-up and growth activities. */
export const activityOfUpStar = {
  'activityOfUpStar/getConfigV1': {
    body: { gameId: number },
    reply: {
      dwActivityRewardConfig: list<object>(),
      dwActivityTaskConfig: list<object>(),
      dwActivityRechargeConfig: list<object>(),
      courseOfGrowthPackageConfig: list<object>(),
      courseOfGrowthTaskConfig: list<object>(),
    },
  },
} satisfies Area<'activityOfUpStar'>;
