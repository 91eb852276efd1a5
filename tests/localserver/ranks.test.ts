import { expect, test } from 'vitest';
import { pveScoreConfig } from '#content/rewards/trophies';
import { serverTables } from '#content/serverTables';
import { weekAt } from '#localserver/calendar';
import { report } from '#localserver/ladders/index';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { RoadWay } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import { localServer, type Player } from './client';
import { Desk } from './Desk';

/** Plays an adventure with so many victories in a row. */
async function play(player: Player, wins: number): Promise<void> {
  const apple = JSON.stringify({ id: 3, level: 1, plantSkin: 0 });
  await player.ask('pve/startBattleV1', {});
  for (let i = 0; i < wins; i++) {
    const round = { robotId: '', endless: false, battleResult: BattleResult.win, plantIds: [apple] };
    await player.ask('cup/roundSettlementV1', round);
  }
  await player.ask('cup/settlementV1', { type: SettlementType.finished });
}

const board = (player: Player) => player.ask('cup/getCupNumRankV1', {});

async function newcomer() {
  const server = await localServer();
  const join = async (openId: string): Promise<Player> => {
    const player = server.player(openId);
    await player.login();
    return player;
  };
  return { clock: server.clock, join, player: await join('me') };
}

test('a good run overtakes other players, and everybody sees the same people on the board', async () => {
  const { join, player } = await newcomer();
  const before = (await board(player)).userRankInfo!;
  await play(player, 10);
  const { cupRankInfo, userRankInfo } = await board(player);
  expect(userRankInfo!.ranking).toBeLessThan(Number(before.ranking));
  expect(cupRankInfo![Number(userRankInfo!.ranking)]).toEqual(userRankInfo);
  expect(userRankInfo!.plantIds).toContain('"id":3');

  const other = await join('other');
  const seen = (await board(other)).cupRankInfo!;
  const names = (rows: typeof seen) => rows.filter(({ name }) => name !== '豆豆').map(({ name }) => name);
  expect(names(seen)).toEqual(names(cupRankInfo!));
});

test('others see a new name and a new frame at once', async () => {
  const { join, player } = await newcomer();
  await play(player, 10);
  const [welcome] = (await player.ask('mail/mailHomeV1', {})).mailMap!;
  await player.ask('mail/receiveMailV1', { mailId: welcome!.mailId });
  await player.ask('headBox/wearV1', { id: 102 });
  await player.ask('userInfo/modifyV1', { nickName: '小苗', avatar: '' });
  const { cupRankInfo } = await board(await join('other'));
  expect(cupRankInfo).toContainEqual(expect.objectContaining({ name: '小苗', headBox: 102 }));
});

test('others see a new name at once on the world boss’s board, too', async () => {
  const { join, player } = await newcomer();
  await player.ask('worldBoss/syncRecordV1', { attacksNum: 100, plantIds: [] });
  await player.ask('userInfo/modifyV1', { nickName: '小苗', avatar: '' });
  const { worldBossRankInfo } = await (await join('other')).ask('worldBoss/getWorldBossRankV1', {});
  expect(worldBossRankInfo).toContainEqual(expect.objectContaining({ name: '小苗' }));
});

test('a newcomer goes through three phases at their own pace, then each week ends with a mail', async () => {
  const { clock, player } = await newcomer();
  for (let i = 0; i < 3; i++) await play(player, 10);
  const status = () => player.ask('areaRank/getStatusV1', {});
  for (const phase of [1, 2, 3]) {
    expect(await status()).toMatchObject({ isOpen: true, loopPhase: phase, resetTime: clock.now + 2 * DAY });
    expect((await board(player)).cupRankInfo).toHaveLength(51);
    // each phase asks for more than the one before
    for (let i = 0; i <= phase; i++) await play(player, 10);
    // the player stays away for longer than the phase lasts
    clock.now += 3 * DAY;
    const [result] = (await status()).rewardList!;
    expect(result).toMatchObject({ loopPhase: phase });
    expect(result!.ranking).toBeLessThanOrEqual(10);
    const { diamonds } = (await player.login()).data;
    await player.ask('areaRank/getRewardV1', { loopPhase: phase });
    expect((await player.login()).data.diamonds).toBeGreaterThan(diamonds!);
    expect((await player.ask('areaRank/getRewardV1', { loopPhase: phase })).error).not.toBe(0);
  }
  expect(await status()).toMatchObject({ isOpen: true, loopPhase: 4, resetTime: weekAt(clock.now).end });

  clock.now = weekAt(clock.now).end;
  const prizes = async () =>
    (await player.ask('mail/mailHomeV1', {})).mailMap!.filter(({ mailTitle }) => mailTitle.includes('冲榜'));
  const before = (await prizes()).length;
  await play(player, 10);
  const place = Number((await board(player)).userRankInfo!.ranking);
  // the player comes back after a week without a run, which brings nothing
  clock.now += 15 * DAY;
  const [mail, ...others] = (await prizes()).reverse();
  expect(others).toHaveLength(before);
  expect(Number(/第(\d+)名/.exec(mail!.mailContent)![1])).toBeGreaterThan(place);
});

test('the contest opens with as many trophies as the page asks for', async () => {
  const desk = new Desk();
  const { unlock } = serverTables.globalConfig.find(({ id }) => id === GlobalSetting.risingStar)!;
  const phaseWith = (trophies: number) =>
    desk.change(() => {
      desk.account(`${trophies}`, (own) => Object.assign(own, { userCupNum: trophies, userMaxCupNum: trophies }));
      return desk.account(`${trophies}`).secrets.contest.phase;
    });
  expect([await phaseWith(unlock! - 1), await phaseWith(unlock!)]).toEqual([0, 1]);
});

test('a phase of the contest that began on an older server is still won with the score it asked for there', async () => {
  const desk = new Desk();
  const [begin, end] = [desk.now, desk.now + 2 * DAY];
  const status = await desk.change(() => {
    desk.account('me', (account) => {
      account.userCupNum = 230;
      account.secrets.contest = { phase: 2, begin, end, from: 150, results: [] };
    });
    desk.now = end;
    return desk.ask('me', 'areaRank/getStatusV1', {});
  });
  expect(status!.rewardList![0]!.ranking).toBe(1);
});

test.each([
  ['looks in', true],
  ['stays away', false],
])(
  'a player who %s between the end of the contest and that of the week gets the rewards of both',
  async (_, looksIn) => {
    const { clock, player } = await newcomer();
    const status = () => player.ask('areaRank/getStatusV1', {});
    clock.now = weekAt(clock.now).end + DAY / 2;
    for (let i = 0; i < 3; i++) await play(player, 10);
    for (const phase of [1, 2, 3]) {
      expect(await status()).toMatchObject({ loopPhase: phase });
      clock.now += 2 * DAY;
    }
    if (looksIn) await status();
    clock.now += DAY;
    expect((await status()).rewardList).toHaveLength(3);
    const { mailMap } = await player.ask('mail/mailHomeV1', {});
    expect(mailMap!.filter(({ mailTitle }) => mailTitle === '乱斗冲榜奖励')).toHaveLength(1);
  },
);

test('a week brings its prize once, also when the clock is put right just after its end', async () => {
  const desk = new Desk();
  const { end } = weekAt(desk.now);
  await desk.change(() => desk.account('me', ({ secrets }) => void (secrets.contest.phase = 4)));
  const prizes: number[] = [];
  for (const minutes of [-5, 3, -2, 4]) {
    desk.now = end + minutes * 60_000;
    const { secrets } = await desk.change(() => desk.account('me'));
    prizes.push(secrets.mails.filter(({ mailTitle }) => mailTitle === '乱斗冲榜奖励').length);
    if (minutes < 0) await desk.change(() => desk.visit('me', (call) => report(call, 'cups', 500)));
  }
  expect(prizes).toEqual([0, 1, 1, 1]);
});

test('each step of the trophy road pays once on each of its tracks', async () => {
  const { player } = await newcomer();
  const take = (id: number, rewardId: RoadWay) => player.ask('cup/getCupFreeRewardV2', { id, rewardId });
  expect((await take(2, RoadWay.free)).error).not.toBe(0);
  await play(player, 10);
  expect((await player.ask('userInfo/getRedPointDataV1', {})).data.cupFreeRewardsNotReceived).toBe(true);

  expect((await take(2, RoadWay.free)).rewards).toHaveLength(1);
  expect((await take(2, RoadWay.free)).error).not.toBe(0);
  expect((await take(2, RoadWay.guide)).error).not.toBe(0);
  const taken = await take(2, RoadWay.video);
  expect(taken.pveScoreRewardStateMap).toEqual({ 2: '[1,2]' });

  const { indent } = await player.ask('shop/generateOrderV1', { index: 249, configId: 0 });
  await player.ask('shop/shopBuyV1', { index: 249, cpOrderNo: indent, sessionKey: '' });
  expect((await take(2, RoadWay.guide)).error).toBe(0);
  expect(await player.ask('cup/homePageV1', {})).toMatchObject({ pveScorePayState: 1 });
});

test('a player below the first reset mark keeps all trophies at the end of a season', async () => {
  const resets = pveScoreConfig.filter(({ isReset }) => isReset).map(({ levelAward }) => levelAward);
  expect(resets[0]).toBe(1200);
  const { clock, player } = await newcomer();
  const { resetTime } = await player.ask('cup/homePageV1', {});
  await play(player, 10);
  clock.now = resetTime;
  // below the first score that is reset, nothing is lost
  expect((await player.ask('cup/homePageV1', {})).score).toBe(40);
});
