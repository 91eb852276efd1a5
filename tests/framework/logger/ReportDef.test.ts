import { beforeEach, expect, test, vi } from 'vitest';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ReportFacts } from '#src/upper/ReportFacts';
import { answer } from '#tests/kit/answer';

const passBook = vi.fn<ReportFacts['passBook']>();

beforeEach(() => {
  answer({
    reportFacts: {
      level: 5,
      cups: 120,
      plantCount: (quality: number) => [0, 3, 0, 1][quality]!,
      plantLevels: (quality: number) => [0, 12, 0, 4][quality]!,
      rankedRoom: {},
      run: { rounds: [2, 0, 2, 1], lives: 2, sunshine: 30, row: (isLeft: boolean) => (isLeft ? [1, 26] : []) },
      passBook,
    },
  });
});

test('the texts that reports share sum up the player’s state', () => {
  expect(ReportDef.getUserLevelPlantDes()).toBe('5_3_12_0_0_1_4');
  expect(ReportDef.reportPvpData1()).toBe('-1_-1_0_0_0_0_0');
  expect(ReportDef.getChallengeRoundDataDes()).toBe('4_2_1_1_2');
  expect(ReportDef.getChallengeRoundDataDes2()).toBe('4_1_2_1_2');
  expect(ReportDef.getChallengeRoundDataDes3()).toBe('4_2_1_2');
  expect(ReportDef.getChallengePlantStuckDes(1)).toBe('1-26');
  expect(ReportDef.getRewardsStr([{ detailRewardType: 5, rewardNum: 10 }])).toBe('5_10;');
});

test('the ids of numbered reports follow from their numbers', () => {
  const { P4001, ReportPvp101, ReportPvp1_7, luandouWin10 } = ReportDef;
  expect([P4001, ReportPvp101, ReportPvp1_7, luandouWin10]).toEqual([4001, 25101, 32007, 2160]);
});

test("a report that needs the melee book waits for it, and isn't sent without it", async () => {
  const send = vi.fn();
  passBook.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce({ level: 7, payState: 0 });
  for (let i = 0; i < 2; i++) await ReportDef.getLuanDouBookServerData(send);
  expect(send).toHaveBeenCalledTimes(1);
  expect(ReportDef.getLuanDouBookLevelDes()).toBe('7_');
});
