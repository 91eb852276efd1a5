import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, object, optional, orEmpty, stateMap } from '../fields';
import type { Area } from './Area';

/** A newcomer's first week. Rows whose reward was taken are marked with 1. */
export const sevenDayActivity = {
  'sevenDayActivity/homePageV1': {
    reply: {
      sevenDayRewardMap: orEmpty(map<number>()),
      sevenDayRewardExpMap: orEmpty(map<number>()),
      sevenDayActivityExp: orEmpty(number),
      // Only sent by servers that count the progress: what was done, by task; the activity's day, from 1; and its end,
      // 0 when it doesn't run.
      sevenDayActivityProgressMap: optional(map<number>()),
      sevenDayActivityOpenDay: optional(number),
      sevenDayActivityEndTime: optional(number),
    },
  },
  /** Reports progress that only the client sees. Never refused. */
  'sevenDayActivity/addProgressV1': {
    once: true,
    body: { typeId: number, addNum: number },
    reply: { sevenDayActivityProgressMap: optional(map<number>()) },
  },
  'sevenDayActivity/getRewardV1': {
    once: true,
    body: { id: number },
    reply: { rewards: list<ServerReward>(), sevenDayActivityExp: optional(number) },
  },
  'sevenDayActivity/getExpRewardV1': { once: true, body: { id: number }, reply: { rewards: list<ServerReward>() } },

  // Gifts for watching videos: a box a day for seven days, and a ladder that is climbed once
  'sevenDayActivity/getWatchVideoActivityHomePageV1': { reply: { userDailyVideoNum: number } },
  'sevenDayActivity/getWatchVideoActivityRewardV1': {
    once: true,
    body: { id: number },
    reply: { watchVideoSevenDayRewardMap: stateMap, rewards: list<ServerReward>() },
  },
  'sevenDayActivity/getWatchVideoTotalActivityRewardV1': {
    once: true,
    body: { id: number },
    reply: { watchVideoTotalActivityRewardMap: stateMap, rewards: object<ServerReward>() },
  },
} satisfies Area<'sevenDayActivity'>;
