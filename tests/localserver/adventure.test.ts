import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import { localServer, type Player } from './client';

const { win, loss } = BattleResult;
const { finished, abandoned } = SettlementType;

const row = (level = 1) => [JSON.stringify({ id: ActionPlant.apple, plantSkin: 0, level })];
const round = (me: Player, battleResult: BattleResult, plantIds = row()) =>
  me.ask('cup/roundSettlementV1', { robotId: '', endless: false, battleResult, plantIds });

/** A player whose run has ended so. */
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
  // The plants that have fought grow by it.
  const apple = (data.userCardMap as Record<string, string>)[ActionPlant.apple]!;
  expect(JSON.parse(apple)).toMatchObject({ excessCardsNum: 5 });
  expect(await again.ask('pve/getPveRewardV1', { isVideo: false })).not.toMatchObject({ error: 0 });
});

test('who gives up gets no reward, and nobody falls below 0 trophies', async () => {
  const { me, player, gold } = await played([win, loss]);
  expect(await me.ask('cup/settlementV1', { type: abandoned })).toMatchObject({ error: 0, cupNum: 0 });
  expect((await player().login()).data).toMatchObject({ goldCoin: gold, userCupNum: 0 });
});

test.each([
  ['a plant better than the player’s own', row(9)],
  ['more plants than there are places', Array(6).fill(row()[0])],
  ['no plant at all', ['apple']],
])('a round isn’t counted with %s', async (_what, plantIds) => {
  const { me } = await played([]);
  expect(await round(me, win, plantIds)).not.toMatchObject({ error: 0 });
});

test('players meet the rows that others left at the same round', async () => {
  const { player } = await localServer();
  const [me, rival, cheat] = [player('me'), player('rival'), player('cheat')];
  for (const each of [me, rival, cheat]) await each.login();
  const apple = { name: 'apple', cultivateLV: 1, buffData: { hp: 3, att: 2 } } as const;
  const leave = (who: Player, unit: object) =>
    who.ask('syncData/syncRoundInfoV1', {
      roundInfo: [[], [null, unit as typeof apple]],
      roundsNum: 2,
      groupIdArray: [-1, -1],
      otherDataList: [{}, { bwcAddHPNum: 4 }],
    });
  await leave(me, apple);
  await leave(cheat, { ...apple, buffData: { hp: 1e9, att: 1 } });
  const match = (rounds: number) => me.ask('match/getMatchingUserV2', { rounds, numberOfGames: 6 });
  expect(await match(1)).toEqual({ error: 0, userSectionData: [] });
  await leave(rival, apple);
  expect(await match(1)).toMatchObject({
    userId: '00001rival',
    roundsIndex: 1,
    userSectionData: [null, apple],
    otherData: { bwcAddHPNum: 4 },
  });
  expect(await match(0)).toEqual({ error: 0, userSectionData: [] });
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
  expect(await box()).not.toMatchObject({ error: 0 });
  await me.ask('cup/settlementV1', { type: finished });
  expect([(await box()).error, (await box()).error === 0]).toEqual([0, false]);

  await me.ask('pve/startBattleV1', {});
  for (const result of tenWins) await round(me, result);
  expect(await enter(false)).toMatchObject({ error: 11 });
  clock.now += 24 * 60 * 60 * 1000;
  expect(await enter(false)).toMatchObject({ error: 0, multipleRewardTimes: 1 });
});

test('sunshine that no run can hold is refused', async () => {
  const { me } = await played([]);
  const set = (num: number) => me.ask('prepare/setSunshineV1', { function: 0, round: 0, isUseItem: false, num });
  expect([(await set(9)).error, (await set(-1)).error === 0, (await set(1e9)).error === 0]).toEqual([0, false, false]);
  const add = { function: 0, reason: 2, isUseItem: false, num: -3 };
  expect(await me.ask('prepare/addSunshineV1', add)).toEqual({ error: 0 });
});

test('a plant for newcomers comes once', async () => {
  const { me } = await played([]);
  const claim = (cardId: number) => me.ask('card/getNewPersonRewardV1', { cardId });
  expect((await claim(ActionPlant.juzi)).error).toBe(0);
  expect((await claim(ActionPlant.juzi)).error).not.toBe(0);
  expect((await claim(ActionPlant.pear)).error).not.toBe(0);
});
