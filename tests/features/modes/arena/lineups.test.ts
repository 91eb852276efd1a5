import { expect, test, vi } from 'vitest';
import { instantiate, Label, wait } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { prepare1v1Mgr } from '#src/features/modes/arena/home/prepare1v1Mgr';
import type { GamePlay_1v1Prepare } from '#src/features/modes/arena/lineups/GamePlay_1v1Prepare';
import { lineupRow, showLineup, showUnits } from '#src/features/modes/arena/lineups/lineupCells';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { answer } from '#tests/kit/answer';
import { lineup } from '#tests/kit/fight';
import { panelWorld } from '#tests/kit/panelWorld';
import { row } from './samples';

test('a match uses the chosen row, or the first one that exists', async () => {
  const { server } = await panelWorld();
  const mgr = prepare1v1Mgr.INST;
  mgr.setChooseMatchTeamIndex(2);
  expect(mgr.getChooseMatchTeamIndex()).toBe(2);
  server.answer('soloArena/getTeamLineupV1', { error: 0, lineupMap: { 2: '', 3: JSON.stringify(row) } });
  await mgr.getPrepareTeams();
  expect(mgr.getChooseMatchTeamIndex()).toBe(3);
  server.answer('soloArena/getTeamLineupV1', { error: 0, lineupMap: { 2: JSON.stringify(row) } });
  await mgr.getPrepareTeams();
  expect([mgr.getChooseMatchTeamIndex(), mgr.hasTeam(3)]).toEqual([2, true]);
});

test('a player’s row isn’t called missing before it is known, and goes into a match that is begun so early', async () => {
  const { catchOpenings, open, run, server, tap } = await panelWorld();
  server.answer('soloArena/getTeamLineupV1', { error: 0, lineupMap: { 2: JSON.stringify(row) } });
  const mgr = prepare1v1Mgr.INST;
  const ask = mgr.getPrepareTeams.bind(mgr);
  vi.spyOn(mgr, 'getPrepareTeams').mockImplementation(async () => {
    await wait(2000);
    return ask();
  });
  const page = await open(PanelConfigs.prepareMain);
  const list = await open(PanelConfigs.enterLineup);
  const texts = list.descendant('_list')!.getComponentsInChildren(Label);
  expect(texts.filter(({ node }) => node.activeInTree)).toHaveLength(0);
  gg.panelRouter.hide({ panel: PanelConfigs.enterLineup });
  const asked = catchOpenings();
  tap(page.descendant('_btMatch')!);
  await run(3);
  expect(asked).toMatchObject([{ panel: PanelConfigs.MateGame1v1, data: { team: 2, lineup: row } }]);
});

test('rows can be shown before the battle code has loaded', async () => {
  await panelWorld();
  vi.spyOn(gg.gameMgr, 'battle', 'get').mockImplementation(() => {
    throw new Error('not yet');
  });
  const node = instantiate(lineupRow('row'));
  showLineup(node, row);
  const places = node.children.map((cell) => cell.need('plant').active);
  expect(places).toEqual([true, true, false, false, false]);
  showUnits(node, [null, row[0]!, null, null, null]);
  expect(node.children.filter(({ active }) => active).map(({ x }) => x)).toEqual([0]);
});

test('a row that the server refuses is kept, and sent again and again for the place that it was built for', async () => {
  const rounds = Array(10).fill(2);
  const run = { plantLeftData: lineup(['hg', 'nut']), roundData: rounds, tempRoundData: rounds, lifeNum: 9, jbNum: 3 };
  const sentPlaces = () =>
    server.to('soloArena/syncTeamLineupV1').map(({ body }) => (body as { teamId: number }).teamId);
  const {
    isOpen,
    open,
    panelOf,
    run: pass,
    server,
    tap,
    toasts,
  } = await panelWorld({
    mode: GAMEMODE.prepare1v1,
    save: { gameData_prepare1v1: { ...run, lineupPlace: 3 } },
  });
  // The player wants to build another one meanwhile.
  prepare1v1Mgr.INST.challengeIndex = 2;
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  const back = vi.spyOn(ViewMgr.Inst, 'backMain').mockImplementation(() => {});
  Object.assign(gg.tzUtils, { showCommonAni: (_isOpen: boolean, done?: () => void) => done?.() });
  server.answer('soloArena/syncTeamLineupV1', { error: 5 });
  await open(PanelConfigs.GameView_1v1Prepare);
  await vi.dynamicImportSettled();
  await pass(1);
  expect([isOpen(PanelConfigs.nomalTipWIndow), back.mock.calls.length]).toEqual([true, 0]);
  expect(gg.userMgr.getGameData(GAMEMODE.prepare1v1)).not.toBeNull();

  const sendAgain = async (): Promise<void> => {
    tap(panelOf(PanelConfigs.nomalTipWIndow).descendant('leftButton')!);
    await pass(1);
  };
  await sendAgain();
  server.answer('soloArena/syncTeamLineupV1', { error: 0 });
  await sendAgain();
  expect(toasts).toContain('上传阵容成功');
  expect([gg.userMgr.getGameData(GAMEMODE.prepare1v1), back.mock.calls.length]).toEqual([null, 1]);
  expect(sentPlaces()).toEqual([3, 3, 3]);
});

test('a row is sent once the network is back, though the player was told of its loss as the last fight ended', async () => {
  const rounds = Array(9).fill(2);
  const kept = { plantLeftData: lineup(['hg', 'nut']), roundData: rounds, tempRoundData: rounds, lifeNum: 9, jbNum: 0 };
  const { isOpen, open, run, server, toasts } = await panelWorld({
    mode: GAMEMODE.prepare1v1,
    save: { gameData_prepare1v1: kept },
  });
  server.sessionKey = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ';
  answer({ login: { getAtk: () => server.sessionKey, loginServerOver: true } });
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  const back = vi.spyOn(ViewMgr.Inst, 'backMain').mockImplementation(() => {});
  const curtain = (_isOpen: boolean, done?: () => void) => done?.();
  Object.assign(gg.tzUtils, { showCommonAni: curtain, showCommonAni1: curtain });
  await open(PanelConfigs.GameView_1v1Prepare);
  await vi.dynamicImportSettled();
  gg.userMgr.addLoops();
  server.spoil('userInfo/getSessionKey', ...Array(100).fill('refuse'));
  await run(60);
  (gg.gameMgr.getGamePlayCom() as GamePlay_1v1Prepare).onBtStart();
  await run(15);
  expect([isOpen(PanelConfigs.nomalTipWIndow), back.mock.calls.length]).toEqual([true, 0]);
  server.troubles.length = 0;
  await run(10);
  expect([toasts.at(-1), back.mock.calls.length]).toEqual(['上传阵容成功', 1]);
});

test('a player who builds a new row is told that it will replace the old one', async () => {
  const { open, server } = await panelWorld({ mode: GAMEMODE.prepare1v1 });
  server.answer('soloArena/getTeamLineupV1', { error: 0, lineupMap: { 2: JSON.stringify(row) } });
  const mgr = prepare1v1Mgr.INST;
  await mgr.getPrepareTeams();
  mgr.challengeIndex = 2;
  const panel = await open(PanelConfigs.GameView_1v1Prepare);
  expect(panel.descendant('purpose')!.needComponent(Label).text).toContain('完成后将替换原阵容');
});

test('a player who builds a row can leave though the fight’s code failed to load', async () => {
  const { isOpen, open, run, tap } = await panelWorld({ mode: GAMEMODE.prepare1v1 });
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  const panel = await open(PanelConfigs.GameView_1v1Prepare);
  await vi.dynamicImportSettled();
  await run(1);
  Object.assign(gg.gameMgr.getGamePlayCom()!, { gameFightCom: null });
  tap(panel.descendant('backBtn')!);
  await run(0.5);
  expect(isOpen(PanelConfigs.nomalTipWIndow)).toBe(true);
});
