import { expect, test, vi } from 'vitest';
import { heroDraws, heroPlants, heroRewards, heroTasks, heroWords } from '#content/rewards/activities/heroes';
import { ActionPlant } from '#src/enums/ActionPlant';
import { AscendTask } from '#src/enums/activityTasks';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { ERewardTypes } from '#src/enums/rewards';
import { introOf } from '#src/features/rewards/activities/heroes/HeroTasks';
import { PlantAscendHelpMgr } from '#src/features/rewards/activities/heroes/PlantAscendHelpMgr';
import { lookForLimits } from '#src/features/rewards/activities/limitPages';
import { TimeLimitActivityMgr } from '#src/features/rewards/activities/TimeLimitActivityMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { playerWorld } from '#tests/player/fixture';

const ID = ActivityLimitId.RoadGrowth;
const [plant = 0] = heroPlants[0]!;

const homeOf = (more: object = {}) => ({
  error: 0,
  heroesRoadChooseCardId: plant,
  heroesRoadChooseCardInitLevel: 1,
  heroesRoadFreeRewardMap: { 2: 1 },
  heroesRoadPayRewardMap: {},
  heroesRoadTaskProgressMap: {},
  heroesRoadTaskRewardStateMap: {},
  heroesRoadDrawSelectPlantMap: { 4: 3 },
  heroesRoadDrawGetIdSet: [1, 2, 3],
  ancientCrystallization: 100,
  heroesRoadRechargeEndTime: 9e12,
  heroesRoadLuckDrawEndTime: 9e12,
  xsHeroesRoadPlayerState: 0,
  xsHeroesRoadChooseIndex: 0,
  ...more,
});

async function openRoad(home: object = {}) {
  const level = JSON.stringify({ id: plant, level: 2, excessCardsNum: 0 });
  const world = await panelWorld({ server: { userCupNum: 500, userMaxCupNum: 500, userCardMap: { [plant]: level } } });
  vi.spyOn(vq_common.config, 'openLimitActivity').mockReturnValue(true);
  const { server } = world;
  server.answer('commercialActivity/getConfigV1', {
    error: 0,
    xsDiamondConfig: [],
    activityTimeConfig: [{ id: ID, cardIdArray: heroPlants, message: heroWords }],
  });
  server.answer('commercialActivity/xsActivityHomePageV1', {
    error: 0,
    activityCloseTime: { [ID]: 9e12 },
    userActivityOpenStateMap: { [ID]: 1 },
  });
  server.answer('activityOfUpStar/getConfigV1', {
    error: 0,
    dwActivityRewardConfig: heroRewards,
    dwActivityTaskConfig: heroTasks,
    dwActivityRechargeConfig: heroDraws,
    courseOfGrowthPackageConfig: [],
    courseOfGrowthTaskConfig: [],
  });
  server.answer('activityOfUpStar/heroesRoadHomePageV1', homeOf(home));
  // Modules take real time to load.
  for (const page of [PanelConfigs.plantAscendHelp, PanelConfigs.commonGotTips]) await gg.panelRouter.loadAsync(page);
  const panel = await world.open(PanelConfigs.timeLimitActivity);
  await world.run(1);
  return { ...world, panel, hero: PlantAscendHelpMgr.Inst };
}

test('the player chooses a plant first, and is asked if that costs rewards', async () => {
  const { catchOpenings, panel, run, server, tap } = await openRoad({ heroesRoadChooseCardId: 0 });
  expect([panel.descendant('_choice')!.active, panel.descendant('_road')!.active]).toEqual([true, false]);
  const asked = catchOpenings();
  tap(panel.descendant('_btConfirm')!);
  const { text, fn } = asked[0]!.data as { text: { content: string }; fn(): void };
  expect(text.content).toContain('已到达1星');
  server.answer('activityOfUpStar/heroesRoadChooseCardV1', {
    error: 0,
    heroesRoadFreeRewardMap: { 2: 1, 3: 1 },
    heroesRoadChooseCardInitLevel: 2,
  });
  fn();
  await run(0.5);
  expect(panel.descendant('_road')!.active).toBe(true);
});

test('only stars that are reached during the activity bring rewards, and progress is reported in one message', async () => {
  const { clock, hero, server } = await openRoad();
  expect(hero.getRedPoint('path')).toBe(true);
  const [, first, second] = hero.getHeroPathConfig();
  expect([hero.isOldStar(first!), hero.getHeroPathRewardState('free', first!)]).toEqual([false, 1]);
  expect(hero.getHeroPathRewardState('free', second!)).toBe(0);
  server.answer('activityOfUpStar/addHeroesRoadProgressV1', { error: 0, heroesRoadTaskProgressMap: { 4: 3 } });
  for (let i = 0; i < 3; i++) hero.completeTask(AscendTask.defeatEnemy);
  clock.advance(600);
  await vi.waitFor(() => expect(hero.getDwActivityProg(AscendTask.defeatEnemy)).toBe(3));
  hero.completeTask(AscendTask.pvpWin);
  expect(hero.getDwActivityProg(AscendTask.pvpWin)).toBe(1);
  hero.completeTask(AscendTask.pvpWin);
  expect(hero.getDwActivityProg(AscendTask.pvpWin)).toBe(1);
});

test('a top place counts once, though the server tells of it with the last enemies of the room', async () => {
  const { clock, hero, server } = await openRoad({
    heroesRoadTaskProgressMap: { [AscendTask.pvpWin]: 3 },
    heroesRoadTaskRewardStateMap: { [AscendTask.pvpWin]: 1 },
  });
  const heroesRoadTaskProgressMap = { [AscendTask.pvpWin]: 4, [AscendTask.defeatEnemy]: 1 };
  server.answer('activityOfUpStar/addHeroesRoadProgressV1', { error: 0, heroesRoadTaskProgressMap });
  hero.completeTask(AscendTask.defeatEnemy);
  clock.advance(600);
  await vi.waitFor(() => expect(hero.getDwActivityProg(AscendTask.defeatEnemy)).toBe(1));
  hero.completeTask(AscendTask.pvpWin);
  expect([hero.getDwActivityProg(AscendTask.pvpWin), hero.getRedPoint('tasks')]).toEqual([4, false]);
});

test.each([
  [1, {}, '西瓜 3 x y a b'],
  [7, { conditionX: 2, conditionMType: 1, conditionM: ActionPlant.taozi, conditionN: 4 }, '西瓜 3 稀有 3 桃太郎 4'],
  [9, { conditionMType: 2, conditionM: 0 }, '西瓜 3  3 无派系 0'],
])('the placeholders in the text of a task in group %i are filled', async (groupId, columns, text) => {
  await playerWorld();
  const row = { ...heroTasks[0]!, groupId, condition: 3, intro: 'n m x y a b', ...columns };
  expect(introOf(row, '西瓜')).toBe(text);
});

test('a new day loads the record again, unless the activity has ended with the old one', async () => {
  const { clock, panel, run, server } = await openRoad();
  panel.destroy();
  const asked = () => server.to('activityOfUpStar/heroesRoadHomePageV1').length;
  const before = asked();
  gg.eventManager.emit('TransskyUpdate');
  await run(0.1);
  expect(asked()).toBe(before + 1);
  server.answer('commercialActivity/xsActivityHomePageV1', {
    error: 0,
    activityCloseTime: { [ID]: clock.now() - 1 },
    userActivityOpenStateMap: { [ID]: 0 },
  });
  await TimeLimitActivityMgr.Inst.load();
  gg.eventManager.emit('TransskyUpdate');
  await run(0.1);
  expect(asked()).toBe(before + 1);
});

test('the plant’s deeds count before its page was opened, also if the tasks’ tables got lost at first', async () => {
  const { game, run, server } = await servedWorld();
  game.answer('activityOfUpStar/heroesRoadChooseCardV1', { cardId: plant });
  server.spoil('activityOfUpStar/getConfigV1', 'refuse');
  for (let minute = 0; minute < 2; minute++) {
    void lookForLimits();
    await run(5);
  }
  const hero = PlantAscendHelpMgr.Inst;
  hero.completeTask(AscendTask.defeatEnemy);
  await run(1);
  expect(hero.getDwActivityProg(AscendTask.defeatEnemy)).toBe(1);
});

test('a star’s pack is reported as a purchase, and its free reward as one of the road', async () => {
  const home = { heroesRoadChooseCardInitLevel: 0, heroesRoadFreeRewardMap: {} };
  const { catchOpenings, panel, run, server, tap } = await openRoad(home);
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const rewards = [{ rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 50 }];
  server.answer('shop/generateOrderV1', { error: 0, indent: '1_2_3' });
  server.answer('shop/giftPackBuyV1', { error: 0, rewards });
  server.answer('activityOfUpStar/getHeroesRoadFreeRewardV1', { error: 0, heroesRoadFreeRewardMap: {}, rewards });
  const opened = catchOpenings();
  for (const name of ['_btBuy', '_btGet']) {
    tap(panel.descendant(name)!);
    await run(1);
  }
  expect(opened.map(({ data }) => (data as { source: string }).source)).toEqual(['商店', '精灵升星成长之路']);
});

test('the button of a star’s pack clicks until the pack is sold out', async () => {
  const { panel, run, tap } = await openRoad({ heroesRoadPayRewardMap: { 2: 9 } });
  const playEffect = vi.fn();
  gg.audioMgr = { playEffect } as unknown as typeof gg.audioMgr;
  const clicks: number[] = [];
  for (const button of [...panel.descendant('_path')!.walk()].filter(({ name }) => name === '_btBuy').slice(0, 3)) {
    playEffect.mockClear();
    tap(button);
    await run(0.1);
    clicks.push(playEffect.mock.calls.length);
  }
  expect(clicks).toEqual([0, 1, 1]);
});

test('a draw takes its price, and the light ends on the prize', async () => {
  const { hero, panel, run, server, tap } = await openRoad();
  expect(hero.getCurrentCost()).toEqual({ one: 15, all: 145, count: 6 });
  tap(panel.descendant('_btPage#blessing')!);
  server.answer('activityOfUpStar/heroesRoadDrawV1', {
    error: 0,
    rewardIds: [6],
    rewards: [{ rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 50 }],
  });
  tap(panel.descendant('_btOne')!);
  const isFlashing = (): boolean => panel.descendant('_board')!.need('prize5/flash').active;
  await run(5.4);
  expect(isFlashing()).toBe(false);
  await run(0.3);
  expect(isFlashing()).toBe(true);
  const lit = panel.descendant('_board')!.children.filter((cell) => cell.need('light').active);
  expect(lit.map(({ name }) => name)).toEqual(['prize5']);
  await run(1.5);
  expect(panel.descendant('_block')!.active).toBe(false);
  expect([hero.getIntegral(), hero.drawn]).toEqual([85, [1, 2, 3, 6]]);
});

test.each([
  [0, true],
  [plant, false],
])('the popup’s plant is for sale until another one is chosen: %i', async (heroesRoadChooseCardId, isOffered) => {
  const { open, run } = await openRoad({ heroesRoadChooseCardId });
  const popup = await open(PanelConfigs.plantAscendBuy);
  await run(1);
  expect(popup.descendant('_btBuy')!.active).toBe(isOffered);
});

test('the popup’s plant can’t be bought twice while its way leads on', async () => {
  const { isOpen, open, panelOf, run, server, tap } = await openRoad({ heroesRoadChooseCardId: 0 });
  gg.panelRouter.hide({ panel: PanelConfigs.timeLimitActivity });
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const rewards = [{ rewardType: ERewardTypes.card, detailRewardType: ActionPlant.bale, rewardNum: 1 }];
  server.answer('shop/generateOrderV1', { error: 0, indent: '1_2_3' });
  server.answer('shop/giftPackBuyV1', { error: 0, rewards });
  const popup = await open(PanelConfigs.plantAscendBuy);
  await run(1);
  tap(popup.descendant('_btBuy')!);
  await run(2);
  expect(popup.descendant('_btBuy')!.active).toBe(false);
  tap(panelOf(PanelConfigs.commonGotTips).descendant('confirm')!);
  await run(1);
  expect([PanelConfigs.plantAscendBuy, PanelConfigs.timeLimitActivity].map((panel) => isOpen(panel))).toEqual([
    false,
    true,
  ]);
});

test('crystals that the record already includes aren’t counted twice', async () => {
  const { hero, run } = await openRoad({ ancientCrystallization: 110 });
  hero.addIntegral(10);
  await run(0.5);
  expect(hero.getIntegral()).toBe(110);
});
