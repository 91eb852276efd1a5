import { expect, test } from 'vitest';
import { towerPassTaskConfig } from '#content/modes/tower/pass';
import { runeShopConfig } from '#content/modes/tower/shop';
import { weekAt } from '#localserver/calendar';
import { MoTa_TaskGameType } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { DAY } from '#src/framework/data/TimeUtils';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { Desk } from './Desk';

/** A player whose clock moves only when the test says so; a refusal answers null. */
function tower() {
  const desk = new Desk();
  desk.now = new Date(2026, 4, 18, 9).getTime();
  const ask = <P extends RequestPath>(path: P, body: Fields<P>) => desk.change(() => desk.ask('climber', path, body));
  return {
    ask,
    desk,
    account: () => desk.change(() => desk.account('climber')),
    home: async () => (await ask('demonTower/homePageV1', {}))!,
    win: async (layers: number) => (await ask('demonTower/victorySettlementV1', { layers, plantIds: [] }))?.rewards,
  };
}

const sumOf = (rewards: readonly { detailRewardType: number; rewardNum: number }[], kind: EAwardType): number =>
  rewards
    .filter(({ detailRewardType }) => detailRewardType === kind)
    .reduce((sum, { rewardNum }) => sum + rewardNum, 0);

test('a floor pays most the first time, and floors whose reports were lost are paid with the next one', async () => {
  const { ask, home, win } = tower();
  expect((await win(3))!.length).toBeGreaterThan(0);
  // The request for the sixth floor was lost.
  const rewards = (await win(10))!;
  expect(sumOf(rewards, EAwardType.BlueRunePiece)).toBe(5);
  expect(sumOf(rewards, EAwardType.PurpleRunePiece)).toBe(8);
  expect(await home()).toMatchObject({ currentLayers: 10, getFirstRewardIds: [103, 106, 110] });
  const again = (await win(10))!;
  expect([again.length > 0, sumOf(again, EAwardType.PurpleRunePiece)]).toEqual([true, 0]);
  expect(await win(10)).toEqual([]);
  await ask('demonTower/startBattleV1', {});
  expect(await win(10)).toEqual(again);
  expect(await win(21)).toBeUndefined();
});

test('each climb costs its stamina once, whether the page pays before the first victory, after it, or never', async () => {
  const { account, ask, win } = tower();
  const stamina = async () => (await account()).physicalStrengthData.userPhysicalStrength;
  const announce = () => ask('demonTower/startBattleV1', {});
  const pay = () => ask('physicalStrength/spendPhysicalStrengthV1', { spendNum: 5 });
  const full = await stamina();
  await announce();
  await pay();
  expect([await win(1), await win(3), await stamina()]).toEqual([expect.anything(), expect.anything(), full - 5]);
  await announce();
  await win(3);
  await pay();
  expect(await stamina()).toBe(full - 10);
  for (let left = full - 15; left >= 0; left -= 5) {
    await announce();
    expect([(await win(3))!.length > 0, await stamina()]).toEqual([true, left]);
  }
  await announce();
  expect(await win(3)).toBeUndefined();
});

test.each(['pve/startBattleV1', 'demonTower/startBattleV1'] as const)(
  'after a run whose payment was lost, the next one is paid for as it begins: %s',
  async (start) => {
    const { account, ask, win } = tower();
    const stamina = async () => (await account()).physicalStrengthData.userPhysicalStrength;
    const full = await stamina();
    await win(1);
    await ask(start, {});
    await ask('physicalStrength/spendPhysicalStrengthV1', { spendNum: 5 });
    expect(await stamina()).toBe(full - 10);
  },
);

test('a floor that is won after its season brings nothing, until a new climb begins', async () => {
  const { ask, desk, home, win } = tower();
  await ask('demonTower/startBattleV1', {});
  await win(3);
  desk.now = weekAt(desk.now).end;
  expect([await win(4), (await home()).currentLayers]).toEqual([undefined, 0]);
  await ask('demonTower/startBattleV1', {});
  expect([(await win(3))!.length > 0, (await home()).currentLayers]).toEqual([true, 3]);
});

test('a climb that began on an older server counts as paid, but only in its season', async () => {
  const { account, desk, win } = tower();
  await desk.change(() => desk.account('climber', ({ secrets }) => delete secrets.tower.climb));
  const { userPhysicalStrength } = (await account()).physicalStrengthData;
  await win(1);
  expect((await account()).physicalStrengthData.userPhysicalStrength).toBe(userPhysicalStrength);
  desk.now = weekAt(desk.now).end;
  expect(await win(1)).toBeUndefined();
});

test('the board shows the row that has won the place, and its helper', async () => {
  const { ask } = tower();
  const helpPlant = JSON.stringify({ helpPlantId: -5, helpPlantStar: 2 });
  await ask('demonTower/victorySettlementV1', { layers: 4, plantIds: [], helpPlant });
  const { layersRankList, userRankInfo } = (await ask('demonTower/getRankingV1', {}))!;
  expect(userRankInfo).toMatchObject({ score: 4, helpPlant });
  expect(layersRankList).toContainEqual(userRankInfo);
});

test('a video pays once for each boss', async () => {
  const { ask, win } = tower();
  const video = () => ask('demonTower/getVideoRewardV1', { id: 110 });
  expect(await video()).toBeNull();
  await win(10);
  expect((await video())!.rewards.length).toBeGreaterThan(0);
  expect(await video()).toBeNull();
});

test('a new week has new bosses, a sweep to the last big level that was finished, and a letter with the place', async () => {
  const { account, ask, desk, home, win } = tower();
  const before = await home();
  for (const floor of [10, 20, 30]) await win(floor);
  desk.now = weekAt(desk.now).end + DAY;
  const after = await home();
  expect(after).toMatchObject({ lastMaxLayers: 30, sweepLayers: 20, currentLayers: 0, getFirstRewardIds: [] });
  const changed = Object.entries(after.bossMap!).filter(([row, boss]) => boss !== before.bossMap![row]);
  expect(changed).toHaveLength(10);
  expect((await account()).secrets.mails.filter(({ mailTitle }) => mailTitle === '精灵魔塔排名奖励')).toHaveLength(1);
  const shown = (await ask('demonTower/showSweepRewardV1', {}))!.rewards;
  expect((await ask('demonTower/sweepV1', {}))!.rewards).toEqual(shown);
  expect(await ask('demonTower/sweepV1', {})).toBeNull();
  expect(await home()).toMatchObject({ currentLayers: 20, isSweep: true });
  desk.now = weekAt(desk.now).end + 8 * DAY;
  expect((await home()).sweepLayers).toBe(0);
});

test('the shards of a plain week buy one good rune, and the gift of the day comes every day', async () => {
  const { account, ask, desk, home, win } = tower();
  const buy = (shopId: number) => ask('demonTower/runeShopBuyV1', { shopId });
  const purple = runeShopConfig.find(({ costType }) => costType === EAwardType.PurpleRunePiece)!;
  for (const [floor, id] of [
    [10, 110],
    [20, 210],
    [30, 310],
  ] as const) {
    await win(floor);
    await ask('demonTower/getVideoRewardV1', { id });
  }
  await buy(purple.id);
  expect((await account()).secrets.runes.map(({ id }) => id)).toEqual([purple.runeId]);
  expect(await buy(purple.id)).toBeNull();
  await buy(1);
  expect(await buy(1)).toBeNull();
  expect((await home()).getDayFree).toBe(true);
  desk.now += DAY;
  expect((await home()).getDayFree).toBe(false);
  await buy(1);
});

test('floors and tasks raise the pass', async () => {
  const { ask, win } = tower();
  const pass = () => ask('demonTower/passHomePageV1', {});
  const task = towerPassTaskConfig.find(({ onlyType }) => onlyType === MoTa_TaskGameType.Mota_Use_Can)!;
  const claimTask = () => ask('demonTower/getTaskRewardV1', { taskId: task.taskId });
  expect(await claimTask()).toBeNull();
  await ask('demonTower/addTaskProgressV1', { taskId: task.taskId, num: task.taskCondition + 5 });
  await claimTask();
  expect(await claimTask()).toBeNull();
  expect(await pass()).toMatchObject({ passLevel: 0, passScore: 40, getTaskIds: [String(task.taskId)] });
  await win(10);
  expect(await pass()).toMatchObject({ passLevel: 1, passScore: 50, isBuyPass: false });
  const { rewards } = (await ask('demonTower/getPassRewardV1', { collectionMethod: 1, rewardId: 0 }))!;
  expect(rewards).toHaveLength(1);
  expect((await pass())!.getFreeIds).toEqual(['1']);
});
