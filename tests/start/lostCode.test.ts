import { expect, test, vi } from 'vitest';
import { assets, services } from '#engine';
import { loadCode, renewing } from '#src/engine/browser/restart';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { startedGame } from './fixture';

test('when code fails to load, only a player who asks for it once more gets a new page', async () => {
  const { mail } = PanelConfigs;
  const { pass, toasts } = startedGame();
  const load = renewing('mail', () => Promise.reject(new Error('lost')));
  assets.setSource(Object.assign(async () => ({ list: () => [], load }), { hasPrefab: () => true }));
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const notice = { hidden: true };
  const reload = vi.fn();
  const fetch = vi.fn().mockRejectedValue(new TypeError('offline'));
  vi.stubGlobal('document', { querySelector: () => notice, querySelectorAll: () => [] });
  vi.stubGlobal('location', { href: 'http://game.test/', reload });
  vi.stubGlobal('fetch', fetch);
  const tap = async (): Promise<void> => {
    ViewMgr.Inst.showResViewWindow(mail);
    await pass(1000);
  };

  // Code that is only loaded ahead, or that the game can do without, doesn't count as asked for.
  for (let times = 0; times < 3; times++) {
    await gg.panelRouter.preload(mail);
    await loadBundleConfig(mail.prefabPath, 'prefab');
  }
  await tap();
  expect([fetch.mock.calls.length, toasts.length]).toEqual([0, 1]);
  // While the server is away, the page isn't reloaded: the open game is worth more.
  await tap();
  expect([fetch.mock.calls.length, notice.hidden, reload.mock.calls.length]).toEqual([1, true, 0]);
  fetch.mockResolvedValue({ ok: true });
  await tap();
  expect(reload).toHaveBeenCalledOnce();
});

test('if the new page can’t load the code either, another one follows only after twice as many tries', async () => {
  const fetch = vi.fn().mockResolvedValue({ ok: true });
  vi.stubGlobal('fetch', fetch);
  vi.stubGlobal('location', { href: 'http://game.test/', reload() {} });
  vi.stubGlobal('document', { querySelectorAll: () => [] });
  /** How often a player is told until the page is renewed. */
  const triesOnNewPage = async (): Promise<number> => {
    const load = renewing('lesson', () => Promise.reject(new Error('blocked')));
    for (let tries = 1; ; tries++) {
      await load().catch((lost) => lost.told());
      await new Promise(setImmediate);
      if (fetch.mock.calls.length > 0) {
        fetch.mockClear();
        return tries;
      }
    }
  };
  expect([await triesOnNewPage(), await triesOnNewPage()]).toEqual([2, 4]);
  await renewing('lesson', () => Promise.resolve('there'))();
  expect(await triesOnNewPage()).toBe(2);
});

test('a start that lacks its code is repeated after ever longer pauses, until it has succeeded', async () => {
  vi.stubGlobal('document', { querySelector: () => ({}), querySelectorAll: () => [] });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const pause = vi.spyOn(services.wall, 'setTimeout').mockReturnValue(null as never);
  const startInVain = async (): Promise<void> => {
    void loadCode(() => Promise.reject(new Error('lost')));
    await new Promise(setImmediate);
  };
  for (let start = 0; start < 3; start++) await startInVain();
  await loadCode(() => Promise.resolve('there'));
  await startInVain();
  expect(pause.mock.calls.map(([, ms]) => ms)).toEqual([1000, 2000, 4000, 1000]);
});

test('files that a start has lost are fetched again at once, so that a reload during the pause finds them', async () => {
  const fetch = vi.fn().mockResolvedValue(new Response());
  vi.stubGlobal('fetch', fetch);
  vi.stubGlobal('document', { querySelector: () => ({}), querySelectorAll: () => [{ href: 'game.js' }] });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(services.wall, 'setTimeout').mockReturnValue(null as never);
  void loadCode(() => Promise.reject(new Error('lost')));
  await new Promise(setImmediate);
  expect(fetch).toHaveBeenCalledWith('game.js', expect.anything());
});
