import { expect, test, vi } from 'vitest';
import { assets, Label, type Node, services, toWorld } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { factsOfUnit } from '#src/battle/prepare/facts';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import { Progress } from '#src/battle/run/Progress';
import type { TowerBossPlant } from '#src/battle/tower/TowerBossPlant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { MoTa_TaskGameType } from '#src/enums/activityTasks';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import type { GameFighting_Tower } from '#src/features/modes/tower/round/GameFighting_Tower';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { canvasPointer } from '#tests/kit/canvasPointer';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

const { GameView_Tower, towerGameResult, towerHomePage, towerRoundResult } = PanelConfigs;

/** A player before the tower, with the game's own server. */
async function climber(won = 0) {
  const { answer } = gameServer(() => services.wall.now());
  const account = () => (answer('userInfo/login', { nickName: '', avatar: '' }) as { data: Account }).data;
  account();
  if (won) answer('demonTower/victorySettlementV1', { layers: won, plantIds: [] });
  const world = await panelWorld({ save: regular, server: { ...account(), userMaxCupNum: 9000, userCupNum: 9000 } });
  world.server.game = answer;
  Object.assign(gg.tzUtils, { showCommonAni: (_isOpen: boolean, done?: () => void) => done?.() });
  for (const panel of [GameView_Tower, towerGameResult, towerRoundResult, PanelConfigs.nomalTipWIndow])
    await gg.panelRouter.loadAsync(panel as never);
  const mgr = TowerGameMgr.INST;
  plug({ tower: mgr });
  const settle = async (): Promise<void> => {
    await world.run(1);
    await vi.dynamicImportSettled();
    await world.run(1);
  };
  // The pass has already been offered today.
  gg.storage.setItem('MotaBookAutoPopTime', String(services.wall.now()));
  mgr.goTowerHoemPage();
  await settle();
  const press = async (panel: Parameters<typeof world.panelOf>[0], name: string): Promise<void> => {
    world.tap(world.panelOf(panel).descendant(name) as Node);
    await settle();
  };
  /** Starts a climb, which opens the preparation. */
  const enter = async (): Promise<void> => {
    await press(towerHomePage, '_btStart');
    await settle();
  };
  /** Ends a fight with this result. */
  const end = async (result: RoundResult): Promise<void> => {
    gg.gameMgr.begin();
    (gg.gameMgr.getGameFightCom() as GameFighting_Tower).clearTempData(result);
    await world.run(8);
    await settle();
  };
  return { ...world, account, end, enter, mgr, press, settle };
}

/** Opens the preparation of a floor, counted from 0. */
async function climbing(floor = 0) {
  const world = await climber();
  await world.enter();
  world.mgr.setTowerFloor(floor);
  world.mgr.getRightRobot(() => {});
  const where = (): string =>
    world.isOpen(GameView_Tower) ? 'shop' : world.isOpen(towerHomePage) ? 'home' : 'nowhere';
  return { ...world, where };
}

test('the tower’s tables may hold numbers as texts, and single ids as numbers', async () => {
  const { enter, mgr, server, settle } = await climber();
  const inNumbers = (rows: readonly object[]) =>
    rows.map((row) => Object.fromEntries(Object.entries(row).map(([name, value]) => [name, Number(value) || value])));
  const { towerBossConfig, towerBossSkillConfig, towerRobotConfig } = mgr.tables!;
  const boss = {
    ...towerRobotConfig[9]!,
    team: String(towerBossConfig[0]!.bossId),
    power: '0,0',
    stars: '',
    bossSkill1: '5',
  };
  server.answer('demonTower/getConfigV1', {
    ...mgr.tables,
    towerRobotConfig: inNumbers(towerRobotConfig.with(9, boss)),
    towerBossConfig: inNumbers(towerBossConfig),
    towerBossSkillConfig: inNumbers(towerBossSkillConfig),
    towerRewardConfig: mgr.towerRewardConfigs.map((row) => ({ ...row, num: String(row.num) })),
  });
  mgr.tables = null;
  void mgr.loadTables();
  await settle();
  await enter();
  mgr.setTowerFloor(9);
  mgr.getRightRobot(() => {});
  const [unit] = gg.gameMgr.battle.getAlivePlants(false) as TowerBossPlant[];
  expect([unit!.plantType, unit!.star, unit!.skillTime]).toEqual([Number(boss.team), 1, [SkillTime.GameBeginPre]]);
  expect(mgr.getLevelRewardConfig(1)).toBeDefined();
});

test('a double tap on the tower’s pass opens that one, though the hub of passes has its tabs there', async () => {
  const { isOpen, panelOf, run } = await climber();
  const { MotaBook, soloGatePass, ValuableBookEntrance } = PanelConfigs;
  for (const panel of [MotaBook, soloGatePass, ValuableBookEntrance]) await gg.panelRouter.loadAsync(panel as never);
  vi.spyOn(performance, 'now').mockImplementation(() => services.wall.now());
  const does = canvasPointer('touch');
  const place = toWorld(panelOf(towerHomePage).descendant('_btBaodian')!);
  const pages = () => panelOf(ValuableBookEntrance).descendant('_pages')!.children;
  for (const [pause, shown] of [
    [0.25, 'MotaBook'],
    [1, 'MotaBook'],
    [1, 'SoloGatePass'],
  ] as const) {
    for (const type of ['pointerdown', 'pointerup']) does(type, place, services.wall.now());
    await run(pause);
    expect([isOpen(ValuableBookEntrance), pages().find(({ active }) => active)?.name]).toEqual([true, shown]);
  }
});

test('what is told of a boss has the numbers that its floor has raised', async () => {
  const { mgr } = await climbing();
  plug({ cultivate: CultivateMgr.Inst });
  Object.assign(mgr.tables!.towerRobotConfig[9]!, { team: String(ActionPlant.towerBossBale), bossSkill: '30' });
  mgr.setTowerFloor(9);
  mgr.getRightRobot(() => {});
  const [boss] = gg.gameMgr.battle.getAlivePlants(false);
  const told = factsOfUnit(boss!).skill.replace(/<.*?>/g, '');
  expect(told.match(/\d+/g)?.map(Number)).toEqual(boss!.getSkillData());
});

test('an opponent without a head of its own has that of the boss at the end of its big level', async () => {
  const { mgr } = await climber();
  const headOn = (floor: number) => mgr.guardOf({ ...mgr.floorRows[floor]!, icon: undefined }).headIcon;
  expect(headOn(10)).toBe(headOn(19));
  expect(headOn(10)).not.toBe(headOn(9));
});

test('a battleground that failed to load appears in the next fight', async () => {
  const { enter, settle } = await climber();
  const load = vi.spyOn(await assets.loadBundle('resGameMap'), 'load').mockRejectedValue(new Error('lost'));
  await enter();
  load.mockRestore();
  const fight = gg.gameMgr.getGameFightCom() as GameFighting_Tower;
  fight.checkMap();
  await settle();
  expect(fight.map.children).toHaveLength(1);
});

const rowOf = () => gg.gameMgr.battle.getAllPlants(true).filter(Boolean);

test('a won floor leads on at once, or after a small reward that is credited', async () => {
  const { end, isOpen, mgr, run, tap, where } = await climbing();
  await end(RoundResult.won);
  expect([where(), mgr.getTowerFloor(true), isOpen(towerRoundResult)]).toEqual(['shop', 1, false]);
  await end(RoundResult.lost);
  expect([mgr.getTowerFloor(true), gg.gameMgr.getLifeNum()]).toEqual([1, 7]);
  await end(RoundResult.won);
  const shards = gg.userMgr.userRuneShardBlue;
  await end(RoundResult.won);
  expect([isOpen(towerRoundResult), mgr.getTowerFloor(true)]).toEqual([true, 3]);
  expect(gg.userMgr.userRuneShardBlue).toBeGreaterThan(shards);
  tap({ x: 20, y: 20 });
  await run(3);
  expect([isOpen(towerRoundResult), where()]).toEqual([false, 'shop']);
});

test('the player can leave the tower though the fight’s code failed to load', async () => {
  const { press, where } = await climbing();
  Object.assign(gg.gameMgr.getGamePlayCom()!, { gameFightCom: null });
  await press(GameView_Tower, 'backBtn');
  await press(PanelConfigs.nomalTipWIndow, 'rightButton');
  expect(where()).toBe('home');
});

test('a player who lacks sunshine in the tower isn’t offered any', async () => {
  const { isOpen, press, toasts } = await climbing();
  await gg.panelRouter.loadAsync(PanelConfigs.enoughView);
  gg.gameMgr.setJBNum(0);
  await press(GameView_Tower, 'refreshBtn');
  expect([toasts.at(-1), isOpen(PanelConfigs.enoughView)]).toEqual(['阳光不足', false]);
});

test.each([
  [RoundResult.won, '成功'],
  [RoundResult.lost, '失败'],
])('operators read on which floor a climb has ended (%i)', async (result, word) => {
  const { end } = await climbing(9);
  const report = vi.spyOn(vq_common.mpsdk, 'tdReport');
  gg.gameMgr.subLifeNum(gg.gameMgr.getLifeNum() - 1);
  await end(result);
  const facts = report.mock.calls.find(([name]) => name === 'tower_challenge')?.[1];
  expect(facts).toMatchObject({ tower_floor: 9, challenge_result: word });
});

test('after a boss and its video’s reward the player starts with an empty row, once', async () => {
  const { account, end, isOpen, mgr, panelOf, press, where } = await climbing(9);
  const offer = () => panelOf(towerGameResult).descendant('videoCaption')!.needComponent(Label).text;
  gg.gameMgr.battle.setRow([{ name: 'apple' }], true);
  const reset = vi.spyOn(mgr, 'resetCurrentFloorData');
  await end(RoundResult.won);
  expect([isOpen(towerGameResult), account().userRuneShardPurple]).toEqual([true, gg.userMgr.userRuneShardPurple]);
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  const before = offer();
  await press(towerGameResult, '_btVideo');
  await press(PanelConfigs.commonGotTips, 'confirm');
  expect([before, offer()]).toEqual(['看视频再得：', '视频奖励已领取：']);
  await press(towerGameResult, '_btNext');
  expect([where(), mgr.getTowerFloor(true), rowOf(), reset.mock.calls.length]).toEqual(['shop', 10, [], 1]);
  expect(gg.gameMgr.getJBNum()).toBe(mgr.getDefaultJbNum(true));
});

test('a climb that starts again still brings a plant for a new super one, in any place of the shop', async () => {
  const { end, press } = await climbing(14);
  Object.assign(gg.gameMgr, { roundData: Array(9).fill(RoundResult.won) });
  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.lost);
  await press(towerGameResult, '_btNext');
  const { left } = gg.gameMgr.battle;
  Object.assign(left.shopPlants.at(-1)!, { plantData: null });
  expect([gg.gameMgr.getRound(), left.refreshShopOne()]).toEqual([10, left.shopPlants.at(-1)]);
});

test('a climb that starts again knows which plants its shop has shown, as new ones come up more often', async () => {
  const { end, press } = await climbing(14);
  const seen = (): number[] => gg.gameMgr.battle.getSaveData().shopShowEdPlantId;
  for (let i = 0; i < 9; i++) gg.gameMgr.battle.left.refreshShop();
  const before = seen();
  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.lost);
  await press(towerGameResult, '_btNext');
  expect(seen().slice(0, before.length)).toEqual(before);
});

test('the free look at an opponent doesn’t come back when a climb starts again', async () => {
  const { end, press } = await climbing(14);
  gg.gameMgr.setIsFreeWatch(true);
  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.lost);
  await press(towerGameResult, '_btNext');
  expect(gg.gameMgr.getIsFreeWatch()).toBe(true);
});

test('a lost climb falls back to the start of its big level, where going on costs stamina again', async () => {
  const { end, isOpen, mgr, press, where } = await climbing(14);
  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.lost);
  expect(isOpen(towerGameResult)).toBe(true);
  const { TL } = gg.userMgr;
  await press(towerGameResult, '_btNext');
  expect([where(), mgr.getTowerFloor(true), gg.gameMgr.getLifeNum()]).toEqual(['shop', 10, 10]);
  expect(gg.userMgr.TL).toBeLessThan(TL);
  // and no third time
  expect(gg.gameMgr.progress).toBe(Progress.ready);
});

test('after a lost climb the player returns to the tower’s page, and the next start costs stamina', async () => {
  const { end, enter, mgr, press, where } = await climbing(14);
  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.lost);
  await press(towerGameResult, '_btClose');
  expect([where(), mgr.getTowerFloor(true)]).toEqual(['home', 10]);
  const { TL } = gg.userMgr;
  await enter();
  expect([where(), mgr.getTowerFloor(true), gg.gameMgr.getLifeNum()]).toEqual(['shop', 10, 10]);
  expect(gg.userMgr.TL).toBeLessThan(TL);
});

test('a climb whose page was closed at its end begins anew, with nothing of the one before', async () => {
  const { end, enter, mgr, press } = await climbing(14);
  const { battle } = gg.gameMgr;
  battle.setRow([{ name: 'apple' }], true);
  battle.left.addShopPlantBasic({ hp: 3 });
  gg.gameMgr.tower_costYgNum = 30;
  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.lost);
  const kept = structuredClone(gg.userMgr.data.gameData_tower);
  await press(towerGameResult, '_btClose');
  gg.userMgr.data.gameData_tower = kept;
  await enter();
  expect([rowOf(), mgr.getTowerFloor(true), gg.gameMgr.getLifeNum()]).toEqual([[], 10, 10]);
  const { addShopPlantData } = gg.gameMgr.battle.getSaveData();
  expect([addShopPlantData.hp, gg.gameMgr.tower_costYgNum]).toEqual([0, 0]);
});

test.each([
  ['from the foot of the tower', 0],
  ['above a beaten boss', 10],
])('a climb %s costs stamina once, and once it was left it keeps its first shop and its team', async (_where, won) => {
  const { end, enter, panelOf, press } = await climber(won);
  const price = () => panelOf(towerHomePage).descendant('_cost')!.needComponent(Label).text;
  const visit = async () => {
    await enter();
    return [gg.userMgr.TL, ...gg.gameMgr.battle.left.shopPlants.map(({ plantData }) => plantData?.action)];
  };
  const save = async () => {
    await press(GameView_Tower, 'backBtn');
    await press(PanelConfigs.nomalTipWIndow, 'rightButton');
  };
  const { TL } = gg.userMgr;
  expect(price()).toBe('体力-5');
  const first = await visit();
  expect(first[0]).toBeLessThan(TL);
  await save();
  expect([price(), gg.gameMgr.modeCanChangeTeam(GAMEMODE.tower)]).toEqual(['', true]);
  expect(await visit()).toEqual(first);

  gg.gameMgr.subLifeNum(9);
  await end(RoundResult.lost);
  await press(towerGameResult, '_btClose');
  expect(price()).toBe('体力-5');
  const second = await visit();
  expect(second[0]).toBeLessThan(Number(first[0]));
  await save();
  expect(await visit()).toEqual(second);
});

test('before a boss of the tower, nothing but its arrival is announced', async () => {
  const { end, where } = await climbing(8);
  const round = vi.spyOn(gg.gameMgr.getGamePlayCom() as unknown as GamePlay, 'playBuyAni');
  const opened = vi.spyOn(ViewMgr.Inst, 'showResViewWindow');
  await end(RoundResult.won);
  const isAnnounced = opened.mock.calls.some(([panel]) => panel === PanelConfigs.BossArrive);
  expect([where(), isAnnounced, round.mock.calls]).toEqual(['shop', true, []]);
});

test('the fight against the super sunflower begins once the sunshine that was spent has reached it', async () => {
  const { mgr, run, settle } = await climbing(9);
  const team = String(ActionPlant.towerBossSuperSunFlower);
  vi.spyOn(mgr, 'getNextBossConfig').mockReturnValue({ ...mgr.floorRows[9]!, team });
  const panel = gg.gameMgr.getGamePlayCom() as unknown as GamePlay;
  panel.enterGame();
  await run(1.2);
  const soon = panel.isOnFight();
  await settle();
  await settle();
  expect([soon, panel.isOnFight()]).toEqual([false, true]);
});

test('a sweep that brings nothing opens no empty window', async () => {
  const { isOpen, open, press, server } = await climber();
  server.answer('demonTower/sweepV1', {});
  await open(PanelConfigs.quickWipe);
  await press(PanelConfigs.quickWipe, '_btOk');
  expect(server.to('demonTower/sweepV1')).toHaveLength(1);
  expect([isOpen(PanelConfigs.quickWipe), isOpen(PanelConfigs.commonGotTips)]).toEqual([false, false]);
});

test('a climb that can’t begin without a network says only that', async () => {
  const { enter, isOpen, run, server, toasts } = await climber();
  server.spoil('demonTower/startBattleV1', 'lose', 'lose');
  await enter();
  await run(20);
  expect([isOpen(GameView_Tower), toasts]).toEqual([false, ['网络错误']]);
});

test('a floor whose settlement isn’t answered leads on, and its reward comes with the late answer', async () => {
  const { end, isOpen, run, server, where } = await climbing(2);
  server.spoil('demonTower/victorySettlementV1', 'lose', 'lose');
  const shards = gg.userMgr.userRuneShardBlue;
  await end(RoundResult.won);
  expect([where(), isOpen(towerRoundResult), gg.userMgr.userRuneShardBlue]).toEqual(['shop', false, shards]);
  await run(60);
  expect(gg.userMgr.userRuneShardBlue).toBeGreaterThan(shards);
});

test('a floor that was won just before the page closed brings its reward when the game is next opened', async () => {
  const { end, mgr, run, server, settle } = await climbing(2);
  server.spoil('demonTower/victorySettlementV1', 'drop', 'drop');
  const shards = gg.userMgr.userRuneShardBlue;
  await end(RoundResult.won);
  gg.gameMgr.leaveBattle();
  gg.gameMgr.unreportedRounds = [];
  await run(20);
  await mgr.requestHomePage();
  await settle();
  expect(gg.userMgr.userRuneShardBlue).toBeGreaterThan(shards);
  expect(gg.userMgr.getGameData(GAMEMODE.tower)).toMatchObject({ unreportedRounds: [] });
});

test('a late answer brings only what the login didn’t, though the tower’s record names the floor by then', async () => {
  const { catchOpenings, mgr } = await climber(3);
  const login = services.wall.now();
  vq_common.servertime.setServertime(login);
  const rewards = mgr.getFloorRewardConfig(3)!.firstReward;
  const opened = catchOpenings();
  const counts = [login, login + 1].map((bookedAt) => {
    mgr.floorSettled(3, { error: 0, rewards, bookedAt }, 0);
    return opened.length;
  });
  expect(counts).toEqual([0, 1]);
});

test('a boss whose settlement is late still offers its video, above the shop of the climb', async () => {
  const { account, end, isOpen, mgr, press, run, server, where } = await climbing(9);
  server.spoil('demonTower/victorySettlementV1', 'lose', 'lose');
  await end(RoundResult.won);
  expect([where(), isOpen(towerGameResult)]).toEqual(['shop', false]);
  const shop = gg.gameMgr.battle.left.shopPlants;
  await run(60);
  expect([isOpen(towerGameResult), account().userRuneShardPurple]).toEqual([true, gg.userMgr.userRuneShardPurple]);
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  await press(towerGameResult, '_btVideo');
  await press(PanelConfigs.commonGotTips, 'confirm');
  await press(towerGameResult, '_btNext');
  expect([where(), isOpen(towerGameResult), mgr.getTowerFloor(true)]).toEqual(['shop', false, 10]);
  expect(gg.gameMgr.battle.left.shopPlants).toBe(shop);
});

test('after the tower’s last boss, no fight against nobody begins while the result is late', async () => {
  const { end, isOpen, press, server, toasts } = await climbing(99);
  server.spoil('demonTower/victorySettlementV1', 'lose', 'lose');
  await end(RoundResult.won);
  await press(GameView_Tower, 'startBtn');
  expect([isOpen(PanelConfigs.nomalTipWIndow), toasts]).toEqual([false, ['已通关']]);
});

test('the late result of a boss offers what its video brings, though the record names the victory by now', async () => {
  const { mgr, open } = await climber(10);
  const page = await open(towerGameResult, { isWin: true, data: [], lateLayers: 10 });
  const labels = page.descendant('_more')!.getComponentsInChildren(Label);
  const offered = labels.flatMap(({ node, text }) => (node.activeInTree ? Number(text) : []));
  expect(offered).toEqual(mgr.getLevelRewardConfig(1)!.reward1.map(({ rewardNum }) => rewardNum));
});

test('tasks with a reward to claim come first, those already claimed last', async () => {
  const { mgr } = await climber();
  Object.assign(mgr.motaBookHomeData!, { passTaskProgressMap: { 2: 150, 3: 500 }, getTaskIds: ['3'] });
  const order = mgr.orderedMotaTasks.map(({ taskId }) => taskId);
  expect([order[0], order[1]! > order[2]!, order.at(-1)]).toEqual([2, true, 3]);
});

test.each([
  [9, 0],
  [25, 2],
  [100, 10],
])('after %i floors, %i beaten bosses are marked', async (floors, marks) => {
  const { mgr, panelOf, press } = await climber();
  mgr.setTowerFloor(floors);
  await press(towerHomePage, '_btMark');
  const shown = [...panelOf(PanelConfigs.towerMark).walk()].filter(({ active, name }) => name === '_mark' && active);
  expect(shown).toHaveLength(marks);
});

test('a game that is left open has a new gift each day, and in a new season other bosses and no old climb', async () => {
  const { clock, enter, isOpen, mgr, press, settle, toasts } = await climber();
  const bossOf = () => mgr.getNextBossConfig(1)!.team;
  const before = bossOf();
  await press(towerHomePage, '_btShop');
  Object.assign(mgr.towerHomePageData!, { getDayFree: true });
  gg.panelRouter.hide({ panel: PanelConfigs.ShopEntrance });
  clock.sleep(DAY);
  expect([await mgr.requestHomePage(), mgr.hasDayGift]).toEqual([true, true]);
  await enter();
  clock.sleep(7 * DAY);
  expect(await mgr.requestHomePage()).toBe(false);
  await settle();
  expect([isOpen(towerHomePage), toasts.at(-1), gg.userMgr.getGameData(GAMEMODE.tower)]).toEqual([
    false,
    '塔已重置,请重新开始!',
    null,
  ]);
  expect([await mgr.requestHomePage(), bossOf() === before]).toEqual([true, false]);
});

test('a player who leaves a climb after the week’s end isn’t offered the pass of a page that has closed', async () => {
  const { clock, enter, isOpen, press, toasts } = await climber();
  await enter();
  clock.sleep(7 * DAY);
  await press(GameView_Tower, 'backBtn');
  expect([toasts.at(-1), isOpen(towerHomePage), isOpen(PanelConfigs.MotaBookTc)]).toEqual([
    '塔已重置,请重新开始!',
    false,
    false,
  ]);
  // The page that had opened has noticed it, too.
  expect(toasts.filter((text) => text === toasts.at(-1))).toHaveLength(1);
});

test.each([
  ['of an earlier season is dropped', -1],
  ['of this season goes on', 1],
])('a climb %s', async (_what, after) => {
  const { enter, mgr } = await climber();
  await enter();
  const run = gg.userMgr.getGameData(GAMEMODE.tower)!;
  Object.assign(run, { gameBeginTime: mgr.towerHomePageData!.startTime + after });
  mgr.clearTowerGameData(false);
  expect(gg.userMgr.getGameData(GAMEMODE.tower)).toBe(after > 0 ? run : null);
});

test('a start before the page has heard of a new season begins a new climb', async () => {
  const { enter, mgr, press, server } = await climber();
  await enter();
  await press(GameView_Tower, 'backBtn');
  await press(PanelConfigs.nomalTipWIndow, 'rightButton');
  const run = gg.userMgr.getGameData(GAMEMODE.tower)!;
  Object.assign(run, { gameBeginTime: mgr.towerHomePageData!.startTime - 1 });
  await enter();
  expect(server.to('demonTower/startBattleV1')).toHaveLength(2);
});

test('a climb that starts again after its season has ended is dropped, also if the page closes at once', async () => {
  const { clock, end, mgr } = await climbing(9);
  clock.sleep(7 * DAY);
  await end(RoundResult.won);
  mgr.beginAnew();
  gg.gameMgr.keepRun();
  // The game is started again.
  await mgr.getHomePageData();
  mgr.clearTowerGameData(false);
  expect(gg.userMgr.getGameData(GAMEMODE.tower)).toBeNull();
});

test('progress in the tasks of the tower’s pass survives lost answers', async () => {
  const { mgr, run, server } = await climber();
  server.spoil('demonTower/addTaskProgressV1', 'refuse', 'lose');
  for (const cans of [1, 2]) mgr.completeTask(MoTa_TaskGameType.Mota_Use_Can, cans);
  await run(20);
  await mgr.getTowerPassHomeData();
  const { taskId } = mgr.motaBookConfigData.find(({ onlyType }) => onlyType === MoTa_TaskGameType.Mota_Use_Can)!;
  expect(mgr.getMotaTaskProcess(taskId)).toBe(3);
});

test('a sweep that is answered after its window was closed is seen on the tower’s page', async () => {
  const { mgr, panelOf, press, run, server } = await climber();
  Object.assign(mgr.towerHomePageData!, { sweepLayers: 20 });
  server.answer('demonTower/sweepV1', {});
  server.spoil('demonTower/sweepV1', 'lose');
  await press(towerHomePage, '_btSweep');
  await press(PanelConfigs.quickWipe, '_btOk');
  await press(PanelConfigs.quickWipe, '_btClose');
  await run(5);
  expect(panelOf(towerHomePage).descendant('_title')!.descendant('title')!.needComponent(Label).text).toBe('3层');
});

test('after a sweep, the bosses that it has skipped no longer promise the rewards of a first victory', async () => {
  const { mgr, panelOf, press, server, settle, tap } = await climber();
  Object.assign(mgr.towerHomePageData!, { sweepLayers: 20 });
  server.answer('demonTower/sweepV1', {});
  const page = panelOf(towerHomePage);
  const captions: string[] = [];
  const look = async (): Promise<void> => {
    const storeys = [...page.walk()].filter(({ name }) => name === '_btStorey');
    tap(storeys.find((storey) => storey.descendant('_floor')!.needComponent(Label).text === '1')!);
    await settle();
    captions.push(page.descendant('_rewardCaption')!.needComponent(Label).text);
  };
  await look();
  await press(towerHomePage, '_btSweep');
  await press(PanelConfigs.quickWipe, '_btOk');
  await look();
  expect(captions).toEqual(['首通奖励', '通关奖励']);
});
