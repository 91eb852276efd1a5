import { expect, test, vi } from 'vitest';
import { sheets } from '#content/sheets';
import { director } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { recordFight } from '#src/battle/core/record/computeFight';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import type { KeptRun } from '#src/battle/run/keeping';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import type { GameFighting_Forever } from '#src/features/modes/endless/GameFighting_Forever';
import { PVE_ForeverMgr } from '#src/features/modes/endless/PVE_ForeverMgr';
import { rangeOf } from '#src/features/modes/endless/TreasureBox';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SkipState } from '#src/network/messages/requests/pve';
import { vq_common } from '#src/platform/vq_common';
import type { nomalTipWIndow } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { plug, upper } from '#src/upper/index';
import { giant } from '#tests/battle/fight/fixture';
import { lineup, type UnitSpec } from '#tests/kit/fight';
import { panelWorld } from '#tests/kit/panelWorld';

const lasting: UnitSpec = { nut: { buffData: { hp: 900, att: 0 } } };
const SYNC = 'pve/syncEndlessRoundV2';

/** An endless run with one opponent a floor. */
async function endlessWorld(floors: readonly UnitSpec[], row: readonly UnitSpec[] = [giant]) {
  const world = await panelWorld({
    mode: GAMEMODE.forever,
    save: { dVer: '2.0.0', roundAllNum: 9, guide: [GUIDETYPE.NEWUSER] },
  });
  plug({ endless: PVE_ForeverMgr.Inst });
  const { gameMgr: hub, tzUtils } = gg;
  // The screen before has closed the curtain.
  let isCovered = true;
  Object.assign(tzUtils, {
    showBlock: async () => {},
    hideBlock() {},
    showCommonAni1(isOpen: boolean, done?: () => void) {
      isCovered = !isOpen;
      done?.();
    },
  });
  hub.resetGameData();
  hub.setPveEndLessRoundNum(0);
  hub.setPveEndlessRobotList(
    floors.map((unit, i) => ({
      roundsIndex: i + 1,
      userId: '',
      avatar: '',
      nick: '',
      userSectionData: lineup([unit]),
    })),
  );
  const over = vi.spyOn(hub, 'nomalGameShowOver').mockImplementation(async (done) => done?.());
  const node = await world.open(PanelConfigs.GameFight_Forever, { plants: lineup(row) });
  const label = () => node.descendant('roundNum')!.getComponent('Label') as unknown as { text: string };
  return { ...world, hub, node, over, label: () => label().text, isCovered: () => isCovered };
}

test('the row starts each floor fresh, and the run ends with the first floor that isn’t won', async () => {
  const { hub, over, run, server, label, isOpen } = await endlessWorld(
    ['hg', 'nut', giant, 'hg'],
    [{ nut: { buffData: { hp: 20, att: 60 } } }],
  );
  expect(label()).toBe('第1层');
  for (let i = 0; i < 60 && label() !== '第2层'; i++) await run(0.5);
  expect(hub.battle.getAllPlants()[0]!.getHp()).toBeGreaterThan(20);
  for (let i = 0; i < 120 && over.mock.calls.length === 0; i++) await run(0.5);
  expect(server.to(SYNC).map(({ body }) => body.roundNum)).toEqual([1, 2]);
  expect([hub.gettRoundSNum(), isOpen(PanelConfigs.GameFight_Forever), director.speed]).toEqual([12, false, 1]);
  // The end tells of all three fights, also when the run was stored meanwhile.
  const stored = gg.userMgr.getGameData() as unknown as KeptRun;
  expect(stored.rightPreGetInfoArr.map(({ data }) => data[0]?.name)).toEqual(['hg', 'nut', 'nut']);
});

test('a run that has won its last floor is over', async () => {
  const { hub, over, run } = await endlessWorld(['hg', 'hg']);
  for (let i = 0; i < 120 && over.mock.calls.length === 0; i++) await run(0.5);
  expect([over.mock.calls.length, hub.gettRoundSNum()]).toEqual([1, 12]);
});

test('operators hear how each floor has ended, and how fast it was fought', async () => {
  const { over, run } = await endlessWorld(['hg', giant], ['nut']);
  const reports = vi.spyOn(vq_common.mpsdk, 'tdReport');
  for (let i = 0; i < 120 && over.mock.calls.length === 0; i++) await run(0.5);
  expect(reports.mock.calls).toMatchObject([
    ['melee_round_checkout', { battle_result: '胜利', battle_speed_multiplier: 4 }],
    ['melee_round_checkout', { battle_result: '失败', battle_speed_multiplier: 4 }],
  ]);
});

test('a run without a next opponent is settled with the curtain open, so that the player can answer', async () => {
  const { isCovered, isOpen, over, run, server } = await endlessWorld([lasting], [lasting]);
  over.mockRestore();
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  server.spoil('pve/getPveRewardV1', 'refuse', 'refuse');
  gg.tzUtils.showCommonAni1(false);
  (gg.gameMgr.getGameFightCom() as GameFighting_Forever).onNobodyThere();
  for (let i = 0; i < 60 && !isOpen(PanelConfigs.nomalTipWIndow); i++) await run(0.5);
  expect([isOpen(PanelConfigs.nomalTipWIndow), isCovered()]).toEqual([true, false]);
});

test('leaving a fight asks the player first, and pauses the fight meanwhile', async () => {
  const { hub, node, over, panelOf, run, tap } = await endlessWorld([lasting, lasting], [lasting]);
  // Modules take real time to load.
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  await run(1.6);
  const answer = async (button: 'leftButton' | 'rightButton') => {
    tap(node.descendant('back')!);
    await run(1);
    expect(director.paused).toBe(true);
    const window = panelOf(PanelConfigs.nomalTipWIndow).getComponent('nomalTipWIndow') as nomalTipWIndow;
    tap(window[button]);
    await run(0.5);
    expect(director.paused).toBe(false);
  };
  await answer('rightButton');
  expect(over).not.toHaveBeenCalled();
  await answer('leftButton');
  expect([over.mock.calls.length, hub.getPveEndLessRoundNum()]).toEqual([1, 0]);
});

test('a player who leaves while the first floor opens fights no more, however long the settlement takes', async () => {
  const { hub, node, over, panelOf, run, tap } = await endlessWorld(['hg', 'hg']);
  over.mockResolvedValue();
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  tap(node.descendant('back')!);
  await run(1);
  tap((panelOf(PanelConfigs.nomalTipWIndow).getComponent('nomalTipWIndow') as nomalTipWIndow).leftButton);
  await run(20);
  expect([over.mock.calls.length, hub.getPveEndLessRoundNum()]).toEqual([1, 0]);
});

function lastFight() {
  const battle = new Battle(plainWorld({ tables: battleTables(sheets), kinds }));
  battle.setRow(lineup(['hg']), true);
  battle.setRow(lineup([giant]), false);
  return { ...recordFight(new Fight(battle)), leftPlayer: 'player-1', roundsIndex: 5, avatar: '', nick: '终' };
}

test('the treasure box tells how many plants it may hold, also where the table lists none', () => {
  const pairs = [2, 4].map((count) => [count, 1]);
  expect([rangeOf(null), rangeOf(pairs), rangeOf(pairs.slice(1))]).toEqual(['', '2~4', '4']);
});

test('a skipped run goes on with its last fight, as the server has decided it', async () => {
  const { hub, over, run, server, label, node } = await endlessWorld(['hg', 'hg', 'hg', 'hg', giant]);
  const panel = node.getComponent('GameFighting_Forever') as GameFighting_Forever;
  panel.setTempQuickNum(1);
  const speed = vi.spyOn(panel, 'setSpeed');
  const heard = vi.spyOn(upper.counters, 'hear');
  server.answer('pve/getEndlessSkipResultV1', { skipState: SkipState.done, skipResult: lastFight() });
  // The first fight has begun.
  await run(2);
  PVE_ForeverMgr.Inst.requestPVE_Forever_Pass(() => PVE_ForeverMgr.Inst.requestPVE_Forever_Pass_Result(() => {}));
  for (let i = 0; i < 60 && label() !== '第5层'; i++) await run(0.5);
  expect([label(), node.descendant('passBtn')!.active]).toEqual(['第5层', false]);
  expect(speed).not.toHaveBeenCalledWith(4);
  for (let i = 0; i < 60 && over.mock.calls.length === 0; i++) await run(0.5);
  expect([over.mock.calls.length, hub.getPveEndLessRoundNum()]).toEqual([1, 4]);
  expect(speed).toHaveBeenCalledWith(4);
  expect(server.to(SYNC).map(({ body }) => body.roundNum)).toEqual([1, 4]);
  expect(hub.getRightPlayerDataArr().map(({ data }) => data[0]?.name)).toEqual(['hg', 'nut']);
  expect(heard.mock.calls.filter(([deed]) => deed === 'floorWon').map(([, facts]) => facts)).toEqual([[1], [3]]);
  expect(server.to('pve/endlessSkipV1')[0]!.body.lineup).toMatchObject([{ star: 1, buffHp: 90 }]);
});

test('a skip that comes while the curtain opens waits for the next floor', async () => {
  const { hub, run, label } = await endlessWorld(['hg', 'hg', 'hg', 'hg', giant]);
  const opened: string[] = [];
  gg.tzUtils.showCommonAni1 = (isOpen, done) => {
    if (isOpen) PVE_ForeverMgr.Inst.fightServerData ??= lastFight();
    done?.();
    if (isOpen) opened.push(`${label()} ${hub.getRightUserInfo().name}`);
  };
  for (let i = 0; i < 60 && opened.length < 2; i++) await run(0.5);
  // The label follows as the rows drop in.
  await run(1);
  expect([...opened, label()]).toEqual(['第2层 ', '第3层 终', '第5层']);
});

test('a skip that arrives late doesn’t lead back to a floor that the player has won meanwhile', async () => {
  const { label, node, run } = await endlessWorld(['hg', 'hg', lasting, 'hg']);
  for (let i = 0; i < 60 && label() !== '第2层'; i++) await run(0.5);
  PVE_ForeverMgr.Inst.fightServerData = { ...lastFight(), roundsIndex: 2 };
  for (let i = 0; i < 60 && label() === '第2层'; i++) await run(0.5);
  await run(2);
  expect([label(), node.descendant('passBtn')!.active]).toEqual(['第3层', true]);
});

test('the player can’t skip again while the last fight waits for the current floor to end', async () => {
  const { label, node, panelOf, run, server, tap } = await endlessWorld([lasting, lasting, 'hg']);
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  server.answer('pve/getEndlessSkipResultV1', { skipState: SkipState.underWay });
  const pass = node.descendant('passBtn')!;
  await run(1.6);
  tap(pass);
  await run(1);
  tap((panelOf(PanelConfigs.nomalTipWIndow).getComponent('nomalTipWIndow') as nomalTipWIndow).leftButton);
  for (let i = 0; i < 60 && !(pass.active && label() === '第2层'); i++) await run(0.5);
  expect(pass.active).toBe(true);
  server.answer('pve/getEndlessSkipResultV1', { skipState: SkipState.done, skipResult: lastFight() });
  await run(2.5);
  expect([label(), pass.active]).toEqual(['第2层', false]);
});

test('a skip that comes after the end of its run doesn’t end the next one', async () => {
  const { server } = await endlessWorld([lasting, lasting], [lasting]);
  const manager = PVE_ForeverMgr.Inst;
  server.answer('pve/getEndlessSkipResultV1', { skipState: SkipState.done, skipResult: lastFight() });
  const onItsWay = manager.requestPVE_Forever_Pass_Result(() => {});
  manager.resetPlayingServerFight();
  await onItsWay;
  // The panel still asks while the run is settled.
  await manager.requestPVE_Forever_Pass_Result(() => {});
  expect(manager.fightServerData).toBeNull();
});

test('a skip is awaited through a short outage, and can be requested again if none is under way', async () => {
  const { node, panelOf, run, server, tap } = await endlessWorld([lasting, lasting, lasting], [lasting]);
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  await run(1.6);
  server.answer('pve/getEndlessSkipResultV1', { skipState: SkipState.none });
  server.spoil('pve/getEndlessSkipResultV1', 'refuse', 'refuse', 'refuse');
  const pass = node.descendant('passBtn')!;
  tap(pass);
  await run(1);
  tap((panelOf(PanelConfigs.nomalTipWIndow).getComponent('nomalTipWIndow') as nomalTipWIndow).leftButton);
  await run(1);
  expect(pass.active).toBe(false);
  await run(12);
  // The skip has failed, and may be asked for again.
  expect(pass.active).toBe(true);
});

test('a player who puts off settling a lost run leaves the mode, and can enter it again', async () => {
  const { hub, isOpen, open, over, panelOf, run, server, tap } = await endlessWorld([giant], ['hg']);
  over.mockRestore();
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  server.spoil('pve/getPveRewardV1', ...Array<'refuse'>(9).fill('refuse'));
  for (let i = 0; i < 60 && !isOpen(PanelConfigs.nomalTipWIndow); i++) await run(0.5);
  // Its buttons act once it is fully open.
  await run(0.5);
  tap((panelOf(PanelConfigs.nomalTipWIndow).getComponent('nomalTipWIndow') as nomalTipWIndow).rightButton);
  await run(1);
  expect(isOpen(PanelConfigs.GameFight_Forever)).toBe(false);
  hub.setGameMode(GAMEMODE.forever);
  hub.resetGameData();
  expect((await open(PanelConfigs.GameFight_Forever, { plants: lineup(['hg']) })).activeInTree).toBe(true);
});
