import { expect, test, vi } from 'vitest';
import { type Component, Label, type Node, RichText } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { CommonDialog } from '#src/ui/popups/commonDialog/CommonDialog';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';
import { nomalTipWIndow } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { panelWorld } from '#tests/kit/panelWorld';

const tip = PanelConfigs.nomalTipWIndow;

const words = (node: Node): string[] =>
  ['title', 'message', 'leftButton', 'rightButton'].map((name) => {
    const part = node.descendant(name) as Node;
    return part.getComponentInChildren<Component & { text: string }>(part.getComponent(RichText) ? RichText : Label)!
      .text;
  });

test('without texts of its own the question is about giving up the last adventure', async () => {
  const { open } = await panelWorld();
  expect(words(await open(tip))).toEqual(['提示', '<b>重新开始将放弃上次冒险的进度</b>', '放弃', '再想想']);
});

test('each button calls back before the popup closes, and only once however often it is tapped', async () => {
  const { open, run, isOpen } = await panelWorld();
  for (const [press, name] of [
    ['onOK', 'fn'],
    ['onNo', 'fnNo'],
    ['onClose', 'fnClose'],
  ] as const) {
    const called = vi.fn(() => expect(isOpen(tip)).toBe(true));
    const node = await open(tip, { [name]: called, text: { titleStr: '' } });
    const panel = node.needComponent(nomalTipWIndow);
    expect(panel.title.text).toBe('提示');
    panel[press]();
    panel[press]();
    await run(0.3);
    expect([called.mock.calls.length, isOpen(tip)]).toEqual([1, false]);
  }
});

test.each([
  ['gives nothing up', undefined],
  ['pays for nothing', { content: '确认购买?', leftStr: '是的', rightStr: '不了' }],
])('a double tap on what opens a question %s', async (_what, text) => {
  const { panelOf, run } = await panelWorld();
  await gg.panelRouter.loadAsync(tip);
  const fn = vi.fn();
  ViewMgr.Inst.showResViewWindow(tip, null, { fn, text });
  for (const calls of [0, 1]) {
    await run(0.3);
    panelOf(tip).needComponent(nomalTipWIndow).onOK();
    expect(fn).toHaveBeenCalledTimes(calls);
  }
});

test('a question that settles itself closes, and leaves the next one open', async () => {
  const { open, run, isOpen } = await panelWorld();
  for (const isAnswered of [false, true]) {
    let settle = (): void => {};
    const until = new Promise<void>((resolve) => {
      settle = resolve;
    });
    const first = await open(tip, { until });
    if (isAnswered) {
      first.needComponent(nomalTipWIndow).onNo();
      await run(0.3);
      await open(tip, {});
    }
    settle();
    await run(0.3);
    expect(isOpen(tip)).toBe(isAnswered);
  }
});

test('a question that closes without an answer is a no', async () => {
  const { run } = await panelWorld();
  await gg.panelRouter.loadAsync(tip);
  const answered = vi.fn();
  void agrees('确认购买?').then(answered);
  await run(0.3);
  expect(answered).not.toHaveBeenCalled();
  gg.panelRouter.hide({ panel: tip });
  await run(0.1);
  expect(answered).toHaveBeenCalledWith(false);
});

test('with okClose false the first tap on the left button leaves the question open', async () => {
  const { open, run, isOpen } = await panelWorld();
  const fn = vi.fn();
  const panel = (await open(tip, { fn, okClose: false, leftShow: false })).needComponent(nomalTipWIndow);
  expect(panel.leftButton.active).toBe(false);
  panel.onOK();
  await run(0.3);
  expect([fn.mock.calls.length, isOpen(tip)]).toEqual([1, true]);
  panel.onOK();
  await run(0.3);
  expect([fn.mock.calls.length, isOpen(tip)]).toEqual([2, false]);
});

test.each([
  ['onBtConfirm', ['confirm']],
  ['onBtCancel', ['cancel']],
  ['onBtClose', []],
] as const)('the plain dialog: %s', async (press, expected) => {
  const { open, run, isOpen } = await panelWorld();
  const { commonDialog } = PanelConfigs;
  const log: string[] = [];
  const callbacks = { confirmCallback: () => log.push('confirm'), cancelCallback: () => log.push('cancel') };
  const node = await open(commonDialog, { title: '购买', content: '确定？', ...callbacks });
  node.needComponent(CommonDialog)[press]();
  await run(0.3);
  expect([log, isOpen(commonDialog)]).toEqual([expected, false]);
});
