import { services } from '#engine';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { NOMALMODE_WINNUM, UnlockKind } from '#src/enums/run';
import { DAY, TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { readMap } from '#src/framework/storage/storedMap';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { goalOf, isNewcomer } from '../runs/adventureRules';
import { topic } from '../topic';

const SEVEN_DAY_ADVENTURE = 21 * DAY;

const LAST_FUNNEL_STEP = 176;

export interface AdventureGoal {
  isNew: boolean;
  /** Wins that end the run. */
  needWin: number;
  /** Wins that the player is told to reach; beyond `needWin` the endless mode follows. */
  newAllRound: number;
}

/** Newcomer rules, activities and small marks of the lobby. */
export const lobbyCounters = topic(['_lastReport'], {
  getAllRoundNum(): number {
    return this.data.roundAllNum;
  },

  addAllRoundNum(runs: number): void {
    this.data.roundAllNum += runs;
  },

  checkNewUserNeed(runs?: number): AdventureGoal {
    const played = runs || this.getAllRoundNum();
    const needWin = goalOf(played);
    const isEndless = needWin === NOMALMODE_WINNUM.nomal && this._hasSecretTreasure(played);
    return { isNew: isNewcomer(played), needWin, newAllRound: isEndless ? NOMALMODE_WINNUM.forever : needWin };
  },

  _hasSecretTreasure(runs: number): boolean {
    const row = serverTables.getGlobalConfg(GlobalSetting.secretTreasure);
    if (!row || row.unlock === undefined || row.unlock === -1) return false;
    const reached = {
      [UnlockKind.trophies]: this.getMaxCup(),
      [UnlockKind.level]: this.getServerData().userExpInfo.userRating,
      [UnlockKind.runs]: runs,
    };
    return row.unlockType !== undefined && reached[row.unlockType] >= row.unlock;
  },

  _getSevenActiveBeginTime(): number {
    return (this.data.sevenActiveBeginTime ||= this.isOlderThan('0.0.5')
      ? (vq_common.servertime.loginTime ?? 0)
      : this.getServerData().registerTime);
  },

  getSevenActiveConfig(): { offTime: number; offDay: number; endTime: number; oneDay: number } {
    const begin = this._getSevenActiveBeginTime();
    const { now } = vq_common.servertime;
    const endTime = begin + SEVEN_DAY_ADVENTURE;
    return { offTime: endTime - now, offDay: TimeUtils.GetDayCntWith0FromTime(begin, now) + 1, endTime, oneDay: DAY };
  },

  /** Reports a step of the newcomer funnel. The report about where the player left also gets the last step. */
  newUserReport(eventId: number, first?: string, second?: string): void {
    let text = second;
    if (eventId === ReportDef.newUserReport601) {
      if (this._lastReport !== null) text = `${second ?? ''}_${this._lastReport}`;
    } else if (eventId >= 1 && eventId <= LAST_FUNNEL_STEP) this._lastReport = eventId;
    vq_common.mpsdk.reportEvent(eventId, first, text);
  },

  /** Stores in which run the player completed a track of the ten-win rewards. */
  setMaxWinProgRound(kind: number, wins: number): void {
    if (kind === 1) this.data.maxWinProgRound1 = wins;
    else if (kind === 2) this.data.maxWinProgRound2 = wins;
    this.saveData();
  },

  get dailyUseAdCard(): number {
    return this.data.dailyUseAdCard;
  },

  set dailyUseAdCard(used: number) {
    this.data.dailyUseAdCard = used;
    this.saveData();
  },

  get feadBackTime(): number {
    return this.data.feadBackTime;
  },

  set feadBackTime(time: number) {
    this.data.feadBackTime = time;
  },

  get feadBackOrderNum(): number {
    return this.data.feadBackOrderCreateNum;
  },

  set feadBackOrderNum(created: number) {
    this.data.feadBackOrderCreateNum = created;
  },

  /** Messages that the player has written on a ticket today. */
  getFeadBackChatMapNum(ticket: string | number): number {
    return this.data.feadBackChatNumMap[ticket] ?? 0;
  },

  setFeadBackChatMapNum(ticket: string | number, sent: number): void {
    this.data.feadBackChatNumMap[ticket] = sent;
  },

  clearFeadBackChatMap(): void {
    this.data.feadBackChatNumMap = {};
  },

  /** The notice version that the player has read. */
  getPopGongGaoVersion(): string | null {
    return gg.storage.getItem('gongGaoVersion');
  },

  setPopGongGaoVersion(version: string): void {
    gg.storage.setItem('gongGaoVersion', version);
  },

  getLastPopChargeTime(id: number | string): number {
    return Number(gg.storage.getItem(`LastPopChargeTime${id}`) ?? 0);
  },

  setLastPopChargeTime(id: number | string): void {
    gg.storage.setItem(`LastPopChargeTime${id}`, String(vq_common.servertime.now));
  },

  getPopShouChongNum(): number {
    return Number(gg.storage.getItem('getPopShouChongNum') ?? 0);
  },

  setPopShouChongNum(count: number): void {
    gg.storage.setItem('getPopShouChongNum', String(count));
  },

  getPopInviteNum(): number {
    return Number(gg.storage.getItem('getPopInviteNum') ?? 0);
  },

  setPopInviteNum(count: number): void {
    gg.storage.setItem('getPopInviteNum', String(count));
  },

  /** Stores when the player last left for a promoted game. */
  setSDKGamePlayOver(appId: string, time?: number): void {
    const times = { ...readMap<number>('SDKGamePlayOver'), [appId]: time || vq_common.servertime.now };
    gg.storage.setItem('SDKGamePlayOver', JSON.stringify(times));
  },

  getSDKGamePlayOver(appId: string): number | undefined {
    return readMap<number>('SDKGamePlayOver')[appId];
  },

  clearSDKGamePlayOver(appId: string): void {
    this.setSDKGamePlayOver(appId, 0);
  },

  updateFristRankScore(): void {},

  getScoreRankKey(): string {
    return 'scoreRank';
  },

  getGobalRankKey(): string {
    const stored = gg.storage.getItem('ls_mpsdk_sns_level2');
    if (stored) return stored;
    const key = `mp_sns_${TimeUtils.getWeekId(services.wall.now())}`;
    gg.storage.setItem('ls_mpsdk_sns_level2', key);
    return key;
  },
});
