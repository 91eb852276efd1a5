import { expect, test, vi } from 'vitest';
import { gg } from '#src/framework/gg';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { readReply } from '#src/network/requests/replies';
import { type Scripted, scriptedServer } from '../fixture';

const nothing = { error: 500 };

test.each<{
  name: string;
  replies: Scripted<'pve/startBattleV1'>[];
  toasts: string[];
  failure?: object;
  quiet?: boolean;
}>([
  { name: 'success', replies: [{ error: 0 }], toasts: [] },
  { name: 'a known code', replies: [{ error: 2003, msg: 'x' }], toasts: ['钻石不足'], failure: { error: 2003 } },
  { name: 'a known code, silenced', replies: [{ error: 2003 }], toasts: [], failure: { error: 2003 }, quiet: true },
  { name: 'a code without text', replies: [{ error: -3, msg: '太快了' }], toasts: ['太快了'], failure: { error: -3 } },
  { name: 'a click too many', replies: [{ error: -3 }], toasts: ['操作太快，请稍后再试'], failure: { error: -3 } },
  { name: 'busy once', replies: [{ error: -2 }, { error: 0 }], toasts: [] },
  { name: 'busy twice', replies: [{ error: -2 }, { error: -2, msg: 'x' }], toasts: [], failure: { error: -2 } },
  { name: 'an empty reply', replies: [''], toasts: ['数据异常'], failure: nothing, quiet: true },
  { name: 'an empty object', replies: ['{}'], toasts: ['数据异常'], failure: nothing },
  { name: 'a page in place of a reply', replies: ['<html>'], toasts: ['数据异常'], failure: nothing },
  { name: 'a refused status', replies: [502], toasts: ['网络错误'], failure: nothing },
  { name: 'no network', replies: [null], toasts: ['网络错误'], failure: nothing, quiet: true },
])('one callback runs once after $name', async ({ replies, toasts, failure, quiet }) => {
  const game = scriptedServer();
  game.answer('pve/startBattleV1', ...replies);
  const [ok, fail] = [vi.fn(), vi.fn()];
  CommonRequest.getInstance().toRequest('pve/startBattleV1', {}, ok, fail, !quiet);
  await game.pass(10_000);
  expect([ok.mock.calls.length, fail.mock.calls.length]).toEqual(failure ? [0, 1] : [1, 0]);
  if (failure) expect(fail.mock.lastCall![0]).toMatchObject(failure);
  expect(game.toasts).toEqual(toasts);
  expect(game.sent).toHaveLength(replies.length);
});

test.each([
  ['demonTower/victorySettlementV1', {}, { rewards: [] }],
  ['demonTower/passHomePageV1', {}, { isBuyPass: false, getFreeIds: [], payChooseCardMap: {} }],
  [
    'soloArenaGamePass/homepageV1',
    { soloGamePassLevel: 1, soloGamePassPayState: 0, soloGamePassLevelDailyReward: 0, soloInitSeasonId: 1 },
    { soloGamePassFreeLevelMap: {}, soloGamePassPayChooseMap: {} },
  ],
  [
    'pvp/homePageV1',
    { pvpState: 0, pvpScore: 0, lowest: 0, highest: 99, sectionId: 1, seasonId: 1, seasonCloseTime: 9 },
    { pvpDailyRemainderArenaCoinNum: 0, pvpScoreGetList: [] },
  ],
  ['bossChallengePass/homePageV1', {}, { bossChallengePayState: 0, bossPassFreeLevelMap: {} }],
  [
    'worldBoss/homePageV1',
    { activityStartTime: 1, activityEndTime: 2, worldBossTotalHp: 3 },
    { userTotalDamage: 0, worldBossHp: 0 },
  ],
  ['soloArena/getLastSeasonScoreV1', {}, { lastSeasonMap: {} }],
  ['task/getNewPlayerTaskRewardV2', { rewardInfoBeans: [] }, { rewardInfoBeans: [] }],
  ['pvp/talentHomePageV1', { pvpTalentChooseInfo: null, pvpTalentIds: ['1'] }, { pvpTalentChooseInfo: [] }],
  ['dispatchNew/getRewardsV1', { rewards: [], typeList: [1] }, { hangUpStartTime: 0, typeList: [1] }],
  ['task/homePageV1', { weeklyTaskRewardRecord: { 201: 1 } }, { dailyTaskExp: 0, dailyTaskRewardRecord: {} }],
  [
    'dispatchNew/homePageV1',
    { unlockNum: 1, maxHangUpHour: 12, maxFastCount: 2 },
    { dispatchPlantIdMap: {}, fastCount: 0 },
  ],
  ['soloArena/getAdRewardV1', { pvpDailyRemainderArenaCoinNum: 5 }, { rewards: [] }],
  ['soloArenaTalent/unlockTalentV1', {}, { userSoloTalentMap: {} }],
  ['commercialActivity/flRaffleTicketHomePageV1', {}, { flRaffleTicketActivityRewardMap: {} }],
  ['peakBattlefield/getPreliminaryResultV1', {}, { state: false, data: [] }],
  ['championships/getRankV1', {}, { isCan: false, isGet: false }],
  [
    'soloArena/homePageV1',
    { score: 0, sectionId: 1, seasonId: 1, seasonCloseTime: 9, state: 0, pvpDailyRemainderArenaCoinNum: 5 },
    { soloMaxSectionId: 0 },
  ],
  ['areaRank/homePageV1', { resetTime: 9, loopPhase: 4 }, { buyGiftCountMap: {}, getDayReward: false }],
  ['room/getArenaTalentV1', {}, { arenaTalentIds: [] }],
  ['room/getUserRoomBattleRecordV1', {}, { records: [] }],
  ['pvpScore/homepageV1', { score: 0, maxScore: 0, arenaCoin: 0 }, { getRewards: [], selectCard: {} }],
  ['pvpScore/getRewardV1', { arenaCoin: 0, mapId: 3 }, { pvpScoreGetList: [], rewards: [] }],
  [
    'pvpGamePass/homepageV1',
    { pvpGamePassLevel: 1, pvpGamePassPayState: 0, pvpGamePassLevelDailyReward: 0 },
    { pvpGamePassFreeLevelMap: {}, pvpGamePassPayChooseMap: {}, levelDailyBuyNumMap: {} },
  ],
  ['newYear/homePageV1', {}, { newYearActivityOpenState: false, userNewYearExchangeNumMap: {}, userRedLantern: 0 }],
  ['pve/entryEndlessV1', { pveEndlessRobotList: [] }, { multipleRewardTimes: 0 }],
  ['cup/settlementV1', {}, { cupNum: 0 }],
  ['pve/getPveRewardV1', {}, { endlessRewardInfoBeans: [], multipleEndlessRewardInfoBeans: [] }],
] as const)('%s may leave out what is 0 or empty', async (path, reply, heard) => {
  const game = scriptedServer();
  game.answer(path, JSON.stringify({ error: 0, ...reply }));
  const ok = vi.fn();
  CommonRequest.getInstance().toRequest(path, {} as never, ok);
  await game.pass(100);
  expect(ok).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(heard));
});

test('numbers that a server writes as texts are numbers to the game', () => {
  const told = { heroesRoadChooseCardId: '42', heroesRoadPayRewardMap: { 3: '1' }, heroesRoadDrawGetIdSet: ['4'] };
  const reply = readReply('activityOfUpStar/heroesRoadHomePageV1', JSON.stringify({ error: 0, ...told }));
  expect(reply).toMatchObject({
    heroesRoadChooseCardId: 42,
    heroesRoadPayRewardMap: { 3: 1 },
    heroesRoadDrawGetIdSet: [4],
  });
  const passed = { error: 0, layers: 2, hangUpStartTime: '1798000000000' };
  expect(readReply('dispatchNew/passLayersV1', JSON.stringify(passed))?.hangUpStartTime).toBe(1_798_000_000_000);
});

test.each<{ name: string; replies: Scripted<'rune/decomposeV1'>[]; heard: string }>([
  { name: 'lost answers', replies: [null, 502, '{"err', { rewards: [] }], heard: 'ok' },
  { name: 'a lost answer and a refusal', replies: [null, { error: 7, msg: '没有符文' }], heard: 'refused' },
  { name: 'an answer that lacks what it must hold', replies: [{ rewards: null }], heard: 'refused' },
])(
  'a request that may take effect only once is repeated until the server has answered: $name',
  async ({ replies, heard }) => {
    const game = scriptedServer();
    game.answer('rune/decomposeV1', ...replies);
    const calls: string[] = [];
    CommonRequest.getInstance().toRequest(
      'rune/decomposeV1',
      { decomposeRuneIds: [1] },
      () => calls.push('ok'),
      () => calls.push('refused'),
    );
    await game.pass(20_000);
    expect(calls).toEqual([heard]);
    expect(game.sent).toHaveLength(replies.length);
    expect(new Set(game.sent.map(({ body }) => body.requestId)).size).toBe(1);
    expect(game.sent[0]!.body.requestId).toEqual(expect.any(String));
  },
);

test.each([
  ['one lost answer', [null, { indent: '1_2_3' }], 'ok', []],
  ['two of them', [null, null], 'failed', ['网络错误']],
] as const)('an order is asked for once more when nobody answers: %s', async (_, replies, heard, toasts) => {
  const game = scriptedServer();
  game.answer('shop/generateOrderV1', ...replies);
  const calls: string[] = [];
  const order = { index: 2, configId: 0 };
  const end = (how: string) => () => void calls.push(how);
  CommonRequest.getInstance().toRequest('shop/generateOrderV1', order, end('ok'), end('failed'));
  await game.pass(10_000);
  expect([calls, game.toasts, game.sent.length]).toEqual([[heard], toasts, 2]);
});

test('a reply without its required fields never reaches the caller; other damaged fields count as missing', async () => {
  const game = scriptedServer();
  game.answer('card/drawCardV1', { drawCardResult: null }, { drawCardResult: [], chooseGiftProgressMap: null });
  const [ok, fail] = [vi.fn(), vi.fn()];
  const draw = { cardPoolId: 1, drawCardNum: 10 };
  for (let i = 0; i < 2; i++) {
    CommonRequest.getInstance().toRequest('card/drawCardV1', draw, ok, fail);
    await game.pass(100);
  }
  expect(fail).toHaveBeenCalledExactlyOnceWith(nothing);
  expect(ok).toHaveBeenCalledExactlyOnceWith({ error: 0, drawCardResult: [] });
  expect(game.sent[0]!.body).toMatchObject({ gameId: '10001', openId: '', ...draw });
});

test('the log names no secrets', async () => {
  const game = scriptedServer();
  const log = vi.spyOn(gg.logger, 'log');
  const secrets = { sessionKey: 'top-secret', purchaseToken: 'top-secret' };
  CommonRequest.getInstance().toRequest('shop/shopBuyV1', { index: 7, ...secrets });
  await game.pass(100);
  expect(game.sent[0]!.body).toMatchObject(secrets);
  expect(log.mock.calls.flat().join()).toContain('"index":7');
  expect([...log.mock.calls.flat(), ...game.console].join()).not.toContain('top-secret');
});
