import { expect, test } from 'vitest';
import { luckyCosts, rechargeTables } from '#content/rewards/activities/recharge';
import { serverTables } from '#content/serverTables';
import { booked } from '#localserver/activities/index';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RechargeTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { DAY } from '#src/framework/data/TimeUtils';
import { visitor } from './visitor';

const { luoshi, parasiticgrass } = ActionPlant;
const [BLUE_RUNE, ORANGE_RUNE] = [4, 20];
const allTickets = luckyCosts.reduce((sum, cost) => sum + cost, 0);

async function customer() {
  const world = await visitor();
  const { ask, roundOf } = world;
  return {
    ...world,
    home: async () => (await ask('activity/homePageV1', {}))!,
    round: (number: number) => roundOf('recharge', number),
    report: (id: RechargeTask, num: number) => ask('activity/addTaskProgressV1', { id, num }),
  };
}

test('rounds of eight days follow each other to the second, and their periods take turns', async () => {
  const { ask, desk, home, round } = await customer();
  const seen: object[] = [];
  for (const number of [1, 2, 3, 4]) {
    const { begin, end } = round(number);
    for (const now of [Math.max(desk.now, begin), end - 1]) {
      desk.now = now;
      const { openDay, openTask, periods, rechargeEndTime } = await home();
      expect(rechargeEndTime).toBe(end);
      seen.push([periods, openDay, openTask]);
    }
    const best = (await ask('activity/getConfigV1', {}))!.luckyDrawConfig.at(-1)!.item;
    expect(best.detailRewardType).toBe([luoshi, 3, parasiticgrass, luoshi][number - 1]);
  }
  const rounds = [2, 1, 0, 2].flatMap((period) => [0, 7].map((day) => [period, day, period !== 1]));
  expect(seen).toEqual(rounds);
});

test('the prize board takes its price in the named tickets, and gives each prize once', async () => {
  const { account, ask, home } = await customer();
  const tickets = { luckyScroll: 3, runeLuckyScroll: allTickets };
  await account((own) => Object.assign(own, tickets));
  const draw = (drawCount: number, ticket: EAwardType = EAwardType.Lottery) =>
    ask('activity/luckyDrawV1', { drawCount, ticket });
  const plantId = findGoods(serverTables, 412)!.options[0]!.configId;
  // The plant that the board leaves open has to be chosen first.
  expect(await draw(1)).toBeNull();
  expect(await ask('activity/selectLuckyDrawPlantV1', { id: 4, plantId: luoshi })).toBeNull();
  await ask('activity/selectLuckyDrawPlantV1', { id: 4, plantId });

  const won = [(await draw(1))!, (await draw(1))!].flatMap(({ rewardIds }) => rewardIds);
  expect(await account()).toMatchObject({ luckyScroll: 1 });
  expect(await draw(1)).toBeNull();
  expect(await draw(1, EAwardType.JEWEL)).toBeNull();
  expect((await home()).luckyDraw).toEqual({ getIds: won.map(String), selectPlantMap: { 4: plantId } });
  const rest = (await draw(0, EAwardType.RuneLuckyScroll))!;
  expect([...won, ...rest.rewardIds].sort()).toEqual(rechargeTables[2].luckyDrawConfig.map(({ id }) => id));
  expect((await account()).runeLuckyScroll).toBe(luckyCosts[0]! + luckyCosts[1]!);
  expect((await home()).luckyDraw.getIds).toEqual([]);
});

test('the sum that a player has paid opens rewards, each once, with the plant or rune that they choose', async () => {
  const { account, ask, buy, home } = await customer();
  const claim = (id: number, more = {}) => ask('activity/getRechargeRewardV1', { id, ...more });
  expect(await claim(1)).toBeNull();
  await buy(104);
  expect((await home()).recharge).toEqual({ rechargeNum: 68, getIds: [] });
  expect((await claim(1))?.rewards).toMatchObject([{ detailRewardType: EAwardType.Lottery, rewardNum: 2 }, {}]);
  expect(await claim(1)).toBeNull();
  const plantId = findGoods(serverTables, 412)!.options[0]!.configId;
  expect([await claim(2), await claim(2, { plantId: luoshi })]).toEqual([null, null]);
  expect((await claim(2, { plantId }))?.rewards[0]).toMatchObject({ rewardType: 2, detailRewardType: plantId });
  expect([await claim(3), await claim(3, { selectIdMap: { 3: BLUE_RUNE } })]).toEqual([null, null]);
  expect((await claim(3, { selectIdMap: { 3: ORANGE_RUNE } }))?.rewards[0]).toMatchObject({ rewardType: 12 });
  expect((await account()).secrets.runes).toMatchObject([{ id: ORANGE_RUNE }]);
});

test('packs are sold in their rounds and within their limits; one is free each day', async () => {
  const { account, ask, buy, desk, home, round } = await customer();
  const WEEK = 411;
  const TODAY = 414;
  const free = () => ask('activity/getDailyGiftV1', {});
  expect(await buy(421)).toBeNull();
  expect([await buy(WEEK), await buy(WEEK), await buy(WEEK)].map(Boolean)).toEqual([true, true, false]);
  expect([await buy(TODAY), await buy(TODAY)].map(Boolean)).toEqual([true, false]);
  expect([await free(), await free()].map(Boolean)).toEqual([true, false]);
  expect((await home()).giftShop).toEqual({
    dailyGiftGetNum: 1,
    weekGiftBuyNumMap: { [WEEK]: '2' },
    seasonGiftBuyNumMap: { [TODAY]: '1' },
  });
  desk.now += DAY;
  expect((await home()).giftShop).toMatchObject({ dailyGiftGetNum: 0, seasonGiftBuyNumMap: { [TODAY]: '0' } });
  expect([await free(), await buy(TODAY)].map(Boolean)).toEqual([true, true]);
  // An order carries the rune that was chosen.
  expect([await buy(413), await buy(413, BLUE_RUNE)]).toEqual([null, null]);
  expect(await buy(413, ORANGE_RUNE)).not.toBeNull();
  expect((await account()).secrets.runes).toMatchObject([{ id: ORANGE_RUNE }]);
  desk.now = round(2).begin;
  expect([await buy(421), await buy(WEEK)].map(Boolean)).toEqual([true, false]);
});

test('stages of tasks open day by day, and what is done before is lost', async () => {
  const { account, ask, desk, home, report } = await customer();
  const claim = (id: number) => ask('activity/getTaskRewardV1', { id });
  const cans = async () => (await home()).task.task.find(({ id }) => id === RechargeTask.useCan);
  // The server counts `pvpChampion` itself, so clients can't report it.
  expect([await report(RechargeTask.pvpChampion, 1), await report(RechargeTask.useCan, -1)]).toEqual([null, null]);
  await report(RechargeTask.useCan, 100);
  expect(await cans()).toMatchObject({ num: 3, status: 0 });
  expect([await claim(RechargeTask.useCan), await claim(RechargeTask.useCan)].map(Boolean)).toEqual([true, false]);
  await report(RechargeTask.useCan, 100);
  expect(await cans()).toMatchObject({ num: 3, status: 1 });
  desk.now += 2 * DAY;
  await report(RechargeTask.useCan, 7);
  expect(await claim(RechargeTask.useCan)).toBeNull();
  await account((own) => {
    booked(own, 'roomOver', 1, []);
    booked(own, 'roomFought', { withered: 4, shellsBroken: 0, flowerHarm: 90 });
  });
  const { task } = (await home()).task;
  expect(task.filter(({ num }) => num > 0).map(({ id, num }) => [id, num])).toEqual([
    [RechargeTask.pvpChampion, 1],
    [RechargeTask.triggerWither, 4],
    [RechargeTask.useCan, 10],
    [RechargeTask.floralSystemHarm, 90],
  ]);
});

test('the score opens rewards on two tracks; what was earned and not taken comes by mail, once', async () => {
  const { account, ask, buy, desk, home, report, round } = await customer();
  const take = (id: number, isBuy: boolean) => ask('activity/getTaskScoreRewardV1', { id, isBuy });
  for (const id of [RechargeTask.useCan, RechargeTask.triggerWither, RechargeTask.shellCrushing]) {
    await report(id, 100);
    if (id !== RechargeTask.shellCrushing) await ask('activity/getTaskRewardV1', { id });
  }
  expect((await home()).task.score).toBe(30);
  expect([await take(1, false), await take(1, false), await take(2, false)].map(Boolean)).toEqual([true, false, false]);
  expect(await take(1, true)).toBeNull();
  expect([await buy(213), await buy(213)].map(Boolean)).toEqual([true, false]);
  expect(await take(1, true)).not.toBeNull();

  await account((own) => {
    own.secrets.activities.recharge!.record.score = 50;
  });
  desk.now = round(2).begin;
  // Other activities send letters, too.
  const lastMail = async () => (await account()).secrets.mails.findLast(({ mailTitle }) => mailTitle.includes('充值'));
  const mail = (await lastMail())!;
  // For 30 yuan, for the points of the shells, and for the score that they complete. Nobody can choose in a mail, so it
  // brings items with which a plant is chosen later.
  expect(mail.rewardInfoBeans).toEqual(
    [
      [EAwardType.Lottery, 2 + 4 + 1 + 2],
      [EAwardType.JEWEL, 60],
      [EAwardType.rareAllCard, 5],
      [EAwardType.GOLD, 5000 + 200],
    ].map(([detailRewardType, rewardNum]) => ({ rewardType: ERewardTypes.props, detailRewardType, rewardNum })),
  );
  expect(await home()).toMatchObject({
    recharge: { rechargeNum: 0, getIds: [] },
    task: { task: [], score: 0, isBuy: false },
  });
  desk.now = round(3).begin;
  expect(await lastMail()).toEqual(mail);
});

test('a round that shows no tasks counts none, and sells no track for them', async () => {
  const { account, ask, buy, desk, home, report, round } = await customer();
  desk.now = round(2).begin;
  await report(RechargeTask.useCan, 100);
  await account((own) => {
    for (let i = 0; i < 5; i++) booked(own, 'arenaOver', true);
  });
  expect((await home()).task.task).toEqual([]);
  expect([await ask('activity/getTaskRewardV1', { id: RechargeTask.useCan }), await buy(213)]).toEqual([null, null]);
  desk.now = round(3).begin;
  const letters = (await account()).secrets.mails;
  expect(letters.filter(({ mailTitle }) => mailTitle.includes('充值'))).toEqual([]);
});
