import { expect, test, vi } from 'vitest';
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

test('skeletons are made from the five layers of a unit, or from the pictures that exist', async () => {
  headless();
  const drawn = (x: number) => ({ page: 0, x, y: 0, w: 8, h: 8, width: 128, height: 144, left: 0, top: 0 });
  const layers = ['shadow', 'feet', 'body', 'face', 'blink'];
  const pictures = {
    'skin1/pear_ske#shadow': drawn(1),
    'skin1/pear_ske#feet': drawn(2),
    'skin1/pear_ske#body': drawn(3),
    'skin1/pear_ske#face': drawn(4),
    'skin1/pear_ske#blink': drawn(5),
    // Without a face, the picture tool draws the whole for each part.
    ...Object.fromEntries(layers.map((part) => [`skin1/totem_ske#${part}`, drawn(6)])),
    'eff/shot_ske': drawn(7),
  };
  const manifest: PictureManifest = { scale: 2, pages: ['a.png'], pictures };
  services.fetchData = async () => new TextEncoder().encode(JSON.stringify(manifest)).buffer;
  assets.setSource(gameBundles({}, { base: '', bundles: { resPlantSkin: 'a.json' } }));
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});

  const bundle = await assets.loadBundle('resPlantSkin');
  const slotsOf = async (path: string) => (await bundle.load(path, 'skeleton')).slots.map((s) => s.name);
  expect(await slotsOf('/skin1/pear_ske')).toEqual(layers);
  expect(await slotsOf('skin1/pear_1001_ske')).toEqual(layers);
  expect(await slotsOf('skin1/totem_ske')).toEqual(['body']);
  const pear = await bundle.load('skin1/pear_ske', 'skeleton');
  expect(pear.slots[2]).toMatchObject({ x: 0, y: 64, picture: { path: 'resPlantSkin/skin1/pear_ske#body' } });
  expect((await bundle.load('eff/shot_ske', 'skeleton')).slots).toMatchObject([{ y: 0 }]);
  expect(warn).not.toHaveBeenCalled();

  expect(await slotsOf('skin1/missing_ske')).toEqual([...layers, 'angry', 'sad']);
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
  expect([...(await bundle.loadFolder('skin1', 'skeleton')).keys()]).toEqual(['skin1/pear_ske', 'skin1/totem_ske']);
});
