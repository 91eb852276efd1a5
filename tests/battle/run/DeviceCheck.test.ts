import { expect, test, vi } from 'vitest';
import { instantiate } from '#engine';
import { DeviceCheck } from '#src/battle/run/DeviceCheck';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { network } from '#src/network/http/send';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { mainScene } from '#src/start/scene/mainScene';
import { answer } from '#tests/kit/answer';
import { panelWorld } from '#tests/kit/panelWorld';
import { platformWorld } from '#tests/platform/fixture';

const PATH = 'userInfo/getSessionKey';

function device({ loginServerOver = true, reply = {} as object } = {}) {
  const showPanel = vi.fn();
  const world = platformWorld({
    upper: { login: { getAtk: () => 'KEY', loginServerOver }, navigation: { showResViewWindow: showPanel } },
  });
  world.server.answer(PATH, reply);
  const check = new DeviceCheck();
  const heard: string[] = [];
  const ask = async (): Promise<void> => {
    check.check(
      () => heard.push('go on'),
      () => heard.push('later'),
    );
    await world.pass(100);
  };
  return { ...world, check, heard, ask, showPanel };
}

test('the device check asks no server before the login is complete', async () => {
  const { ask, heard, server } = device({ loginServerOver: false });
  await ask();
  expect([heard, server.to(PATH).length]).toEqual([['go on'], 0]);
});

test.each([
  ['the same session', { session_key: 'KEY' }, ['go on', 'go on'], null],
  ['another device', { session_key: 'OTHER' }, [], PanelConfigs.nomalTipWIndow],
  ['no session at all', {}, [], PanelConfigs.nomalTipWIndow],
  ['a barred player', { session_key: 'KEY', canPlayGame: false }, [], PanelConfigs.GameHealthAlerts],
])('the device check finds %s', async (_what, reply, expected, panel) => {
  const { ask, heard, showPanel, check } = device({ reply: { error: 0, ...reply } });
  await ask();
  await ask();
  expect([heard, check.isRefused]).toEqual([expected, panel !== null]);
  expect(showPanel.mock.calls[0]?.[0] ?? null).toBe(panel);
});

test('a long silence of the server opens a window, which closes as soon as the server answers', async () => {
  const { ask, heard, pass, server, showPanel } = device({ reply: { error: 0, session_key: 'KEY' } });
  /**
   * Keeps the server from answering for so many seconds, while the game asks about once a second, as for a player who
   * is shopping.
   */
  const silence = async (seconds: number): Promise<void> => {
    server.spoil(PATH, ...Array(seconds).fill('refuse'));
    for (let i = 0; i < seconds; i++) {
      await ask();
      await pass(900);
    }
  };
  await silence(50);
  await ask();
  await silence(50);
  expect(showPanel).not.toHaveBeenCalled();
  await silence(15);
  expect(showPanel).toHaveBeenCalled();
  expect(heard.filter((word) => word === 'later')).toHaveLength(115);
  const closed = vi.fn();
  void showPanel.mock.calls[0]![2].until.then(closed);
  await pass(100);
  expect(closed).not.toHaveBeenCalled();
  await ask();
  expect([heard.at(-1), closed.mock.calls.length]).toEqual(['go on', 1]);
});

/** A device whose questions to the server wait for its check. */
function online() {
  const key = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ';
  const world = device({ reply: { error: 0, session_key: key } });
  const { check, server } = world;
  answer({ login: { getAtk: () => key, loginServerOver: true } });
  answer({
    gameMgr: { checkIsLoginOut: (...callers) => check.check(...callers), noteLoss: () => check.outages.noteLoss() },
  });
  server.sessionKey = key;
  return world;
}

test('a request without an answer is repeated once the server is back, and only then', async () => {
  const { ask, check, pass, server } = online();
  server.answer('mail/mailHomeV1', {});
  const replies: (object | null)[] = [];
  const look = async (): Promise<void> => {
    const reply = await lookUp('mail/mailHomeV1', {});
    replies.push(reply);
    if (!reply) askLater(look, check);
  };
  // The server is away, is back, and loses one answer more.
  server.spoil(PATH, 'refuse', 'refuse');
  void look();
  await pass(100);
  void look();
  await pass(5000);
  expect(replies).toEqual([null, null]);
  server.spoil('mail/mailHomeV1', 'lose');
  await ask();
  await pass(10_000);
  expect(replies).toEqual([null, null, null]);
  await ask();
  await ask();
  await pass(100);
  expect(replies).toEqual([null, null, null, expect.objectContaining({ error: 0 })]);
});

test('a request that never gets through, though others do, is repeated every few seconds', async () => {
  const { ask, check, pass, server } = online();
  let asked = 0;
  network.fetch = async (url, init) => {
    if (!url.includes('mail/')) return server.fetch(url, init);
    asked++;
    throw new TypeError('blocked');
  };
  const look = () => void lookUp('mail/mailHomeV1', {});
  gg.eventManager.on('ServerIsBack', look, check);
  look();
  for (let seconds = 0; seconds < 10; seconds++) {
    await pass(900);
    await ask();
  }
  expect(asked).toBeGreaterThan(2);
  expect(asked).toBeLessThan(6);
});

test('an hour in which the device slept doesn’t count as time without a network', async () => {
  const { ask, clock, server, showPanel } = device();
  server.spoil(PATH, 'refuse', 'refuse');
  await ask();
  clock.sleep(3_600_000);
  await ask();
  expect(showPanel).not.toHaveBeenCalled();
});

test('the question about a new login can be answered despite a closed curtain and a loading sign', async () => {
  const { run, panelOf, server, tap } = await panelWorld();
  const canvas = findCanvas()!;
  const scene = instantiate(mainScene);
  for (const part of [...scene.children]) canvas.addChild(part);
  gg.panelRouter.init(canvas.need('RootLayer'), false);
  answer({ login: { getAtk: () => 'KEY', loginServerOver: true } });
  server.answer(PATH, { session_key: 'OTHER' });
  const exit = vi.spyOn(vq_common.platform, 'exit').mockReturnValue(undefined);
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  await new Promise<void>((closed) => {
    gg.tzUtils.showCommonAni(false, closed);
    void gg.tzUtils.loadCommonAni().then(() => run(1.5));
  });
  void gg.tzUtils.loadingWhile(() => claim('shop/buyRandomShopGoodsV1', { index: 1 }));
  await run(2);
  tap(panelOf(PanelConfigs.nomalTipWIndow).descendant('leftButton')!);
  expect(exit).toHaveBeenCalledOnce();
});

test('the question about a new login can be answered though the game waits for the server', async () => {
  const { isOpen, run, server } = await panelWorld();
  answer({ login: { getAtk: () => 'KEY', loginServerOver: true } });
  server.answer(PATH, { session_key: 'OTHER' });
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  await gg.tzUtils.showBlock();
  void gg.tzUtils.blockWhile(() => claim('shop/buyRandomShopGoodsV1', { index: 1 }));
  await run(2);
  expect([isOpen(PanelConfigs.nomalTipWIndow), findCanvas()!.need('_bkNode_block').active]).toEqual([true, false]);
});

test('the question about a new login can be answered though the game blocks the screen for the first time after it', async () => {
  const { panelOf, run, server, tap } = await panelWorld();
  answer({ login: { getAtk: () => 'KEY', loginServerOver: true } });
  server.answer(PATH, { session_key: 'OTHER' });
  const exit = vi.spyOn(vq_common.platform, 'exit').mockReturnValue(undefined);
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  gg.gameMgr.checkIsLoginOut();
  await run(1);
  await gg.tzUtils.showBlock();
  tap(panelOf(PanelConfigs.nomalTipWIndow).descendant('leftButton')!);
  expect(exit).toHaveBeenCalledOnce();
});

test('the question about a new login is asked again when a page has covered it', async () => {
  const { open, panelOf, run, server } = await panelWorld();
  answer({ login: { getAtk: () => 'KEY', loginServerOver: true } });
  server.answer(PATH, { session_key: 'OTHER' });
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  const isAsked = async (): Promise<boolean> => {
    gg.gameMgr.checkIsLoginOut();
    await run(1);
    return panelOf(PanelConfigs.nomalTipWIndow).activeInTree;
  };
  expect(await isAsked()).toBe(true);
  await open(PanelConfigs.gba);
  expect(await isAsked()).toBe(true);
});
