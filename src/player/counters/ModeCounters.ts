import { gg } from '#src/framework/gg';
import { mpsdk } from '#src/platform/sdk/current';
import { topic } from '../topic';

/** The counters of the ranked rooms, in the order of the kinds that tasks ask for; these begin with 1. */
const pvpCounters = [
  'pvpDailyCompletionNum',
  'pvpWeeklyCompletionNum',
  'pvpTotalCompletionNum',
  'pvpTotalTopThreeNum',
  'pvpHighestSectionId',
] as const;
const soloCounters = ['soloDailyCompletionNum', 'soloWeeklyCompletionNum', 'soloMaxSectionId'] as const;

/** Ranked rooms, arena, tower and world boss. */
export const modeCounters = topic({
  getPvpCompleteNum(kind: number): number {
    const counter = pvpCounters[kind - 1];
    return counter ? this.getServerData()[counter] : 0;
  },

  setPvpCompleteNum(kind: number, value: number): void {
    const counter = pvpCounters[kind - 1];
    if (counter) this.getServerData()[counter] = value;
  },

  addPvpCompleteNum(kind: number): void {
    this.setPvpCompleteNum(kind, this.getPvpCompleteNum(kind) + 1);
  },

  getSoloCompleteNum(kind: number): number {
    const counter = soloCounters[kind - 1];
    return counter ? this.getServerData()[counter] : 0;
  },

  setSoloCompleteNum(kind: number, value: number): void {
    const counter = soloCounters[kind - 1];
    if (counter) this.getServerData()[counter] = value;
  },

  /** Levels on the arena's road of scores whose rewards wait to be claimed. */
  get soloLevelAwardList(): unknown[] {
    return this.getServerData().pvpSoloScoreGetList;
  },

  set soloLevelAwardList(levels: unknown[]) {
    this.getServerData().pvpSoloScoreGetList = levels;
  },

  addPvpMatchNum(): void {
    this.data.allPvpMatchNum++;
    this.saveData();
    mpsdk.Account.setAccountParameter2(this.data.allPvpMatchNum);
  },

  isPvpGuideShow(): boolean {
    return this.data.isPvpGuideOver;
  },

  showPvpGuide(): void {
    this.data.isPvpGuideOver = true;
    this.saveData();
  },

  getCurrentSeaon(): number {
    return this.getServerData().seasonId;
  },

  setPvpGamePassRewardsNotReceived(isWaiting: boolean): void {
    this.getServerData().pvpGamePassRewardsNotReceived = isWaiting;
    gg.eventManager.emit('pvpGamePassRewardsNotReceived');
  },

  set1v1GamePassRewardsNotReceived(isWaiting: boolean): void {
    this.getServerData().soloGamePassRewardsNotReceived = isWaiting;
    gg.eventManager.emit('SoloGamePassRewardsNotReceived');
  },

  setTowerPassRewardsNotReceived(isWaiting: boolean, notify?: boolean): void {
    this.getServerData().towerPassRewardsNotReceived = isWaiting;
    if (notify) gg.eventManager.emit('towerPassRewardsNotReceived');
  },

  setTowerPassRewardsTaskNotReceived(isWaiting: boolean, notify?: boolean): void {
    this.getServerData().towerPassTaskRewardsNotReceived = isWaiting;
    if (notify) gg.eventManager.emit('towerPassRewardsNotReceived');
  },

  /** Challenges used in the current appearance of the world boss. */
  get worldBossChallengeTimes(): number {
    return this.data.worldBoss_ChallengeTimes;
  },

  setWorldBossChallengeTimes(times: number, time?: number): void {
    const { data } = this;
    if (!times && !data.worldBoss_ChallengeTimes) return;
    if (time) data.worldBoss_ChallengeLastTime = time;
    data.worldBoss_ChallengeTimes = times;
    if (times > 0) data.worldBoss_DailyChallengeTimes++;
    data.worldBoss_TenRoundHarm = 0;
    this.saveData(2);
  },

  get worldBossChallengeLastTime(): number {
    return this.data.worldBoss_ChallengeLastTime;
  },

  get worldBoss_DailyChallengeTimes(): number {
    return this.data.worldBoss_DailyChallengeTimes;
  },

  /** Damage dealt in the current challenge. */
  get worldBoss_TenRoundHarm(): number {
    return this.data.worldBoss_TenRoundHarm;
  },

  set worldBoss_TenRoundHarm(harm: number) {
    this.data.worldBoss_TenRoundHarm = harm;
    this.saveData();
  },

  /** 1 once the world boss's tip was shown. */
  get worldBossTis(): number {
    return this.data.worldBoss_tips;
  },

  set worldBossTis(shown: number) {
    this.data.worldBoss_tips = shown;
    this.saveData();
  },
});
