import { type Requests, reads } from './Requests';

export const activityOfUpStar: Requests = {
  'activityOfUpStar/getConfigV1': reads(() => ({
    dwActivityRewardConfig: [],
    dwActivityTaskConfig: [],
    dwActivityRechargeConfig: [],
    courseOfGrowthPackageConfig: [],
    courseOfGrowthTaskConfig: [],
  })),
};
