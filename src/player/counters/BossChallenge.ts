import { CHALLENGEMODE } from '#src/enums/run';
import { higherCounts } from '#src/framework/data/collections';
import { gg } from '#src/framework/gg';
import { Level_Robot_Config } from '#src/tables/configs';
import { isMainLevel } from '#src/tables/rows/bosses';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { upper } from '#src/upper/index';
import type { Counts } from '../record/ServerRecord';
import { topic } from '../topic';

const EASY = CHALLENGEMODE.easy + 1;

/** Levels of the boss challenge and their rewards. In the tables, difficulties count from 1. */
export const bossChallenge = topic({
  getChallengeBossLevelStatus(levelId: number): boolean {
    return this.isDebugPassBoss || this._isLevelPassed(levelId);
  },

  setChallengeBossLevelStatus(levelId: number, isPassed: boolean): void {
    if (!isPassed || this._isLevelPassed(levelId)) return;
    upper.challengeBoss.updateChallengeBossDataToServer({ configId: levelId }, () => {
      const book = upper.challengeBossBook;
      // If the answer was late, the book may have been loaded with this star already.
      if (book.challengeBossBookHomeData) book.challengeBossBookHomeData.bossChallengeStarNum = this._stars;
      book.updateReceivedState();
    });
  },

  getChallengeBossLevelRewardStatus(levelId: number): boolean {
    return Number(this.getServerData().bossChallengeRewardRecordMap[levelId] ?? 0) >= 1;
  },

  /** Returns 0 for a level that isn't passed, 1 while its reward waits, and 2 once the reward was taken. */
  getChallengeRewardStatus(levelId: number): 0 | 1 | 2 {
    if (!this.getChallengeBossLevelStatus(levelId)) return 0;
    return this.getChallengeBossLevelRewardStatus(levelId) ? 2 : 1;
  },

  /** Returns the highest main level passed on the first map. A difficulty of -1 stands for the chosen one. */
  getChanllengeLv(difficulty = -1): number {
    const mode = difficulty === -1 ? gg.gameMgr.getChallengeMode() : difficulty;
    const passed = levels(1, mode + EASY).filter((row) => isMainLevel(row) && this.getChallengeBossLevelStatus(row.ID));
    return Math.max(0, ...passed.map((row) => Number(row.checkpoint)));
  },

  challengeBossModeIsOver(difficulty: CHALLENGEMODE, mapNum = 1): boolean {
    return levels(mapNum, difficulty + EASY)
      .filter(isMainLevel)
      .every((row) => this.getChallengeBossLevelStatus(row.ID));
  },

  getChallengeRed(belong: number, challenge: number, mapNum = 1): boolean {
    return levels(mapNum, challenge).some(
      (row) => row.belong === belong && this.getChallengeRewardStatus(row.ID) === 1,
    );
  },

  getChallengeHardLevelRed(challenge: number, mapNum = 1): boolean {
    return levels(mapNum, challenge).some((row) => this.getChallengeRewardStatus(row.ID) === 1);
  },

  /** True while the reward of any passed level waits, or one of the book. */
  challengeRedHasRed(): boolean {
    const { bossChallengeLevelRecordMap } = this.getServerData();
    return (
      upper.challengeBossBook.bookRewardsNotReceived ||
      Object.keys(bossChallengeLevelRecordMap).some((id) => this.getChallengeRewardStatus(Number(id)) === 1)
    );
  },

  setBossChallengeLevelRecordMap(map: Counts): void {
    const record = this.getServerData();
    record.bossChallengeLevelRecordMap = higherCounts(record.bossChallengeLevelRecordMap, map);
  },

  setBossChallengeRewardRecordMap(map: Counts): void {
    const record = this.getServerData();
    record.bossChallengeRewardRecordMap = higherCounts(record.bossChallengeRewardRecordMap, map);
  },

  setIsClearData(isClear: boolean): void {
    this.data.isClearData = isClear;
  },

  getIsClearData(): boolean {
    return this.data.isClearData;
  },

  /** One for each level passed. */
  get _stars(): number {
    const ids = Object.keys(this.getServerData().bossChallengeLevelRecordMap);
    return ids.filter((id) => this._isLevelPassed(Number(id))).length;
  },

  _isLevelPassed(levelId: number): boolean {
    return Number(this.getServerData().bossChallengeLevelRecordMap[levelId] ?? 0) >= 1;
  },
});

function levels(mapNum: number, challenge: number): LevelRobotRow[] {
  return Level_Robot_Config.getDatasByKey(mapNum, 'mapNum').filter((row) => row.challenge === challenge);
}
