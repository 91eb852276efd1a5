import SparkMD5 from 'spark-md5';
import { afterEach, expect, test, vi } from 'vitest';
import hotUpdateNode from '#assets/hotUpdate/prefabs/hotUpdateNode';
import { assets, director, instantiate, Label, Node, services } from '#engine';
import { settled } from '#src/engine/headless/Headless';
import type { Host } from '#src/platform/host';
import { gameBundles } from '#src/start/packages/gameBundles';
import {
  type NativeFiles,
  type NativeUpdater,
  setNativeFiles,
  type UpdateEvent,
  type UpdateEventCode,
  type UpdaterOptions,
} from '#src/start/update/NativeUpdater';
import { UpdateResult } from '#src/start/update/updateEvents';
import { compareVersions } from '#src/start/update/versions';
import { platformWorld } from '#tests/platform/fixture';

afterEach(() => setNativeFiles(null));

test.each([
  ['1.0.9', '1.0.10', -1],
  ['1.2.10', '1.2.9', 1],
  ['1.2', '1.2.0', -1],
  ['1.2.0', '1.2', 0],
])('version %s against %s', (local, remote, sign) => {
  expect(Math.sign(compareVersions(local, remote))).toBe(sign);
});

async function updateWorld({ runtime = 'native' as Host['runtime'], local = '1.0.9' as string | null } = {}) {
  const bridge = { callStaticMethod: vi.fn() };
  const { game } = platformWorld({ host: { runtime, os: 'android', bridge } });
  let listener: ((event: UpdateEvent) => void) | null = null;
  let options!: UpdaterOptions;
  const updater = {
    isInitialised: true,
    localManifest: local === null ? null : { version: local, searchPaths: ['new/'] },
    remoteManifest: { version: '1.0.10', searchPaths: [] },
    totalBytes: 82.9 * 1024 * 1024,
    loadLocalManifest: vi.fn(),
    listen: (next) => {
      listener = next;
    },
    checkUpdate: vi.fn(),
    update: vi.fn(),
  } satisfies NativeUpdater;
  const files: NativeFiles = {
    writablePath: '/files/',
    searchPaths: ['old/'],
    read: () => new TextEncoder().encode('content').buffer,
    makeUpdater: (given) => {
      options = given;
      return updater;
    },
  };
  setNativeFiles(files);
  assets.setSource(gameBundles(import.meta.glob('/assets/hotUpdate/**/*.ts'), { base: '', bundles: {} }));
  await assets.loadBundle('hotUpdate');
  const canvas = director.scene!.addChild(new Node('Canvas'));
  const node = instantiate(hotUpdateNode);
  const over = vi.fn();
  node.on('EVT_HOTUPDATE_OVER', over);
  canvas.addChild(node);
  const tell = (code: UpdateEventCode, more: Partial<UpdateEvent> = {}) => listener?.({ code, ...more });
  const label = (name: string) => director.scene!.descendant(name)!.getComponentInChildren(Label)!.text;
  const prompt = async () => {
    tell('newVersion');
    await vi.waitFor(async () => {
      await settled();
      if (!canvas.child('updateTips')) throw new Error('no prompt');
    });
    director.step(0.1);
  };
  const tap = (name: string) => game.tap(director.scene!.descendant(name)!);
  return {
    updater,
    files,
    options: () => options,
    over,
    tell,
    label,
    prompt,
    tap,
    bridge,
    isListening: () => !!listener,
  };
}

test('new files are checked, downloaded and put before the old ones', async () => {
  const update = await updateWorld();
  update.tell('assetUpdated', { assetId: '@version' });
  for (let i = 0; i < 120; i++) director.step(0.01);
  expect(update.label('tips')).toBe('正在对比版本号。。(98)');
  await update.prompt();
  expect(update.updater.update).not.toHaveBeenCalled();
  update.tap('btnUpdate');
  expect(update.updater.update).toHaveBeenCalledTimes(1);
  update.tell('progress', { downloadedBytes: 3.5 * 1024 * 1024, totalBytes: update.updater.totalBytes });
  director.step(0.1);
  expect(update.label('tips')).toBe('正在更新资源。。(3.5M/82.9M)');
  update.tell('assetFailed', { assetId: 'a.png' });
  expect(update.over).not.toHaveBeenCalled();
  update.tell('finished');
  expect(update.over).toHaveBeenCalledExactlyOnceWith(UpdateResult.Success, 0);
  expect(update.files.searchPaths).toEqual(['new/', 'old/']);
  expect(services.store.getItem('HotUpdateSearchPaths')).toBe('["new/","old/"]');
  const { accepts } = update.options();
  const md5 = SparkMD5.hash('content');
  expect([accepts('a.png', { md5 }), accepts('a.png', { md5: 'other' })]).toEqual([true, false]);
});

test.each([
  ['upToDate', UpdateResult.UnNeed, 0],
  ['noLocalManifest', UpdateResult.Fail, 1],
  ['manifestParseFailed', UpdateResult.Fail, 2],
] as const)('a check that ends with %s lets the game go on', async (code, result, reason) => {
  const update = await updateWorld();
  update.tell(code);
  expect(update.over).toHaveBeenCalledExactlyOnceWith(result, reason);
  expect(update.isListening()).toBe(false);
});

test('a failed download keeps the old files, a refused one closes the app', async () => {
  const update = await updateWorld();
  await update.prompt();
  update.tap('btnCancel');
  expect(update.bridge.callStaticMethod).toHaveBeenCalledWith('core/JSBridge', 'vq_jsbridge_exitgame', '()V');
  update.tap('btnUpdate');
  update.tell('failed');
  expect(update.over).toHaveBeenCalledExactlyOnceWith(UpdateResult.Fail, 3);
  expect(update.files.searchPaths).toEqual(['old/']);
});

test('outside native apps, and without a manifest, there is nothing to check', async () => {
  expect((await updateWorld({ runtime: 'browser' })).over).toHaveBeenCalledExactlyOnceWith(UpdateResult.UnNeed, 0);
  const lost = await updateWorld({ local: null });
  expect(lost.over).toHaveBeenCalledExactlyOnceWith(UpdateResult.Fail, 0);
  expect(lost.updater.checkUpdate).not.toHaveBeenCalled();
});
