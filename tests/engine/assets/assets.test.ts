import { beforeEach, expect, test } from 'vitest';
import { assets, makeScene, services } from '#engine';
import { headless } from '#tests/kit/headless';

let loads: string[];
let broken: Set<string>;

beforeEach(() => {
  loads = [];
  broken = new Set();
  const get = (what: string): string => {
    loads.push(what);
    if (broken.has(what)) throw new Error(`no ${what}`);
    return what;
  };
  assets.setSource(async (name) => {
    get(name);
    return {
      list: (folder) => ['menu/a', 'menu/b', 'other'].filter((path) => path.startsWith(folder)),
      load: (path) => Promise.resolve(get(path)),
    };
  });
});

test('parallel requests load once, and are never answered inside the call', async () => {
  const [first, second] = await Promise.all([assets.loadBundle('main'), assets.loadBundle('main')]);
  expect([first === second, assets.bundle('main') === first, loads]).toEqual([true, true, ['main']]);
  const asked = [first.load('menu/a', 'data'), first.load('menu/a', 'data')];
  expect(first.get('menu/a', 'data')).toBeNull();
  expect(await Promise.all(asked)).toEqual(['menu/a', 'menu/a']);
  expect([...(await first.loadFolder('menu', 'data')).keys()]).toEqual(['menu/a', 'menu/b']);
  expect(loads).toEqual(['main', 'menu/a', 'menu/b']);
});

test('a failure rejects, and may be asked for again', async () => {
  broken = new Set(['main', 'other']);
  await expect(assets.loadBundle('main')).rejects.toThrow('no main');
  expect(assets.bundle('main')).toBeNull();
  broken.delete('main');
  const bundle = await assets.loadBundle('main');
  await expect(bundle.load('other', 'data')).rejects.toThrow('no other');
  await expect(bundle.loadFolder('', 'data')).rejects.toThrow('no other');
  broken.clear();
  expect(await bundle.load('other', 'data')).toBe('other');
});

test('a held asset survives releases until it is let go as often as it was held; the others load again', async () => {
  const bundle = await assets.loadBundle('main');
  await bundle.loadFolder('menu', 'data');
  bundle.hold('menu/a', 'data');
  bundle.hold('menu/a', 'data');
  bundle.letGo('menu/a', 'data');
  bundle.releaseAll();
  expect([bundle.get('menu/a', 'data'), bundle.get('menu/b', 'data')]).toEqual(['menu/a', null]);
  bundle.letGo('menu/a', 'data');
  bundle.releaseAll();
  loads = [];
  await bundle.loadFolder('menu', 'data');
  expect(loads).toEqual(['menu/a', 'menu/b']);
  assets.releaseBundle('main');
  expect([assets.bundle('main'), (await assets.loadBundle('main')) === bundle]).toEqual([null, false]);
});

test('a new scene ends the old one, and is already in its new place when listeners hear of a new screen size', () => {
  const game = headless();
  const seen: number[] = [];
  services.screen.on('resized', () => seen.push(services.screen.width, game.root.width));
  const old = game.root;
  makeScene();
  services.screen.fit(2000, 1000);
  expect([old.isValid, seen]).toEqual([false, [1440, 1440]]);
});
