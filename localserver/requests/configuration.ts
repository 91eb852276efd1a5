import { robots } from '#content/modes/robots';
import type { Requests } from './Requests';

/** The tables that the client fetches at every login. */
export const configuration: Requests = {
  'config/getAllConfigV1': ({ tables }) => tables,
  'config/getRobotConfigV1': () => ({ robotConfig: robots }),
  'activityOfUpStar/getConfigV1': () => ({
    dwActivityRewardConfig: [],
    dwActivityTaskConfig: [],
    dwActivityRechargeConfig: [],
    courseOfGrowthPackageConfig: [],
    courseOfGrowthTaskConfig: [],
  }),
};
