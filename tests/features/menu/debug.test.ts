import { expect, test } from 'vitest';
import { EditBox } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BattleResult } from '#src/network/messages/requests/cup';
import { panelWorld } from '#tests/kit/panelWorld';
import { bootWorld } from '#tests/start/boot/fixture';

test.each([
  ['a tester', 'somebody,oSorvaneBrowserPlayer0000001', true],
  ['nobody else', 'somebody', false],
])('%s finds the tools in the lobby', async (_, testid, isShown) => {
  const game = bootWorld();
  game.server.operations = { ...game.server.operations, testid };
  game.start();
  await game.reach('MainUI');
  await game.pass(0.5);
  expect(game.node('debug').active).toBe(isShown);
});

test('a tester’s button uses what the tester has typed beside it', async () => {
  const { open, run, server, tap, toasts } = await panelWorld();
  const panel = await open(PanelConfigs.lotteryDebug);
  const press = async (button: string, text?: string) => {
    if (text !== undefined) panel.descendant(`_${button}Text`)!.needComponent(EditBox).text = text;
    tap(panel.descendant(`_${button}`)!);
    await run(0.4);
  };
  await press('onBtCompoentTask', '102,3');
  await press('onBtCompoentTask', 'alldaily');
  expect([101, 102].map((id) => TaskMgr.Inst.getTaskCompleteNum(id))).toEqual([10, 13]);
  server.answer('gm/addUserInfo', {});
  await press('addUserInfo', '13,1,1001');
  expect(server.to('gm/addUserInfo')[0]!.body).toMatchObject({ type: 13, addNum: 1, detailType: 1001 });
  server.answer('gm/addUserInfo', { error: 404 });
  await press('addUserInfo', '1');
  expect(toasts).toEqual(['添加成功', '添加失败']);
});

test('testers can give themselves sunshine and lives, and choose the row that they meet', async () => {
  const { open, run, tap } = await panelWorld();
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  const before = [gg.gameMgr.getJBNum(), gg.gameMgr.getLifeNum()];
  const panel = await open(PanelConfigs.debugPanel);
  for (const [button, text] of [
    ['onJBClick', '7'],
    ['onLifeClick', '2'],
    ['onLockRightPlant', '3|0|1|0|0'],
  ]) {
    panel.descendant(`_${button}Text`)!.needComponent(EditBox).text = text!;
    tap(panel.descendant(`_${button}`)!);
    await run(0.4);
  }
  expect([gg.gameMgr.getJBNum(), gg.gameMgr.getLifeNum()]).toEqual([before[0]! + 7, before[1]! + 2]);
  expect(gg.gameMgr.debugRightList).toBe('3|0|1|0|0');
});

test('victories that a tester adds to an adventure count on the server, too', async () => {
  const { open, run, server, tap } = await panelWorld();
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  server.answer('cup/roundSettlementV1', {});
  const panel = await open(PanelConfigs.debugPanel);
  panel.descendant('_onWinRoundEditText')!.needComponent(EditBox).text = '3';
  tap(panel.descendant('_onWinRoundEdit')!);
  await run(1);
  const told = server.to('cup/roundSettlementV1').map(({ body }) => body.battleResult);
  expect([gg.gameMgr.gettRoundSNum(), told]).toEqual([3, Array(3).fill(BattleResult.win)]);
});

test('in a ranked room, testers can let their row fight one that they type in', async () => {
  const { open, run, tap } = await panelWorld();
  const { gameMgr } = gg;
  gameMgr.setGameMode(GAMEMODE.pvp);
  gameMgr.battle.setRow([{ name: 'hg', buffData: { hp: 50, att: 50 } }], true);
  const panel = await open(PanelConfigs.debugPanel);
  const resultAgainst = async (row: string) => {
    panel.descendant('_onLockRightPlantText')!.needComponent(EditBox).text = row;
    tap(panel.descendant('_onLockRightPlant')!);
    await run(0.4);
    return JSON.parse(gameMgr.debugBattleList!).battle_result;
  };
  expect([await resultAgainst('1'), await resultAgainst('1,0,1,200,200|1')]).toEqual([1, 0]);
});
