import { pictures } from 'virtual:pictures';
import { assets } from '#engine';
import { followBackKey } from './engine/browser/backKey';
import { bootBrowser } from './engine/browser/bootBrowser';
import { hidePageNotice, removePageNotice, showPageNotice } from './engine/browser/pageNotice';
import { loadCode, renewing, wantedPage } from './engine/browser/restart';
import type { Gg } from './framework/gg';
import { openLoadingScene } from './start/loading/openLoadingScene';
import { gameBundles, type PrefabModules } from './start/packages/gameBundles';

declare global {
  interface Window {
    /** For the console and for tests; there from the main scene on. */
    gg: Gg;
  }
}

/** A function instead of top-level `await`: Safari runs modules too early that import one which is still waiting. */
async function start(): Promise<void> {
  await wantedPage();

  // The largest part of the code; it comes while the first picture is drawn.
  const game = loadCode(async () => {
    const code = await import('./game');
    await code.loadAdapter();
    return code;
  });
  // Loaded ahead, as the login waits for these two. The code that needs them handles a failure.
  import('./features/managers').catch(() => {});
  import('./start/boot/bootPanel.prefab').catch(() => {});

  await bootBrowser('#game', { pictures }).catch((error) => {
    showPageNotice('浏览器不支持 WebGL，无法显示游戏画面。请更新浏览器，或者换一个浏览器打开。');
    throw error;
  });
  const renewed = (modules: PrefabModules): PrefabModules =>
    Object.fromEntries(Object.entries(modules).map(([file, load]) => [file, renewing(file, load)]));
  const prefabs = import.meta.glob(['/assets/*/**/*.ts', '!/assets/pictures/**']);
  const bundles = gameBundles(renewed(prefabs), pictures, async (path) =>
    (await import('./battle/screen/madePrefabs')).madePrefab(path),
  );
  assets.setSource(bundles);
  openLoadingScene(async () => {
    const { openMainScene, gg, isAtHome, panelPrefabs } = await game;
    // The panels' records come with the game: the first picture needs none.
    bundles.add(panelPrefabs(renewed(import.meta.glob('/src/**/*.prefab.ts'))));
    hidePageNotice();
    openMainScene(removePageNotice);
    window.gg = gg;
    followBackKey(isAtHome);
  });
}

void start();
