import { ERewardState } from '#src/enums/states';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { serverTables, type VideoDayRow, type VideoTotalRow } from '#src/tables/server/index';

const { alreadyGet, canGet, unmet } = ERewardState;

const isTaken = (map: Readonly<Record<string, number | string>>, id: number): boolean => Number(map[id] ?? 0) === 1;

const tookToday = (): boolean => TimeUtils.IsSameDay(gg.userMgr.sevenDaysAward_lastGotTimes, vq_common.servertime.now);

// A box a day

export function dayState({ id, requireVideoNums }: VideoDayRow): ERewardState {
  const { userDailyVideoNum, watchVideoSevenDayRewardMap: taken } = gg.userMgr.getServerData();
  if (isTaken(taken, id)) return alreadyGet;
  const isNext =
    serverTables.allConfigData.watchVideoSevenDayActivityConfig.find((day) => !isTaken(taken, day.id))?.id === id;
  return isNext && !tookToday() && userDailyVideoNum >= requireVideoNums ? canGet : unmet;
}

/**
 * Today's box: the next one, or the one that was taken today. On the day after a finished week the first box comes
 * again.
 */
export function boxOfToday(): VideoDayRow | undefined {
  const days = serverTables.allConfigData.watchVideoSevenDayActivityConfig;
  const record = gg.userMgr.getServerData();
  const next = days.findIndex(({ id }) => !isTaken(record.watchVideoSevenDayRewardMap, id));
  if (next < 0 && !tookToday()) {
    record.watchVideoSevenDayRewardMap = {};
    return days[0];
  }
  if (next < 0) return days.at(-1);
  return days[tookToday() ? Math.max(0, next - 1) : next];
}

// A ladder for all videos ever watched

export function stepState({ id, requireVideoNums }: VideoTotalRow): ERewardState {
  if (isTaken(gg.userMgr.getServerData().watchVideoTotalActivityRewardMap, id)) return alreadyGet;
  return gg.userMgr.totalVideoCount >= requireVideoNums ? canGet : unmet;
}

const isDue = (state: ERewardState): boolean => state === canGet;

export const hasDayGift = (): boolean =>
  serverTables.allConfigData.watchVideoSevenDayActivityConfig.map(dayState).some(isDue);
export const hasStepGift = (): boolean =>
  serverTables.allConfigData.watchVideoTotalActivityConfig.map(stepState).some(isDue);
export const hasVideoGift = (): boolean => hasDayGift() || hasStepGift();
