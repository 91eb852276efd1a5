import { expect, test, vi } from 'vitest';
import { serverTables } from '#content/serverTables';
import type { Account } from '#localserver/accounts/Account';
import { newRun } from '#localserver/accounts/AdventureRun';
import { newAccount } from '#localserver/accounts/newAccount';
import { rewardOf } from '#localserver/accounts/runRewards';
import { PlayedRuns } from '#localserver/rivals/PlayedRuns';
import { luckIdOf } from '#localserver/services/player';
import { readLineup } from '#src/battle/units/readLineup';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { rewrite } from '#tests/kit/rewrite';
import { storedAccount } from '#tools/storedAccount';
import { folder, localServer, type Player } from './client';
import { SocketClient } from './socketClient';

const { win, loss } = BattleResult;
const { finished, abandoned } = SettlementType;

const row = (level = 1) => [JSON.stringify({ id: ActionPlant.apple, plantSkin: 0, level })];
const round = (me: Player, battleResult: BattleResult, plantIds = row()) =>
  me.ask('cup/roundSettlementV1', { robotId: '', endless: false, battleResult, plantIds });

/** A player in a run whose rounds have had these results. The run isn't settled yet. */
async function played(results: readonly BattleResult[]) {
  const server = await localServer();
  const me = server.player();
  const { data } = await me.login();
  await me.ask('pve/startBattleV1', {});
  for (const result of results) await round(me, result);
  return { ...server, me, gold: Number(data.goldCoin) };
}

const tenWins = Array(10).fill(win);

test('a run is rewarded once, however often the client asks', async () => {
  const { me, player, gold } = await played([loss, ...tenWins]);
  expect(await round(me, win)).not.toMatchObject({ error: 0 });
  const reward = await me.ask('pve/getPveRewardV1', { isVideo: false });
  expect(reward.rewardInfoBeans).toContainEqual(expect.objectContaining({ detailRewardType: EAwardType.GOLD }));
  const trophies = await me.ask('cup/settlementV1', { type: finished });
  expect(trophies).toMatchObject({ error: 0, cupNum: 40, baseTrophy: 32, winningStreak: 8 });
  expect(await me.ask('pve/getPveRewardV1', { isVideo: false })).toEqual(reward);
  expect(await me.ask('cup/settlementV1', { type: finished })).toEqual(trophies);
  const again = player();
  const { data } = await again.login();
  expect([data.goldCoin, data.userCupNum]).toEqual([gold + 300, 40]);
  // The reward also brings copies of a plant from the run: one for every second victory.
  const apple = (data.userCardMap! as Record<string, string>)[ActionPlant.apple]!;
  expect(JSON.parse(apple)).toMatchObject({ excessCardsNum: 5 });
  expect(await again.ask('pve/getPveRewardV1', { isVideo: false })).not.toMatchObject({ error: 0 });
});

test('a round counts once, also for a client that has missed the answer and tells it again days later', async () => {
  const { clock, me } = await played([]);
  const report = { robotId: '', endless: false, battleResult: win, plantIds: row(), requestId: 'a1' };
  for (const requestId of ['b1', 'b2']) {
    expect(await me.ask('cup/roundSettlementV1', report)).toMatchObject({ error: 0 });
    clock.now += 2 * DAY;
    // With a new answer, the server forgets the old ones.
    await me.ask('itemSpend/spendGoldCoinV1', { spendNum: 1, requestId });
  }
  // Refused after ten victories.
  for (let wins = 1; wins < 10; wins++) expect(await round(me, win)).toMatchObject({ error: 0 });
});

test('a newcomer’s first run counts, though the server hasn’t heard of its start', async () => {
  const { player } = await localServer();
  const me = player();
  await me.login();
  expect(await round(me, win)).toMatchObject({ error: 0 });
  expect(await me.ask('cup/settlementV1', { type: finished })).toMatchObject({ error: 0 });
});

test('three short runs raise a new player to the second level', async () => {
  const { me, player } = await localServer().then((server) => ({ ...server, me: server.player() }));
  await me.login();
  for (let run = 0; run < 3; run++) {
    await me.ask('pve/startBattleV1', {});
    for (let wins = 0; wins < 4; wins++) await round(me, win);
    await me.ask('pve/getPveRewardV1', { isVideo: false });
    expect(await me.ask('cup/settlementV1', { type: finished })).toMatchObject({ error: 0 });
  }
  expect((await player().login()).data.userExpInfo).toEqual({ userRating: 2, userExp: 0, needExp: 90 });
});

test('a player who gives up gets no reward, and trophies never fall below 0', async () => {
  const { me, player, gold } = await played([win, loss]);
  expect(await me.ask('cup/settlementV1', { type: abandoned })).toMatchObject({ error: 0, cupNum: 0 });
  // The reply may be lost: a player who plays on isn't shown rewards that won't come.
  expect(await me.ask('pve/homePageV1', {})).toMatchObject({ isRunSettled: true });
  expect(await me.ask('pve/getPveRewardV1', { isVideo: false })).not.toMatchObject({ error: 0 });
  const again = player();
  expect((await again.login()).data).toMatchObject({ goldCoin: gold, userCupNum: 0 });
  // The player's device may still keep the run.
  expect(await again.ask('pve/homePageV1', {})).toMatchObject({ isRunSettled: true });
  await again.ask('pve/startBattleV1', {});
  expect(await again.ask('pve/homePageV1', {})).toMatchObject({ isRunSettled: false });
});

test.each([
  ['a plant better than the player’s own', row(9)],
  ['more plants than there are places', Array(6).fill(row()[0])],
  ['no plant at all', ['apple']],
])('a round isn’t counted with %s', async (_what, plantIds) => {
  const { me } = await played([]);
  expect(await round(me, win, plantIds)).not.toMatchObject({ error: 0 });
});

const apple = { name: 'apple', cultivateLV: 1, buffData: { hp: 3, att: 2 } } as const;

/** Reports a player's row at the end of the second round, so that others can meet it. */
const leave = (who: Player, unit: object) =>
  who.ask('syncData/syncRoundInfoV1', {
    roundInfo: [[], [null, unit as typeof apple]],
    roundsNum: 2,
    groupIdArray: [-1, -1],
    otherDataList: [{}, { bwcAddHPNum: 4 }],
  });
const match = (who: Player, rounds = 1) => who.ask('match/getMatchingUserV2', { rounds, numberOfGames: 6 });

test('players meet rows that others left in the same round, and learn nothing that lets them log in as those', async () => {
  const { player } = await localServer();
  const [me, rival] = [player('me'), player('rival')];
  for (const each of [me, rival]) await each.login();
  await leave(me, apple);
  expect(await match(me)).toEqual({ error: 0, userSectionData: [] });
  await leave(rival, { ...apple, film: 'long' });
  const met = await match(me);
  const { userId } = await SocketClient.login(rival.address, 'rival');
  expect(met).toMatchObject({ userId: `00001${userId}`, roundsIndex: 1 });
  // The id can't be worked out from the rival's login name.
  expect(userId).not.toBe(luckIdOf(['1', 'rival', '201']));
  expect(met).toMatchObject({ userSectionData: [null, apple], otherData: { bwcAddHPNum: 4 } });
  expect(JSON.stringify(met)).not.toMatch(/rival|film/);
  expect(await match(me, 0)).toEqual({ error: 0, userSectionData: [] });
});

test('a round brings the same rival at each search, and each run another one', async () => {
  const { player } = await localServer();
  const [me, ...rivals] = ['me', 'a', 'b', 'c', 'd', 'e'].map(player);
  for (const each of [me!, ...rivals]) await each.login();
  for (const rival of rivals) await leave(rival, apple);
  const met: unknown[] = [];
  for (let run = 0; run < 8; run++) {
    await me!.ask('pve/startBattleV1', {});
    const tries = await Promise.all(Array.from({ length: 8 }, () => match(me!)));
    expect(new Set(tries.map(({ userId }) => userId)).size).toBe(1);
    met.push(tries[0]!.userId);
  }
  expect(new Set(met).size).toBeGreaterThan(1);
});

test('a run among many players meets many different ones', async () => {
  const { player } = await localServer();
  const me = player('me');
  await me.login();
  // So many that chance never brings the same few.
  const length = 24;
  for (let i = 0; i < 20; i++) {
    const other = player(`other${i}`);
    await other.login();
    const roundInfo = Array.from({ length }, () => [apple]);
    await other.ask('syncData/syncRoundInfoV1', { roundInfo, roundsNum: length, groupIdArray: [], otherDataList: [] });
  }
  await me.ask('pve/startBattleV1', {});
  const met = new Set<string | undefined>();
  for (let rounds = 0; rounds < length; rounds++) met.add((await match(me, rounds)).userId);
  expect(met.size).toBeGreaterThan(5);
});

test('an experienced player meets rivals, and the same one again though others have left rows meanwhile', async () => {
  const prepared = vi.spyOn(PlayedRuns.prototype, 'prepare');
  const { player } = await localServer();
  const [me, other] = [player('me'), player('other')];
  for (const each of [me, other]) await each.login();
  await me.ask('pve/startBattleV1', {});
  let rounds = 0;
  const search = () => me.ask('match/getMatchingUserV2', { rounds, numberOfGames: 20 });
  // A robot comes in the first round, and whenever the rival's adventure couldn't be played in time.
  expect(await search()).toEqual({ error: 0, userSectionData: [] });
  const next = async () => {
    for (;;) {
      expect(await round(me, loss)).toMatchObject({ error: 0 });
      await Promise.all(prepared.mock.results.map(({ value }) => value));
      rounds++;
      const reply = await search();
      if (reply.nick) return reply;
    }
  };
  const found = await next();
  expect(found).toMatchObject({ avatar: expect.any(String), roundsIndex: rounds });
  expect(readLineup(found.userSectionData)!.some((unit) => unit)).toBe(true);
  const rows = Array.from({ length: 60 }, () => [apple]);
  await other.ask('syncData/syncRoundInfoV1', { roundInfo: rows, roundsNum: 60, groupIdArray: [], otherDataList: [] });
  expect(await search()).toEqual(found);
  // The other player and further rivals come, too. If they never did, the run's last round would end the test.
  const met = new Set([found.nick]);
  while (met.size < 3 || !met.has('豆豆')) met.add((await next()).nick);
});

test('ten victories bring better rivals in the next run, fewer bring weaker ones', async () => {
  const dataDir = folder();
  const { close, player } = await localServer({ dataDir });
  const me = player('me');
  await me.login();
  for (const results of [tenWins, tenWins, [loss]]) {
    await me.ask('pve/startBattleV1', {});
    await me.ask('match/getMatchingUserV2', { rounds: 0, numberOfGames: 20 });
    for (const result of results) await round(me, result);
    await me.ask('cup/settlementV1', { type: finished });
  }
  await close();
  expect((await storedAccount(dataDir, ['1', 'me', '201'])).secrets.rung).toBe(1);
});

test('rows that can’t be built or that no player can have are never met', async () => {
  const { player } = await localServer();
  const [me, cheat] = [player('me'), player('cheat')];
  for (const each of [me, cheat]) await each.login();
  const much = { hp: 300, att: 1 };
  for (const wrong of [
    { foodBuff: 5 },
    { name: 'zombie' },
    { cultivateLV: 9 },
    { buffData: { hp: 90_000, att: 1 } },
    { buffData: much, tempData: much },
    { baseData: much },
    { hurtSubPercent: 100 },
    { name: 'burnfruits', other: 1e6 },
    { foodBuff: [{ foodSkillTime: -1, foodState: 'criticalHit', parameter: [1e6, 100, 0] }] },
    { runes: [{ incrementId: 1, id: 1, level: 5 }] },
  ]) {
    expect(await leave(cheat, { ...apple, ...wrong })).toMatchObject({ error: 0 });
    expect(await match(me), JSON.stringify(wrong)).toEqual({ error: 0, userSectionData: [] });
  }
});

test('the endless mode: three runs a day, floor by floor, one box for a video', async () => {
  const { me, clock } = await played(tenWins);
  const enter = (multipleReward: boolean) => me.ask('pve/entryEndlessV1', { multipleReward });
  const floor = (roundNum: number) => me.ask('pve/syncEndlessRoundV2', { roundNum });
  const box = () => me.ask('pve/getPveRewardV1', { isVideo: true });
  const entered = await enter(true);
  expect(entered).toMatchObject({ error: 0, pveEndLessRoundNum: 0, multipleRewardTimes: 3 });
  expect(entered.pveEndlessRobotList).toHaveLength(40);
  expect([(await floor(2)).error, (await floor(1)).error, (await floor(2)).error]).toEqual([expect.any(Number), 0, 0]);
  expect(await me.ask('pve/homePageV1', {})).toMatchObject({ pveEndlessState: 1, pveEndLessRoundNum: 2 });
  const best = (winNum: number) => me.ask('endlessMode/updateWinNumV1', { winNum });
  expect([(await best(4)).error, (await best(3)).error, (await best(2)).error]).toEqual([expect.any(Number), 0, 0]);
  expect((await me.login()).data).toMatchObject({ endlessModeWinNum: 3 });
  expect(await box()).not.toMatchObject({ error: 0 });
  await me.ask('cup/settlementV1', { type: finished });
  expect([(await box()).error, (await box()).error === 0]).toEqual([0, false]);

  await me.ask('pve/startBattleV1', {});
  for (const result of tenWins) await round(me, result);
  expect(await enter(false)).toMatchObject({ error: 11 });
  clock.now += 24 * 60 * 60 * 1000;
  expect(await enter(false)).toMatchObject({ error: 0, multipleRewardTimes: 1 });
});

test('an endless run whose settlement broke off has no opponents left but those it has beaten', async () => {
  const { me } = await played(tenWins);
  await me.ask('pve/entryEndlessV1', { multipleReward: false });
  await me.ask('pve/syncEndlessRoundV2', { roundNum: 1 });
  const floors = async () => (await me.ask('pve/homePageV1', {})).pveEndlessRobotList.map((robot) => robot.roundsIndex);
  expect(await floors()).toHaveLength(40);
  await me.ask('pve/getPveRewardV1', { isVideo: false });
  expect(await floors()).toEqual([1]);
});

test('the box of a floor holds copies only of plants that can still take some', () => {
  const floor = serverTables.pveEndlessConfig.find(({ id }) => id === 3);
  rewrite(floor, { orangeHeroNum: [], purpleHeroNum: [[1, 0]], blueHeroNum: [[2, 100]] });
  const [left, ...complete] = plantsOfChoice(serverTables.cardConfig, { rarity: PlantRareType.ordinary });
  const userCardMap = Object.fromEntries(
    complete.map(({ id }) => [id, JSON.stringify({ id, level: 16, excessCardsNum: 0 })]),
  );
  const account: Account = { ...newAccount(0), userCardMap };
  const run = { ...newRun(), endless: { floor: 3, opponents: [], times: 1 } };
  const [, ...plants] = rewardOf(run, account).endlessRewardInfoBeans;
  expect(plants).toEqual([{ rewardType: ERewardTypes.card, detailRewardType: left!.id, rewardNum: 2 }]);
});

test('sunshine that no run can hold is refused', async () => {
  const { me } = await played([]);
  const set = (num: number) => me.ask('prepare/setSunshineV1', { function: 0, round: 0, isUseItem: false, num });
  expect([(await set(9)).error, (await set(-1)).error === 0, (await set(1e9)).error === 0]).toEqual([0, false, false]);
  const add = { function: 0, reason: 2, isUseItem: false, num: -3 };
  expect(await me.ask('prepare/addSunshineV1', add)).toEqual({ error: 0 });
});

test('a newcomer’s free plant can be claimed once', async () => {
  const { me } = await played([]);
  const claim = (cardId: number) => me.ask('card/getNewPersonRewardV1', { cardId });
  expect((await claim(ActionPlant.juzi)).error).toBe(0);
  expect((await claim(ActionPlant.juzi)).error).not.toBe(0);
  expect((await claim(ActionPlant.pear)).error).not.toBe(0);
});
