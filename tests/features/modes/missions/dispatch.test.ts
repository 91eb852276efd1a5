import { expect, test, vi } from 'vitest';
import { plants } from '#content/battle/plants';
import { missionLayers } from '#content/modes/missions';
import { director, Label, type Node, Sprite, seededRandom, services, wait } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { winsLayer } from '#localserver/missions/fightLayer';
import { Fight } from '#src/battle/core/Fight';
import { missionGuard, missionTeam } from '#src/battle/run/opponents/missionRows';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { DispatchMgr } from '#src/features/modes/missions/DispatchMgr';
import { DispatchPlantSke } from '#src/features/modes/missions/DispatchPlantSke';
import { rewardsOf } from '#src/features/modes/missions/DispatchRewardShow';
import { AudioMgr } from '#src/framework/audio/AudioMgr';
import { shuffle } from '#src/framework/data/random';
import { HOUR } from '#src/framework/data/TimeUtils';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { network } from '#src/network/http/send';
import type { Landscape } from '#src/network/messages/requests/dispatchNew';
import { vq_common } from '#src/platform/vq_common';
import { upper } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';
import { missionHome } from './samples';

const { dispatch, dispatchRewardQuick, dispatchSelectPlant, GameFighting_dispatch } = PanelConfigs;

/** Opens the missions for a player with good plants. */
async function camp() {
  const own = (account: Account): void => {
    account.userExpInfo.userRating = 6;
    for (const { id, quality } of plants)
      if (quality < 3) account.userCardMap[id] = JSON.stringify({ id, level: 8, excessCardsNum: 0 });
  };
  const world = await servedWorld({ save: regular, own });
  const page = await world.open(dispatch);
  await world.run(1.5);
  const card = (mission: number): Node =>
    page
      .descendant('New ScrollView')!
      .descendant('content')!
      .children.filter(({ active }) => active)[mission - 1]!;
  const press = async (node: Node, name: string) => {
    world.tap(node.descendant(name)!);
    await world.run(0.3);
    await vi.dynamicImportSettled();
    await world.run(0.7);
  };
  return { ...world, card, page, press };
}

test('a mission’s layer is fought once, however often the button is pressed; old mode and music return', async () => {
  const { card, isOpen, panelOf, press, run, server, tap } = await camp();
  gg.audioMgr = AudioMgr.Inst;
  gg.audioMgr.playBgm('other/dispatchBgm');
  await press(card(1), 'btnOpen');
  const picker = panelOf(dispatchSelectPlant);
  const list = picker.descendant('_list')!.descendant('content')!;
  for (const i of [0, 1, 2, 3, 4]) {
    tap(list.children[i]!);
    await run(0.3);
  }
  // An emptied place is the next one to be filled.
  tap(picker.descendant('_btPlace#1')!);
  await run(0.3);
  expect(DispatchMgr.Inst.getBattlePlants(1)[1] ?? null).toBeNull();
  tap(list.children[1]!);
  await run(0.3);
  server.spoil('dispatchNew/passLayersV1', 'lose');
  for (let presses = 0; presses < 4; presses++) {
    tap(picker.descendant('_btStart')!);
    await run(0.3);
  }
  // However long the fight's code takes to load, the test is there before its result, which is shown for a moment.
  for (let left = 300; left > 0 && !isOpen(GameFighting_dispatch); left--) {
    await vi.dynamicImportSettled();
    await run(0.1);
  }
  expect(DispatchMgr.Inst.getLayersMap(1)).toBe(1);
  expect(new Set(server.to('dispatchNew/passLayersV1').map(({ body }) => body.requestId)).size).toBe(1);

  expect(gg.gameMgr.getGameMode()).toBe(GAMEMODE.dispatch);
  const fight = panelOf(GameFighting_dispatch);
  const over = async (fight: Node): Promise<void> => {
    for (let left = 600; left > 0 && !fight.need('result').active; left--) await run(0.1);
    await run(0.3);
  };
  await over(fight);
  const result = () => ['_btNext', 'win', 'dim'].map((name) => fight.need('result').descendant(name)!.activeInTree);
  expect([isOpen(dispatchSelectPlant), ...result()]).toEqual([false, true, true, true]);
  await run(2);
  expect(result()).toEqual([true, false, false]);
  await press(fight, '_btNext');
  expect([DispatchMgr.Inst.getLayersMap(1), fight.need('result').active]).toEqual([2, false]);
  await over(fight);
  await press(fight, '_btClose');
  expect([isOpen(GameFighting_dispatch), gg.gameMgr.getGameMode(), director.speed]).toEqual([false, GAMEMODE.main, 1]);
  expect(gg.audioMgr.cururl).toBe('other/dispatchBgm');
});

test('a second tap, while the picker closes, doesn’t begin another fight', async () => {
  const { card, catchOpenings, panelOf, press, run, tap } = await camp();
  await press(card(1), 'btnOpen');
  catchOpenings();
  const fight = vi.spyOn(DispatchMgr.Inst, 'fight').mockImplementation(() => wait(300).then(() => true));
  const start = panelOf(dispatchSelectPlant).descendant('_btStart')!;
  for (let taps = 0; taps < 2; taps++) {
    tap(start);
    await run(0.4);
  }
  expect(fight).toHaveBeenCalledTimes(1);
});

test('a player who leaves a fight before its code has loaded isn’t told that the load failed', async () => {
  const { open, run, toasts } = await panelWorld();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  let lose = (_error: Error): void => {};
  vi.spyOn(upper.features, 'loadBattles').mockReturnValue(new Promise((_, reject) => (lose = reject)));
  await open(GameFighting_dispatch, { type: 1, layers: 1, plantIds: [1], result: true });
  gg.panelRouter.destroy({ panel: GameFighting_dispatch });
  lose(new Error('lost'));
  await run(0.1);
  expect(toasts).toEqual([]);
});

test('a mission is fought on its own ground, not on the one that the player has chosen for adventures', async () => {
  const { open } = await panelWorld();
  vi.spyOn(gg.userMgr, 'getCurrUsedMap').mockReturnValue(2);
  const fight = await open(GameFighting_dispatch, { type: 1, layers: 1, plantIds: [1], result: true });
  await vi.dynamicImportSettled();
  expect(fight.child('map')!.children.map(({ name }) => name)).toEqual(['GameMap1']);
});

test('the fight on the screen ends as the server has decided', async () => {
  await camp();
  const { gameMgr, userMgr } = gg;
  const level = (id: number): number => userMgr.getMyPlant(id)?.level ?? 0;
  const random = seededRandom(5);
  gameMgr.setGameMode(GAMEMODE.dispatch);
  const results = missionLayers.map((layer) => {
    const own = plants.filter(({ id, school }) => school === layer.type && level(id) > 0);
    const team = shuffle(own, random).slice(0, 5);
    const ids = team.map(({ id }) => id);
    gameMgr.resetGameData();
    const { battle } = gameMgr;
    battle.setRow(missionTeam(ids, level), true);
    battle.setRow(missionGuard(layer), false);
    let hasWon = false;
    new Fight(battle).start((result) => (hasWon = result === RoundResult.won));
    battle.clock.finish();
    expect(hasWon, `layer ${layer.id}`).toBe(winsLayer(layer, ids, { level, runes: () => [] }));
    return hasWon;
  });
  expect(new Set(results).size).toBe(2);
});

test('a claim and a quick reward are taken once, and count for the tasks', async () => {
  const { card, clock, isOpen, page, panelOf, press, run, server, tap, user } = await camp();
  const counted = vi.spyOn(upper.counters, 'hear');
  await new Promise((done) =>
    DispatchMgr.Inst.passLevel(
      2,
      plants
        .filter(({ quality, school }) => school === 2 && quality < 3)
        .slice(0, 5)
        .map(({ id }) => id),
      done,
      done,
    ),
  );
  tap(page.descendant('_btGetAll')!);
  await run(0.3);
  expect(server.to('dispatchNew/getRewardsV1')).toEqual([]);
  clock.advance(13 * HOUR);
  vq_common.servertime.setServertime(services.wall.now());
  await run(1.2);
  expect(card(2).descendant('_bar')!.need('label').needComponent(Label).text).toBe('可领取');
  const gold = user.JB;
  for (let presses = 0; presses < 3; presses++) {
    tap(page.descendant('_btGetAll')!);
    await run(0.3);
  }
  await vi.dynamicImportSettled();
  await run(1);
  expect(server.to('dispatchNew/getRewardsV1')).toHaveLength(1);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(true);
  expect(user.JB).toBe(gold + 60);
  expect(counted).toHaveBeenCalledWith('missionsClaimed', [1]);
  gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
  await run(1);

  server.spoil('dispatchNew/showFastRewardsV1', 'refuse');
  await press(page, '_btQuick');
  gg.eventManager.emit('ServerIsBack');
  await run(1);
  const { TL } = user;
  const price = gg.gameMgr.getGlobalConfg(GlobalSetting.quickMissions)!.wayPoint;
  const popup = panelOf(dispatchRewardQuick);
  for (let presses = 0; presses < 3; presses++) {
    tap(popup.descendant('_btGetQuick')!);
    await run(0.05);
  }
  await run(1);
  expect([server.to('dispatchNew/getFastRewardsV1').length, TL - user.TL]).toEqual([1, price]);
  expect(server.to('physicalStrength/spendPhysicalStrengthV1')).toEqual([]);
});

test('a reward that a mission has earned is described when it is touched; a touch beside closes the bubble', async () => {
  const { card, catchOpenings, clock, page, press, run, tap } = await camp();
  const crew = plants.filter(({ quality, school }) => school === 1 && quality < 3).map(({ id }) => id);
  await Promise.all([DispatchMgr.Inst.fight(1, crew.slice(0, 5)), run(1)]);
  clock.advance(3 * HOUR);
  const bubble = card(1).descendant('_bubble')!;
  // A double tap opens the bubble, too.
  for (const pause of [0.1, 0.5]) {
    tap(card(1).descendant('_btGift')!);
    await run(pause);
    expect(bubble.active).toBe(true);
  }
  const asked = catchOpenings();
  await press(bubble, 'rewardItemNew');
  expect([asked.length, bubble.active]).toEqual([1, true]);
  await press(page, '_btRule');
  expect(bubble.active).toBe(false);
});

test('a mission that has filled since the last claim, while its page was open, shows all that it has earned', async () => {
  const { card, catchOpenings, clock, page, run, tap } = await camp();
  const crew = plants.filter(({ quality, school }) => school === 1 && quality < 3).map(({ id }) => id);
  await Promise.all([DispatchMgr.Inst.fight(1, crew.slice(0, 5)), run(1)]);
  catchOpenings();
  const shown: (string | undefined)[] = [];
  for (let night = 0; night < 2; night++) {
    clock.advance(13 * HOUR);
    tap(card(1).descendant('_btGift')!);
    await run(0.5);
    const labels = card(1).descendant('_bubble')!.getComponentsInChildren(Label);
    shown.push(labels.find(({ node }) => node.activeInTree)?.text);
    tap(page.descendant('_btGetAll')!);
    await run(1.5);
  }
  expect(shown).toEqual(['60', '60']);
});

test('a late answer from before a claim doesn’t bring the claimed time back', async () => {
  const { card, catchOpenings, clock, page, run, tap } = await camp();
  const crew = plants.filter(({ quality, school }) => school === 1 && quality < 3).map(({ id }) => id);
  await Promise.all([DispatchMgr.Inst.fight(1, crew.slice(0, 5)), run(1)]);
  catchOpenings();
  clock.advance(5 * HOUR);
  const { fetch } = network;
  vi.spyOn(network, 'fetch').mockImplementationOnce(async (...request) => {
    const reply = await fetch(...request);
    await wait(3000);
    return reply;
  });
  tap(card(1).descendant('_btGift')!);
  await run(0.5);
  tap(page.descendant('_btGetAll')!);
  await run(5);
  expect(card(1).descendant('_bar')!.need('label').needComponent(Label).text).toMatch('已挂机：00:00:0');
});

test('a missions page that was opened again above another page reacts to each event only once', async () => {
  const { open } = await camp();
  await open(PanelConfigs.trophyReward);
  await open(dispatch);
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  EventMgr.Inst.event('DispatchPlant', 1);
  expect(reports.mock.calls.map(([id]) => id)).toEqual([ReportDef.P20801]);
});

test('before the first mission, the quick rewards say what they need', async () => {
  const { page, panelOf, press } = await camp();
  await press(page, '_btQuick');
  expect(panelOf(dispatchRewardQuick).descendant('_none')!.needComponent(Label).text).toBe('先派出精灵去探险');
});

test('the window of quick rewards counts those that are left once it is known', async () => {
  const { open, run } = await servedWorld({ save: regular });
  const popup = await open(dispatchRewardQuick);
  await Promise.all([DispatchMgr.Inst.gethomePageData(), run(0.5)]);
  expect(popup.descendant('_lqCs')!.needComponent(Label).text).toBe('今日剩余次数：3');
});

test('when other plants take over a mission’s card, the throws of the old ones stop', async () => {
  const { card, run } = await camp();
  const scene = card(1).descendant('_scene')!;
  const crew = { boss: missionLayers[0]!.bossshow, plants: [2, 7, 10] };
  const show = scene.needComponent(DispatchPlantSke);
  const shots = () => scene.need('crew').children.filter(({ name }) => name === 'shot').length;
  show.show('yjxb', crew);
  await run(3);
  const tasks = director.tasks.size;
  expect(shots()).toBe(3);
  show.show('yjxb', { ...crew, plants: [7, 10, 2] });
  await run(3);
  expect([shots(), director.tasks.size]).toEqual([3, tasks]);
  show.show('yjxb', null);
  await run(0.1);
  expect(shots()).toBe(0);
});

test('a mission’s card shows the plants at work, whomever the player has chosen since', async () => {
  const { card, panelOf, press, run, tap } = await camp();
  const missions = DispatchMgr.Inst;
  const crew = plants.filter(({ quality, school }) => school === 1 && quality < 3).map(({ id }) => id);
  missions.setBattlePlants(1, crew.slice(0, 5));
  await Promise.all([missions.fight(1, crew.slice(0, 5)), run(1)]);
  await press(card(1), 'btnOpen');
  tap(panelOf(dispatchSelectPlant).descendant('_btPlace#0')!);
  const drawn = vi.spyOn(DispatchPlantSke.prototype, 'show');
  EventMgr.Inst.event('DispatchPlant', 2);
  expect(drawn.mock.calls.flatMap(([, shown]) => shown?.plants ?? [])).toEqual(crew.slice(0, 5));
});

test('the lobby calls once a mission has earned all that it can', async () => {
  const { clock } = await panelWorld();
  const missions = DispatchMgr.Inst;
  const now = services.wall.now();
  Object.assign(missions, { _dispatchHomeData: { ...missionHome(now), hangUpStartTimeMap: { 1: now } } });
  const before = missions.haveReward();
  clock.advance(12 * HOUR);
  expect([before, missions.haveReward()]).toEqual([false, true]);
});

test('a landscape that only the server knows looks like the first one', async () => {
  const { card, run } = await camp();
  const scene = card(1).descendant('_scene')!;
  const groundOf = async (landscape: string) => {
    scene.needComponent(DispatchPlantSke).show(landscape as Landscape, null);
    await run(0.5);
    return scene.need('ground').needComponent(Sprite).picture;
  };
  const first = await groundOf('wq');
  await groundOf('xue');
  expect([first !== null, (await groundOf('new')) === first]).toEqual([true, true]);
});

test('a layer lists its rarest chance first, and the certain rewards last', async () => {
  await camp();
  const told = rewardsOf(missionLayers[14]!).map(({ chance }) => chance);
  expect(told).toEqual([2, 96, 18, 48, 0, 0]);
});
