import { expect, test, vi } from 'vitest';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { EVideoScene } from '#src/enums/run';
import { DAY } from '#src/framework/data/TimeUtils';
import { vq_common } from '#src/platform/vq_common';
import { Level_Robot_Config } from '#src/tables/configs';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { serverTables } from '#src/tables/server/index';
import { playerWorld } from './fixture';

test('a finished tutorial is stored once, and while payments are closed all count as finished', async () => {
  const { user } = await playerWorld({ upper: { guide: { isTeaching: true } } });
  user.addGuide(GUIDETYPE.NEWUSER);
  user.addGuide(GUIDETYPE.NEWUSER);
  expect([user.data.guide, user.getGuideStepNew()]).toEqual([[GUIDETYPE.NEWUSER], -1]);
  expect([user.hasGuide(GUIDETYPE.NEWUSER), user.hasGuide(GUIDETYPE.SELL)]).toEqual([true, false]);
  vi.spyOn(vq_common.config, 'getUms_IOS_PayOpen').mockReturnValue(false);
  expect(user.hasGuide(GUIDETYPE.SELL)).toBe(true);
});

test('while no tutorial can run, all of them count as finished', async () => {
  const { user } = await playerWorld();
  expect(user.hasGuide(GUIDETYPE.NEWUSER)).toBe(true);
});

test('the first tutorial resumes at a step from which it can go on', async () => {
  const { user } = await playerWorld();
  const resumed = [-1, 4, 5, 6, 8, 10, 11, 14, 15, 16, 20, 21, 26, 28, 30].map((step) => {
    user.data.guideStepN = step;
    user.checkNewUserGuide();
    return user.getGuideStepNew();
  });
  expect(resumed).toEqual([0, 0, 5, 5, 7, 9, 13, 13, 15, 17, 19, 20, 25, 27, 30]);
});

test('a player who has finished runs isn’t taught what comes before the first fight', async () => {
  const isTaught = async (roundAllNum: number, guideStepN: number) => {
    const { user } = await playerWorld({ save: { roundAllNum, guideStepN } });
    return user.data.guide.includes(GUIDETYPE.NEWUSER);
  };
  const known = [await isTaught(1, 0), await isTaught(1, 13)];
  expect([...known, await isTaught(0, 13), await isTaught(1, 17)]).toEqual([true, true, false, false]);
});

test('the battles of a day are counted from zero each day', async () => {
  const { user } = await playerWorld();
  const enter = () => {
    user.addDailyEnterGameNum();
    return user.getDailyEnterGameNum();
  };
  const first = [enter(), enter()];
  vq_common.servertime.setServertime(vq_common.servertime.now + DAY);
  expect([...first, enter(), user.getAllEnterGameNum()]).toEqual([1, 2, 1, 3]);
});

test('a video that was booked before midnight doesn’t count for the new day', async () => {
  const { user, server, pass } = await playerWorld();
  const watched = async (bookedAt: number) => {
    server.answer('video/addUserVideoNumV1', { error: 0, bookedAt });
    user.addVideoCount_ForGuanYingHaoLi();
    await pass(100);
    return user.getServerData().userDailyVideoNum;
  };
  const { now } = vq_common.servertime;
  expect([await watched(now - DAY), await watched(now)]).toEqual([0, 1]);
});

test('an attempt against the world boss is stored at once, and its damage counts from 0', async () => {
  const { user, uploads, pass } = await playerWorld({ save: { worldBoss_TenRoundHarm: 9 } });
  user.setWorldBossChallengeTimes(0);
  await pass(100);
  expect([uploads(), user.worldBoss_TenRoundHarm]).toEqual([0, 9]);
  user.setWorldBossChallengeTimes(1, 77);
  await pass(100);
  expect(uploads()).toBe(1);
  expect(user.data).toMatchObject({
    worldBoss_ChallengeTimes: 1,
    worldBoss_ChallengeLastTime: 77,
    worldBoss_DailyChallengeTimes: 1,
    worldBoss_TenRoundHarm: 0,
  });
});

const level = (ID: number, checkpoint: number | string, challenge = 1) =>
  ({ ID, checkpoint, challenge, mapNum: 1, belong: 1 }) as LevelRobotRow;

test('the boss challenge knows the player’s levels, rewards and red points', async () => {
  const updateChallengeBossDataToServer = vi.fn();
  const server = { bossChallengeLevelRecordMap: { 1: '1', 2: 1, 9: '2' }, bossChallengeRewardRecordMap: { 1: 1 } };
  const { user } = await playerWorld({ server, upper: { challengeBoss: { updateChallengeBossDataToServer } } });
  Level_Robot_Config.InitDataWith([level(1, 1), level(2, '2'), level(3, 3), level(9, '4|5')]);
  expect([user.getChanllengeLv(0), user.getChanllengeLv(1), user.getChanllengeLv()]).toEqual([2, 0, 2]);
  expect([1, 2, 3].map((id) => user.getChallengeRewardStatus(id))).toEqual([2, 1, 0]);
  expect([user.challengeBossModeIsOver(0), user.challengeBossModeIsOver(2)]).toEqual([false, true]);
  expect([user.getChallengeRed(1, 1), user.getChallengeRed(2, 1), user.getChallengeHardLevelRed(2)]).toEqual([
    true,
    false,
    false,
  ]);
  for (const [id, isPassed] of [
    [1, true],
    [3, false],
    [3, true],
  ] as const)
    user.setChallengeBossLevelStatus(id, isPassed);
  expect(updateChallengeBossDataToServer.mock.calls.map(([passed]) => passed)).toEqual([{ configId: 3 }]);
});

test.each([
  [0, undefined, { isNew: true, needWin: 4, newAllRound: 4 }],
  [3, undefined, { isNew: true, needWin: 10, newAllRound: 10 }],
  [5, { unlock: 6, unlockType: 3 }, { isNew: false, needWin: 10, newAllRound: 10 }],
  [6, { unlock: 6, unlockType: 3 }, { isNew: false, needWin: 10, newAllRound: 50 }],
  [6, { unlock: -1, unlockType: 3 }, { isNew: false, needWin: 10, newAllRound: 10 }],
  [6, { unlock: 300, unlockType: 1 }, { isNew: false, needWin: 10, newAllRound: 50 }],
])('the goal after %i runs with the treasure at %o', async (runs, treasure, goal) => {
  const { user } = await playerWorld({ save: { roundAllNum: runs }, server: { userMaxCupNum: 300 } });
  vi.spyOn(serverTables, 'getGlobalConfg').mockReturnValue(
    treasure ? { id: GlobalSetting.secretTreasure, ...treasure } : null,
  );
  expect(user.checkNewUserNeed()).toEqual(goal);
});

test('a video counts when the server agrees', async () => {
  const { user, server, events, pass } = await playerWorld();
  const path = 'video/addUserVideoNumV1';
  server.answer(path, { error: 5 });
  user.addVideoCount_ForGuanYingHaoLi();
  await pass(100);
  expect([user.totalVideoCount, user.serverData.userDailyVideoNum, events]).toEqual([0, 0, []]);
  server.answer(path, { error: 0, videoNumMap: { [EVideoScene.WatchMovie]: '3' } });
  user.addVideoCount_ForGuanYingHaoLi();
  await pass(100);
  expect([user.totalVideoCount, user.serverData.userDailyVideoNum]).toEqual([3, 1]);
  expect(events).toEqual(['OnUpdateRedPot {"online":true}', 'VideoTotalUpdate']);
});

test('a video counts once, however often it or its answer is lost', async () => {
  const { user, server, pass } = await playerWorld();
  const path = 'video/addUserVideoNumV1';
  server.answer(path, { error: 0, videoNumMap: { [EVideoScene.WatchMovie]: 1 } });
  server.spoil(path, 'drop', 'lose', 'lose');
  user.addVideoCount_ForGuanYingHaoLi();
  await pass(60_000);
  expect([user.totalVideoCount, user.serverData.userDailyVideoNum]).toEqual([1, 1]);
  expect(new Set(server.to(path).map(({ body }) => body.requestId)).size).toBe(1);
});

test.each([
  [4, { 1: 1 }, true],
  [3, { 1: 1 }, false],
  [9, { 1: 1, 2: 1, 3: 1 }, false],
])(
  'the red point for invitations with %i friends and the tiers taken: %o',
  async (friends, friendsRewardMap, invite) => {
    const { user, server, events, pass } = await playerWorld({ server: { friendsRewardMap } });
    server.answer('friends/homePageV1', { error: 0, userFriends: Array(friends).fill({}) });
    user.checkInviteRwd();
    await pass(100);
    expect(events).toEqual([`OnUpdateRedPot {"invite":${invite}}`]);
  },
);

test('trophies can fall, but the highest count stays', async () => {
  const { user } = await playerWorld({ server: { userCupNum: 100, userMaxCupNum: 120 } });
  user.addCup(30);
  user.addCup(-50);
  expect([user.getCup(), user.getMaxCup()]).toEqual([80, 130]);
});

test('the report of leaving names the last step that the newcomer has reached', async () => {
  const { user } = await playerWorld();
  const report = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  user.newUserReport(601, 'a', 'b');
  user.newUserReport(17);
  user.newUserReport(801);
  user.newUserReport(601, 'a', 'b');
  expect(report.mock.calls.map(([id, , second]) => [id, second])).toEqual([
    [601, 'b'],
    [17, undefined],
    [801, undefined],
    [601, 'b_17'],
  ]);
});
