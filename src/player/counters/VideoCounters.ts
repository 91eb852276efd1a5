import { EVideoScene } from '#src/enums/run';
import { higherCounts } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { isOfToday } from '#src/network/requests/booked';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import type { Counts } from '../record/ServerRecord';
import { topic } from '../topic';

type Counted = Told<'video/addUserVideoNumV1'>;

/** Rewarded videos, and the shares that stand in for them. */
export const videoCounters = topic({
  addVideoCount(sceneId: EVideoScene, done?: (reply: Counted) => void): void {
    const requests = CommonRequest.getInstance();
    const counted = (reply: Counted): void => {
      const record = this.getServerData();
      record.videoNumMap = higherCounts(record.videoNumMap, reply.videoNumMap ?? {});
      done?.(reply);
      gg.eventManager.emit('VideoTotalUpdate');
    };
    requests.unasked(() => requests.toRequest('video/addUserVideoNumV1', { id: sceneId }, counted, undefined, false));
  },

  getVideoCount(sceneId: EVideoScene): number {
    return Number(this.getServerData().videoNumMap[sceneId] ?? 0);
  },

  get totalVideoCount(): number {
    return this.getVideoCount(EVideoScene.WatchMovie);
  },

  addVideoCountPerDay(): void {
    this.getServerData().userDailyVideoNum++;
  },

  /** Counts a video that was watched, or skipped thanks to the lifetime card. */
  addVideoCount_ForGuanYingHaoLi(): void {
    this.addVideoCount(EVideoScene.WatchMovie, (reply) => {
      const record = this.getServerData();
      // What was asked for since may already include this video.
      const { userDailyVideoNum = record.userDailyVideoNum + 1 } = reply;
      if (isOfToday(reply)) record.userDailyVideoNum = Math.max(record.userDailyVideoNum, userDailyVideoNum);
      this.saveData();
      gg.eventManager.emit('OnUpdateRedPot', { online: true });
    });
  },

  get videoAward_videoCount(): number {
    return this.data.videoAward_videoCount;
  },

  set videoAward_videoCount(count: number) {
    this.data.videoAward_videoCount = count;
    this.saveData();
  },

  /** Adventure rewards taken for a video today. */
  get pveDailyVideoRewardNumMap(): Counts {
    return this.getServerData().pveDailyVideoRewardNumMap;
  },

  set pveDailyVideoRewardNumMap(map: Counts) {
    this.getServerData().pveDailyVideoRewardNumMap = map;
  },

  getNoVideoShareTime(): number {
    return (this.data.noVideoShareCount = Math.max(0, this.data.noVideoShareCount));
  },

  addNoViewShareTime(): void {
    this.data.noVideoShareCount = this.getNoVideoShareTime() + 1;
    this.saveData();
  },

  /** Where the player stands in the rotation of shares and videos. */
  getExportData(): string {
    return this.data.exportData;
  },

  setExportData(text: string): void {
    this.data.exportData = text;
    this.saveData();
  },

  resetExportData(): void {
    this.data.exportData = '';
  },

  get lastGetDiamondTime(): number {
    return this.data.lastGetDiamondTime;
  },

  set lastGetDiamondTime(time: number) {
    this.data.lastGetDiamondTime = time;
    this.saveData();
  },

  get sevenDaysAward_lastGotTimes(): number {
    return this.data.sevenDaysAward_lastGotTimes;
  },

  setSevenDaysAward_LastGotTimes(time: number): void {
    this.data.sevenDaysAward_lastGotTimes = time;
    this.saveData();
  },

  get sevenDaysAward_lastRedPointTimes(): number {
    return this.data.sevenDaysAward_lastRedPointTimes;
  },

  set sevenDaysAward_lastRedPointTimes(time: number) {
    this.data.sevenDaysAward_lastRedPointTimes = time;
    this.saveData();
  },

  /** Rewards taken for coming through the ByteDance side bar. */
  addTTRewardTime(): void {
    this.getServerData().rewardDiamondsByActivityNum++;
  },

  isRewardTT(): boolean {
    return this.getServerData().rewardDiamondsByActivityNum > 0;
  },
});
