import { expect, test } from 'vitest';
import { heroPlants } from '#content/rewards/activities/heroes';
import { rhythms } from '#content/rewards/activities/rhythms';
import { serverTables } from '#content/serverTables';
import { roundAt } from '#localserver/calendar';
import { ActionPlant } from '#src/enums/ActionPlant';
import { AscendTask } from '#src/enums/activityTasks';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { DAY } from '#src/framework/data/TimeUtils';
import { newPlant } from '#src/player/record/ServerRecord';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { visitor } from './visitor';

test('every day has one or two activities, and each comes again after 28 days with all its days', () => {
  const since = new Date(2026, 2, 20, 22).getTime();
  const at = (day: number) => new Date(2026, 2, 20 + day, 9).getTime();
  const names = Object.keys(rhythms) as (keyof typeof rhythms)[];
  for (let day = 0; day < 63; day++) {
    const running = names.filter((name) => roundAt(at(day), since, rhythms[name]));
    expect([1, 2], `day ${day}`).toContain(running.length);
    for (const name of names) {
      const round = roundAt(at(day), since, rhythms[name]);
      if (round) expect(roundAt(at(day + 28), since, rhythms[name])).toMatchObject({ day: round.day });
    }
  }
  expect(roundAt(at(20), since, rhythms.fiveDays)).toBeNull();
  const end = new Date(2026, 3, 17).getTime();
  expect(roundAt(at(21), since, rhythms.fiveDays)).toMatchObject({ number: 1, day: 1, end });
});

const homes = [
  ['fiveDays', 10001, 'commercialActivity/xsFiveDayActivityHomePageV1'],
  ['heroes', 10004, 'activityOfUpStar/heroesRoadHomePageV1'],
  ['slots', 10003, 'commercialActivity/xsDiamondsDrawHomePageV1'],
  ['treasure', 10005, 'commercialActivity/xsBoxHomePageV1'],
] as const;

test.each(homes)('%s opens and ends to the second, and opens again in its next round', async (name, id, path) => {
  const { ask, desk, roundOf } = await visitor();
  await ask('userInfo/getRedPointDataV1', {});
  const [first, second] = [roundOf(name), roundOf(name, 2)];
  const moments = [
    [first.begin - 1, false],
    [first.begin, true],
    [first.end - 1, true],
    [first.end, false],
    [second.begin, true],
  ] as const;
  for (const [now, isOpen] of moments) {
    desk.now = now;
    const hub = await ask('commercialActivity/xsActivityHomePageV1', {});
    expect(hub?.userActivityOpenStateMap?.[id]).toBe(Number(isOpen));
    expect((hub?.activityCloseTime?.[id] ?? 0) > now).toBe(isOpen);
    expect((await ask(path, {})) !== null).toBe(isOpen);
  }
});

test('the five-day activity sells one pack a day in each row, and the last one brings the chosen plant', async () => {
  const { ask, buy, desk, roundOf } = await visitor();
  const home = () => ask('commercialActivity/xsFiveDayActivityHomePageV1', {});
  expect(await buy(1061)).toBeNull();
  desk.now = roundOf('fiveDays').begin;
  expect(await buy(1062)).toBeNull();
  for (let day = 0; day < 4; day++) {
    expect(await buy(1061 + day)).not.toBeNull();
    expect(await buy(1062 + day)).toBeNull();
    expect(await home()).toMatchObject({
      fiveDayDailyPurchasedStateMap: { 1: 1, 2: 0 },
      fiveDayActivityDayPurchasedMap: { 1: day + 1 },
    });
    desk.now += DAY;
  }
  const LAST = 1065;
  const cardId = findGoods(serverTables, LAST)!.options[0]!.configId;
  const choose = (plant: number) =>
    ask('commercialActivity/xsActivitySyncSelfCardIdV1', { giftPackId: LAST, cardId: plant });
  expect(await choose(-1)).toBeNull();
  await choose(cardId);
  expect((await home())?.fiveDayActivitySelfCardMap).toEqual({ [LAST]: cardId });
  expect(await buy(LAST)).toBeNull();
  expect(await buy(LAST, cardId)).toMatchObject({ reward2: [{ itemId: cardId, itemNum: 10 }] });
  expect((await home())?.fiveDayActivityDayPurchasedMap).toEqual({ 1: 5 });
});

test('each purchase brings a draw that wins more than its stake, and unused draws are paid by mail', async () => {
  const { account, ask, buy, desk, roundOf } = await visitor();
  const round = roundOf('slots');
  desk.now = round.begin;
  await account((own) => (own.diamonds = 3000));
  const draw = () => ask('commercialActivity/xsDiamondsDrawDiamondsV1', {});
  expect(await draw()).toBeNull();
  for (let i = 0; i < 3; i++) await buy(1002);
  const before = (await account()).diamonds;
  const won = (await draw())!.reward.rewardNum;
  expect(won).toBeGreaterThan(30);
  expect((await account()).diamonds).toBe(before - 30 + won);
  expect(await ask('commercialActivity/xsDiamondsDrawHomePageV1', {})).toEqual({
    configTotalDrawNum: 5,
    userDrawNum: 1,
    remainingNum: 2,
    lastDrawNum: won,
  });
  desk.now = round.end + 90 * DAY;
  const { mails } = (await account()).secrets;
  expect(mails.at(-1)).toMatchObject({ createTime: round.end, rewardInfoBeans: [{ rewardNum: 18 + 28 }] });
  expect((await ask('mail/mailHomeV1', {}))?.mailMap).toContainEqual({
    ...mails.at(-1),
    expiryTime: desk.now + 30 * DAY,
  });
});

test('chests are sold in order, with the plant of their row, and one that is paid late still arrives', async () => {
  const { ask, buy, desk, roundOf } = await visitor();
  const round = roundOf('treasure');
  desk.now = round.begin;
  expect(await buy(1082)).toBeNull();
  expect(await buy(1090)).toBeNull();
  const first = await buy(1081);
  expect(first).toMatchObject({ reward1: [{ itemType: 2 }, {}, {}] });
  expect(await buy(1081)).toBeNull();
  const order = await ask('shop/generateOrderV1', { index: 1082, configId: 0 });
  desk.now = round.end;
  expect(await buy(1084)).toBeNull();
  const late = { index: 1082, configId: 0, cpOrderNo: order!.indent, sessionKey: '' };
  expect(await ask('shop/giftPackBuyV1', late)).toMatchObject({ reward1: [{ itemType: 2 }, {}, {}] });
});

test('a player who bought the popup’s plant can still buy the one that they choose later', async () => {
  const { ask, buy } = await visitor();
  const [chosen = 0] = heroPlants[0]!;
  expect(await buy(1181)).toMatchObject({ reward1: [{ itemId: ActionPlant.bale }, {}] });
  expect(await buy(1181)).toBeNull();
  await ask('activityOfUpStar/heroesRoadChooseCardV1', { cardId: chosen });
  expect(await buy(1181)).toMatchObject({ reward1: [{ itemId: chosen }, {}] });
  expect(await buy(1181)).toBeNull();
});

/** A player who has chosen one of their plants for the activity, with two stars. */
async function hero() {
  const world = await visitor();
  const { account, ask } = world;
  const [, chosen = 0] = heroPlants[0]!;
  await account((own) => {
    own.userCardMap[chosen] = JSON.stringify({ ...newPlant(chosen), level: 3, excessCardsNum: 500 });
    own.goldCoin = 1_000_000;
  });
  const home = () => ask('activityOfUpStar/heroesRoadHomePageV1', {});
  expect(await ask('activityOfUpStar/heroesRoadChooseCardV1', { cardId: 1 })).toBeNull();
  const choice = await ask('activityOfUpStar/heroesRoadChooseCardV1', { cardId: chosen });
  return { ...world, chosen, choice, home };
}

test('stars bring rewards when they are reached in the activity, each once', async () => {
  const { ask, buy, choice, chosen } = await hero();
  expect(choice).toEqual({ heroesRoadChooseCardInitLevel: 3, heroesRoadFreeRewardMap: { 2: 1, 3: 1, 4: 1 } });
  const take = (id: number) => ask('activityOfUpStar/getHeroesRoadFreeRewardV1', { id, cardId: chosen });
  expect([await take(2), await take(4), await take(5)]).toEqual([null, null, null]);
  expect(await buy(1185)).toBeNull();
  expect(await ask('card/cardUpgradeV1', { cardId: chosen })).not.toBeNull();
  expect(await take(5)).toMatchObject({ rewards: [{ rewardNum: 50 }] });
  expect(await take(5)).toBeNull();
  expect(await buy(1185)).toMatchObject({ reward1: [{ itemId: chosen, itemNum: 2 }, {}] });
  expect(await buy(1185)).toBeNull();
  // The star was counted when it was booked, and clients can't report one.
  const star = { typeId: AscendTask.upgradeStar, num: 1 };
  expect(await ask('activityOfUpStar/addHeroesRoadProgressV1', star)).toBeNull();
  expect(await ask('activityOfUpStar/getHeroesRoadTaskRewardV1', { id: 61 })).not.toBeNull();
  expect(await ask('activityOfUpStar/getHeroesRoadTaskRewardV1', { id: 61 })).toBeNull();
});

test('tasks bring crystals for a prize board that refills when empty, and leftover crystals become gold by mail', async () => {
  const { account, ask, desk, home, roundOf } = await hero();
  const win = { typeId: AscendTask.tenWin, num: 5 };
  const claim = (id: number) => ask('activityOfUpStar/getHeroesRoadTaskRewardV1', { id });
  expect(await claim(11)).toBeNull();
  // Progress beyond what a task asks for is lost.
  expect((await ask('activityOfUpStar/addHeroesRoadProgressV1', win))?.heroesRoadTaskProgressMap).toEqual({ 1: 1 });
  await claim(11);
  expect(await home()).toMatchObject({ ancientCrystallization: 10, heroesRoadTaskRewardStateMap: { 1: 1 } });

  const draw = (drawCount: number) => ask('activityOfUpStar/heroesRoadDrawV1', { drawCount });
  expect(await draw(1)).toBeNull();
  await ask('activityOfUpStar/selectHeroesRoadDrawPlantV1', { id: 4, plantId: 3 });
  const [rare] = plantsOfChoice(serverTables.cardConfig, { rarity: PlantRareType.rare });
  await ask('activityOfUpStar/selectHeroesRoadDrawPlantV1', { id: 4, plantId: rare!.id });
  expect((await draw(1))?.rewardIds.length).toBe(1);
  expect(await draw(8)).toBeNull();
  await account((own) => (own.secrets.activities.heroes!.record.crystals = 1000));
  expect(await draw(9)).toBeNull();
  expect((await draw(8))?.rewardIds.length).toBe(8);
  expect(await home()).toMatchObject({ heroesRoadDrawGetIdSet: [], ancientCrystallization: 1000 - 170 });

  await ask('activityOfUpStar/addHeroesRoadProgressV1', win);
  desk.now = roundOf('heroes').end;
  const mail = (await account()).secrets.mails.at(-1);
  // Crystals have become gold, also those that the player had already.
  expect(mail?.rewardInfoBeans.map(({ rewardNum }) => rewardNum)).toEqual([(15 + 1000 - 170) * 50 + 300]);
});
