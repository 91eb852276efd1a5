import { ERewardState } from '#src/enums/states';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { boxOfToday, dayState, stepState } from './videoGifts';

const { alreadyGet } = ERewardState;

const ofWeek = (): string => {
  const today = boxOfToday();
  return [today?.id, gg.userMgr.getServerData().userDailyVideoNum, !!today && dayState(today) === alreadyGet].join('_');
};
const ofLadder = (...more: number[]): string => {
  const taken = serverTables.allConfigData.watchVideoTotalActivityConfig.filter(
    (step) => stepState(step) === alreadyGet,
  );
  return [taken.length, gg.userMgr.totalVideoCount, ...more].join('_');
};

const send = (id: number, text?: string): void =>
  vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes(), text);

/** Reports how gifts for videos are used. */
export const videoReports = {
  opened: () => send(22001, ofWeek()),
  weekSeen: () => send(22002, ofWeek()),
  boxTaken: () => send(22003, ofWeek()),
  contentsSeen: () => send(22004, ofWeek()),
  closed: () => send(22005, ofWeek()),
  ladderSeen: () => send(22006, ofLadder()),
  stepTaken: (next: number) => send(22007, ofLadder(next)),
  diamondsAsked: () => send(22009),
  diamondsWatched: () => send(22010),
};
