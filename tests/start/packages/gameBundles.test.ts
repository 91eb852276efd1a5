import { expect, test } from 'vitest';
import { assets, type PictureIndex, type PictureManifest, services } from '#engine';
import { gameBundles } from '#src/start/packages/gameBundles';
import { headless } from '#tests/kit/headless';

test('bundles hold the prefabs and pictures below their folder; one without any opens empty', async () => {
  headless();
  const icon = { page: 0, x: 0, y: 0, w: 8, h: 8, width: 40, height: 30, left: 0, top: 0 };
  const manifest: PictureManifest = { scale: 2, pages: ['a.png'], pictures: { 'icons/gold': icon } };
  services.fetchData = async () => new TextEncoder().encode(JSON.stringify(manifest)).buffer;
  const pictures: PictureIndex = { base: 'pictures/', bundles: { resComm: 'resComm.json' } };
  const modules = { '/assets/resComm/prefabs/toast.ts': async () => ({ default: { name: 'toast' } }) };
  assets.setSource(gameBundles(modules, pictures));

  const common = await assets.loadBundle('resComm');
  expect((await common.load('/prefabs/toast', 'prefab')).instantiate().name).toBe('toast');
  expect(await common.load('icons/gold', 'picture')).toEqual({ path: 'resComm/icons/gold', width: 40, height: 30 });
  expect([...(await common.loadFolder('icons/', 'picture')).keys()]).toEqual(['icons/gold']);
  const empty = await assets.loadBundle('pvp');
  await expect(empty.load('prefabs/toast', 'prefab')).rejects.toThrow('no prefab pvp/prefabs/toast');
});
