import type { Requests } from './Requests';

export const activityOfUpStar: Requests = {
  'activityOfUpStar/getConfigV1': () => ({
    dwActivityRewardConfig: [],
    dwActivityTaskConfig: [],
    dwActivityRechargeConfig: [],
    courseOfGrowthPackageConfig: [],
    courseOfGrowthTaskConfig: [],
  }),
};
