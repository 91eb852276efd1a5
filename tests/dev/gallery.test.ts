import { expect, test, vi } from 'vitest';
import { assets, instantiate } from '#engine';
import { madePrefab } from '#src/battle/screen/madePrefabs';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { buildRoot } from '#src/framework/root';
import { network } from '#src/network/http/send';
import { sockets } from '#src/network/socket/transports/sockets';
import { gameBundles } from '#src/start/packages/gameBundles';
import { upper } from '#src/upper/index';
import { headless } from '#tests/kit/headless';
import { prefabModules } from '#tests/kit/prefabs';
import type { Show } from '../../dev/gallery';

const modules = import.meta.glob<Record<string, Show>>('/dev/shows/*.ts', { eager: true });
const shows = Object.values(modules).flatMap((module) =>
  // Other exports are parts of shows.
  Object.entries(module).filter(([, show]) => typeof show === 'function' && show.length === 1),
);

/** How long each show runs: until the longest message has passed. */
const SECONDS = 12;

test.each(shows)('the gallery shows %s', async (_name, show) => {
  vi.stubGlobal('location', { search: '' });
  vi.stubGlobal('window', {});
  network.fetch = () => Promise.reject(new TypeError('nobody there'));
  sockets.open = () => ({ send() {}, close() {} }) as never;
  const game = headless();
  buildRoot();
  upper.packages.getBundleType = () => BundleType.none;
  assets.setSource(gameBundles(prefabModules, { base: '', bundles: {} }, madePrefab));
  const stage = game.root.addChild(instantiate({ name: 'Canvas', size: [1280, 720], at: [640, 360] }));
  const pass = async (): Promise<void> => {
    for (let second = 0; second < SECONDS; second++) {
      await vi.dynamicImportSettled();
      await game.run(1);
    }
  };
  const [shown] = await Promise.allSettled([show(stage), pass()]);
  expect(shown).toMatchObject({ status: 'fulfilled' });
});
