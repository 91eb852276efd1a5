import { expect, test, vi } from 'vitest';
import { VirtualList } from '#engine';
import { Blessings } from '#src/battle/run/Blessings';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { preparation } from '#tests/battle/prepare/fixture';
import { panelWorld } from '#tests/kit/panelWorld';

const { lost, won } = RoundResult;

/** The player comes back to a run before this round, counted from 1. */
async function comeBack(round: number, save: object = {}) {
  const rounds = Array.from({ length: round - 1 }, (_, i) => (i % 3 === 0 ? lost : won));
  const made = await preparation({ run: { roundData: rounds, tempRoundData: rounds, lifeNum: 5 }, save });
  await vi.dynamicImportSettled();
  await made.run(2.5);
  return made;
}

test('offered blessings wait for the player, who gets the chosen one at once, and only one', async () => {
  const { battle, isOpen, node, panelOf, run, tap, toasts, user } = await comeBack(6, { buffCardArr: [5, 1] });
  const cards = ['_btPick#0', '_btPick#1'].map((name) => panelOf(PanelConfigs.buffView).descendant(name)!);
  tap(cards[1]!);
  tap(cards[0]!);
  expect(battle.buffCards.buffCardArr.map(({ buffData }) => buffData.type)).toEqual([5]);
  expect([gg.gameMgr.getLifeNum(), user.buffCardArr]).toEqual([5, []]);
  await run(2);
  expect(toasts).toEqual(['已获得硕果累累']);
  expect([isOpen(PanelConfigs.buffView), node.descendant('_btBuffCard#0')!.active]).toEqual([false, true]);
  tap(node.descendant('startBtn')!);
  expect(gg.panelRouter.isShow({ panel: PanelConfigs.buffView })).toBe(false);
});

test.each([
  ['before the twelfth round, whatever they chose before the sixth', 12, false, true],
  ['not again before the same round', 12, true, false],
  ['not before others', 7, false, false],
])('a player who comes back chooses %s', async (_what, round, isSelecBuffCard, isOffered) => {
  const { isOpen } = await comeBack(round, { isSelecBuffCard });
  expect(isOpen(PanelConfigs.buffView)).toBe(isOffered);
});

test('a new round brings a new choice', async () => {
  await comeBack(11, { isSelecBuffCard: true });
  gg.gameMgr.endRound(won);
  expect(gg.userMgr.isSelectBuffCard).toBe(false);
});

test('the offered blessings can be exchanged for two others once, whether or not the page is reloaded then', async () => {
  const first = await comeBack(6, { buffCardUnlock: [1, 2, 3, 5, 15] });
  const before = first.user.buffCardArr;
  const refreshOf = ({ panelOf }: typeof first) => panelOf(PanelConfigs.buffView).descendant('_btRefresh')!;
  first.tap(refreshOf(first));
  await first.run(1);
  const exchanged = first.user.buffCardArr;
  expect([refreshOf(first).active, exchanged.length]).toEqual([false, 2]);
  expect(exchanged.some((id, i) => id === before[i])).toBe(false);
  const again = await comeBack(6, JSON.parse(JSON.stringify(first.user.data)));
  expect(again.user.buffCardArr).toEqual(exchanged);
  expect(refreshOf(again).active).toBe(false);
});

test('a player with one blessing who unlocks another before choosing is offered both', async () => {
  const { user } = await comeBack(6, { buffCardUnlock: [1] });
  const save = JSON.parse(JSON.stringify(user.data));
  const { panelOf } = await comeBack(6, { ...save, buffCardUnlock: [1, 2] });
  const cards = ['_btPick#0', '_btPick#1'].map((name) => panelOf(PanelConfigs.buffView).descendant(name)!);
  expect(cards.every(({ active }) => active)).toBe(true);
});

test('a tap that was meant for the board neither exchanges blessings nor chooses one', async () => {
  const { panelOf, run, tap, user } = await comeBack(6, { buffCardUnlock: [1, 2, 3, 5, 15] });
  const before = user.buffCardArr;
  const { buffView } = PanelConfigs;
  gg.panelRouter.hide({ panel: buffView });
  await gg.panelRouter.loadAsync(buffView);
  gg.panelRouter.show({ panel: buffView });
  await run(0.1);
  for (const name of ['_btRefresh', '_btPick#0']) tap(panelOf(buffView).descendant(name)!);
  expect([user.buffCardArr, user.isSelectBuffCard]).toEqual([before, false]);
});

test('blessings are unlocked with gold as the player reaches their trophies', async () => {
  const { open, run, tap, toasts, user } = await panelWorld({ server: { userMaxCupNum: 300, goldCoin: 1200 } });
  const panel = await open(PanelConfigs.buffUnlockView);
  const list = panel.descendant('_list')!.getComponent(VirtualList)!;
  expect(user.buffCardUnlock.toSorted((a, b) => a - b)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 15]);
  const rows = Blessings.Inst.buffConfigArrBySort;
  for (const id of [9, 10, 17]) {
    const place = rows.findIndex(({ buffid }) => buffid === id);
    list.scrollToRow(place);
    await run(0.3);
    tap(list.rowAt(place)!.need('_btUnlock'));
  }
  expect(toasts).toEqual(['成功解锁船长祝福:自助餐', '金币不足']);
  expect([user.buffCardUnlock.includes(9), user.buffCardUnlock.includes(10), user.JB]).toEqual([true, false, 200]);
});

test('after a fight the blessing window takes its turn among the others, and the next one follows it', async () => {
  const { isOpen, panel, panelOf, run, tap } = await comeBack(5);
  panel.popLookAt = () => false;
  gg.gameMgr.settRoundType(won);
  panel.playBuyAni();
  await run(2);
  const news = panel.node.descendant('jdtc')!;
  if (news.active) await run(9);
  await vi.dynamicImportSettled();
  await run(2.5);
  expect(isOpen(PanelConfigs.buffView)).toBe(true);
  let isOver = false;
  panel.onCheckWindowOver = () => {
    isOver = true;
  };
  tap(panelOf(PanelConfigs.buffView).descendant('_btPick#0')!);
  await run(2);
  expect([isOpen(PanelConfigs.buffView), isOver]).toEqual([false, true]);
});

test('a blessing window that fails to load blocks nothing, and opens once the server is back', async () => {
  const { isOpen, panel, run } = await comeBack(5);
  const load = gg.panelRouter.loadAsync.bind(gg.panelRouter);
  const loading = vi
    .spyOn(gg.panelRouter, 'loadAsync')
    .mockImplementation((one) => (one === PanelConfigs.buffView ? Promise.reject(new Error('lost')) : load(one)));
  panel.popLookAt = () => false;
  gg.gameMgr.settRoundType(won);
  let isOver = false;
  panel.onCheckWindowOver = () => {
    isOver = true;
  };
  panel.playBuyAni();
  await run(2);
  if (panel.node.descendant('jdtc')!.active) await run(9);
  await vi.dynamicImportSettled();
  await run(2.5);
  expect([isOver, isOpen(PanelConfigs.buffView)]).toEqual([true, false]);
  loading.mockRestore();
  gg.eventManager.emit('ServerIsBack');
  await vi.dynamicImportSettled();
  await run(2.5);
  expect(isOpen(PanelConfigs.buffView)).toBe(true);
});

test('a delayed blessing window doesn’t open over a fight that has begun meanwhile', async () => {
  const { isOpen, panel, run } = await comeBack(5);
  gg.gameMgr.settRoundType(won);
  panel._blessLater();
  gg.eventManager.emit('ServerIsBack');
  panel.markStart(true);
  await vi.dynamicImportSettled();
  await run(2.5);
  expect(isOpen(PanelConfigs.buffView)).toBe(false);
});
