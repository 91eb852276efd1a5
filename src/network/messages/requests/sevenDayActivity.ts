import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number } from '../fields';
import type { Area } from './Area';

/** A newcomer's first week. Rows whose reward was taken are marked with 1. */
export const sevenDayActivity = {
  'sevenDayActivity/homePageV1': {
    reply: { sevenDayRewardMap: map<number>(), sevenDayRewardExpMap: map<number>(), sevenDayActivityExp: number },
  },
  'sevenDayActivity/getRewardV1': {
    once: true,
    body: { id: number },
    reply: { rewards: list<ServerReward>(), sevenDayActivityExp: number },
  },
  'sevenDayActivity/getExpRewardV1': { once: true, body: { id: number }, reply: { rewards: list<ServerReward>() } },
} satisfies Area<'sevenDayActivity'>;
