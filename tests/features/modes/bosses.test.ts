import { expect, test, vi } from 'vitest';
import { director, Label, type Node, services, tween } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import { MarketMgr } from '#src/features/collection/market/MarketMgr';
import { BossBookMgr } from '#src/features/modes/bosses/book/BossBookMgr';
import { ChallengeBossMgr } from '#src/features/modes/bosses/ChallengeBossMgr';
import { leastPlants, schools, teamOf } from '#src/features/modes/bosses/level/schools';
import type { GameFighting_ChallengeBoss } from '#src/features/modes/bosses/round/GameFighting_ChallengeBoss';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { newPlant } from '#src/player/record/ServerRecord';
import { Level_Robot_Config } from '#src/tables/configs';
import { plug, upper } from '#src/upper/index';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

/** A player on the road of the bosses, with the game's own server. */
async function hunter(passed: readonly number[] = []) {
  const { answer } = gameServer(() => services.wall.now());
  for (const id of passed) answer('levelRank/updateBossStarV1', { id });
  const account = () => (answer('userInfo/login', { nickName: '', avatar: '' }) as { data: Account }).data;
  const world = await panelWorld({ save: regular, server: { ...account(), userMaxCupNum: 9000, userCupNum: 9000 } });
  world.server.game = answer;
  Object.assign(gg.tzUtils, { showCommonAni: (_isOpen: boolean, done?: () => void) => done?.() });
  const { commonGotTips, GageTaskBossInfo, GameView_chanllenge } = PanelConfigs;
  for (const panel of [GageTaskBossInfo, GameView_chanllenge, commonGotTips])
    await gg.panelRouter.loadAsync(panel as never);
  plug({ challengeBoss: ChallengeBossMgr.Inst, challengeBossBook: BossBookMgr.Inst });
  upper.cultivate.fightItemIds = account().fightItemIds;
  await world.open(PanelConfigs.gageTask1);
  await world.run(1);
  const press = async (node: Node): Promise<void> => {
    world.tap(node);
    await world.run(1);
    await vi.dynamicImportSettled();
    await world.run(1);
  };
  const place = (belong: number): Node =>
    [...world.panelOf(PanelConfigs.gageTask1).walk()].find(
      (node) => node.name === '_stand' && (node.parent!.data as { belong: number } | null)?.belong === belong,
    )!;
  const enter = (belong: number) => press(place(belong).need('_btPlace'));
  return { ...world, account, enter, place, press };
}

/** Opens the preparation of the first level. */
async function challenged() {
  const world = await hunter();
  await world.enter(1);
  await world.press(world.panelOf(PanelConfigs.GageTaskBossInfo).descendant('_btStart')!);
  await vi.dynamicImportSettled();
  await world.run(2);
  /** Ends the fight with this result. */
  const end = async (result: RoundResult): Promise<void> => {
    (gg.gameMgr.getGameFightCom() as GameFighting_ChallengeBoss).clearTempData(result);
    await world.run(8);
    await vi.dynamicImportSettled();
    await world.run(2);
  };
  const { gageTask1, GameView_chanllenge } = PanelConfigs;
  const where = (): string =>
    world.isOpen(GameView_chanllenge) ? 'shop' : world.isOpen(gageTask1) ? 'road' : 'nowhere';
  return { ...world, end, where };
}

test('a new player has enough plants of one school for the first boss, ten lives and a full shop', async () => {
  const { isOpen, where } = await challenged();
  expect(gg.userMgr.teamChallengeBossData.length).toBeGreaterThanOrEqual(leastPlants());
  expect([where(), isOpen(PanelConfigs.GageTaskBossInfo)]).toEqual(['shop', false]);
  const { gameMgr } = gg;
  const { left } = gameMgr.battle;
  expect([gameMgr.getGameMode(), gameMgr.getLifeNum(), gameMgr.getJBNum()]).toEqual([GAMEMODE.chanllenge, 10, 10]);
  expect(left.shopPlants.filter(({ plantData }) => plantData)).toHaveLength(5);
  expect(left.shopFoods.filter(({ food }) => food)).toHaveLength(2);
});

test.each([
  ['is closed to a new player', [], false],
  ['opens with a victory over the first one', [1001], true],
])('the second boss %s', async (_what, passed, canStart) => {
  const { enter, panelOf } = await hunter(passed);
  await enter(2);
  expect(panelOf(PanelConfigs.GageTaskBossInfo).descendant('_btStart')!.active).toBe(canStart);
});

test('a rented plant joins the team against a boss until its rental ends', async () => {
  const { enter, run } = await hunter();
  const team = async (): Promise<readonly number[]> => {
    gg.panelRouter.hide({ panel: PanelConfigs.GageTaskBossInfo });
    await run(1);
    await enter(1);
    return gg.userMgr.teamChallengeBossData;
  };
  const own = await team();
  const { cardConfig } = gg.gameMgr.allConfigData;
  const { type: school } = cardConfig.find(({ id }) => id === own[0])!;
  const rented = cardConfig.find(({ id, type }) => type === school && !own.includes(id))!.id;
  const renting = vi.spyOn(upper.market, 'plantIsBorrow').mockImplementation((id) => id === rented);
  expect(await team()).toContain(rented);
  renting.mockReturnValue(false);
  expect(await team()).toEqual(own);
});

test.each([
  ['is waited for, since it joins the team', ['drop'], true],
  ['doesn’t keep the player from the bosses while the server is away', ['drop', 'drop'], false],
] as const)('a rented plant %s', async (_what, troubles, isKnown) => {
  const { isOpen, open, place, run, server, tap } = await hunter();
  const { gageTask1, GageTaskBossInfo } = PanelConfigs;
  gg.panelRouter.hide({ panel: gageTask1 });
  MarketMgr.Inst.marketHomeData = null;
  server.spoil('bossChallengeLease/homePageV1', ...troubles);
  await open(gageTask1);
  await run(1);
  tap(place(1).need('_btPlace'));
  await run(1);
  expect(isOpen(GageTaskBossInfo)).toBe(false);
  await run(6);
  expect([isOpen(GageTaskBossInfo), !!MarketMgr.Inst.marketHomeData]).toEqual([true, isKnown]);
});

test('a level that demands a school changes the player’s team when it begins, not when it is looked at', async () => {
  const { enter, panelOf, press } = await hunter([1001]);
  const { userCardMap } = gg.userMgr.getServerData();
  for (const { id } of gg.userMgr.getAllSeries(PlantCategories.Guo)) userCardMap[id] = JSON.stringify(newPlant(id));
  await enter(1);
  const part = (name: string): Node[] => panelOf(PanelConfigs.GageTaskBossInfo).descendant(name)!.children as Node[];
  const chosen = schools.indexOf(PlantCategories.Guo);
  const chooser = panelOf(PanelConfigs.GageTaskBossInfo).descendant('_btChooser')!;
  await press(chooser);
  await press(part('_schools')[chosen]!.descendant('_btSchool')!);
  await press(chooser);
  const look = (level: number) => press(part('_levels')[level]!.descendant('_btLevel')!);
  const count = (): string => panelOf(PanelConfigs.GageTaskBossInfo).descendant('_count')!.needComponent(Label).text;
  await look(1);
  expect(count()).toContain('中立');
  await look(0);
  expect(count()).toContain('果系');
  expect(gg.userMgr.teamChallengeBossData).toEqual(teamOf(PlantCategories.Guo));
  await look(1);
  await press(panelOf(PanelConfigs.GageTaskBossInfo).descendant('_btStart')!);
  expect(gg.userMgr.teamChallengeBossData).toEqual(teamOf(PlantCategories.Other));
});

test('a lost round costs a life and no sunshine, a won one brings a star and leads back to the road', async () => {
  const { account, end, isOpen, place, press, run, toasts, where, panelOf } = await challenged();
  gg.gameMgr.setJBNum(3);
  await end(RoundResult.lost);
  expect([where(), gg.gameMgr.getLifeNum(), gg.gameMgr.getJBNum()]).toEqual(['shop', 9, 10]);
  await end(RoundResult.won);
  expect([where(), toasts.at(-1), account().bossChallengeLevelRecordMap]).toEqual(['road', '挑战成功', { 1001: 1 }]);
  expect(place(1).need('_red').active).toBe(true);
  // the first reward of the level
  const { diamonds } = account();
  await press(place(1).need('_btPlace'));
  await press(panelOf(PanelConfigs.GageTaskBossInfo).descendant('_btReward')!);
  await run(1);
  expect([isOpen(PanelConfigs.commonGotTips), account().diamonds - diamonds]).toEqual([true, 20]);
  expect(place(1).need('_red').active).toBe(false);
});

test('a second tap on a reward that is being claimed doesn’t claim it again', async () => {
  const { run, server, toasts } = await hunter([1001]);
  const level = Level_Robot_Config.getDataByKey(1001, 'ID')!;
  for (let tap = 0; tap < 2; tap++) void ChallengeBossMgr.Inst.takeReward(level);
  await run(1);
  expect([server.to('levelRank/getFirstRewardV1').length, toasts]).toEqual([1, []]);
});

test('a late answer takes back neither a reward nor a victory that came after it', async () => {
  const { run, server, user } = await hunter();
  const levels = [1001, 1101].map((id) => Level_Robot_Config.getDataByKey(id, 'ID')!);
  const states = () => levels.map(({ ID }) => user.getChallengeRewardStatus(ID));
  server.spoil('levelRank/updateBossStarV1', 'lose');
  for (const { ID } of levels) user.setChallengeBossLevelStatus(ID, true);
  await run(10);
  expect(states()).toEqual([1, 1]);
  server.spoil('levelRank/getFirstRewardV1', 'lose');
  for (const level of levels) void ChallengeBossMgr.Inst.takeReward(level);
  await run(10);
  expect(states()).toEqual([2, 2]);
});

test('a victory is reported before the player closes the result, and at the next start if unanswered', async () => {
  const { account, run, server } = await challenged();
  server.spoil('levelRank/updateBossStarV1', 'refuse');
  (gg.gameMgr.getGameFightCom() as GameFighting_ChallengeBoss).clearTempData(RoundResult.won);
  await run(0.5);
  expect([server.troubles, account().bossChallengeLevelRecordMap]).toEqual([[], {}]);
  new ChallengeBossMgr().tellLeft();
  await run(0.5);
  expect(account().bossChallengeLevelRecordMap).toEqual({ 1001: 1 });
  expect(gg.userMgr.getChallengeBossLevelStatus(1001)).toBe(true);
});

test('a star counts once in the book, also when the book is loaded before the victory is answered', async () => {
  const { run, server } = await challenged();
  server.spoil('levelRank/updateBossStarV1', 'lose');
  (gg.gameMgr.getGameFightCom() as GameFighting_ChallengeBoss).clearTempData(RoundResult.won);
  await run(0.5);
  await BossBookMgr.Inst.load();
  await run(15);
  expect(server.to('levelRank/updateBossStarV1')).toHaveLength(2);
  expect(BossBookMgr.Inst.challengeBossBookHomeData!.bossChallengeStarNum).toBe(1);
});

test('a player who leaves a fight is asked first, since nothing of the run is kept', async () => {
  const { isOpen, panelOf, press, run, where } = await challenged();
  const { nomalTipWIndow } = PanelConfigs;
  await gg.panelRouter.loadAsync(nomalTipWIndow);
  const fight = gg.gameMgr.getGameFightCom() as GameFighting_ChallengeBoss;
  const leave = async (answer: 'leftButton' | 'rightButton'): Promise<string> => {
    fight.onBtnBack();
    await run(1);
    expect([where(), isOpen(nomalTipWIndow), director.paused]).toEqual(['shop', true, true]);
    await press(panelOf(nomalTipWIndow).descendant(answer)!);
    await run(2);
    expect(director.paused).toBe(false);
    return where();
  };
  expect([await leave('rightButton'), await leave('leftButton')]).toEqual(['shop', 'road']);
});

test('a paused fight can be left, too', async () => {
  const { panelOf, press, run, where } = await challenged();
  const { nomalTipWIndow } = PanelConfigs;
  await gg.panelRouter.loadAsync(nomalTipWIndow);
  // The curtain moves in the game's own time.
  Object.assign(gg.tzUtils, {
    showCommonAni: (_isOpen: boolean, done: () => void) => tween(director.scene!).delay(0.5).call(done).start(),
  });
  const fight = gg.gameMgr.getGameFightCom() as GameFighting_ChallengeBoss;
  fight.gamePauseClick();
  fight.onBtnBack();
  await run(1);
  await press(panelOf(nomalTipWIndow).descendant('leftButton')!);
  await run(2);
  expect(where()).toBe('road');
});

test('the ranking of stars shows how far each player has come', async () => {
  const { open, run } = await hunter([1001, 1101]);
  const board = await open(PanelConfigs.GageRank);
  await run(1);
  const [first, own] = ['_list', '_own'].map((name) => {
    const row = board.descendant(name)!;
    return row.descendant('_more')!.needComponent(Label).text;
  });
  expect([first, own]).toEqual([expect.stringMatching(/^地狱关卡：\d+$/), '简单关卡：1']);
});

test('a draw that takes the last life is a defeat', async () => {
  const { account, end, toasts, where } = await challenged();
  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.drawn);
  expect([where(), toasts.at(-1), account().bossChallengeLevelRecordMap]).toEqual(['road', '挑战失败', {}]);
});
