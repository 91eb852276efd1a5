import { pictures } from 'virtual:pictures';
import { assets } from '#engine';
import { bootBrowser } from './engine/browser/bootBrowser';
import { openLoadingScene } from './start/loading/openLoadingScene';
import { gameBundles } from './start/packages/gameBundles';

// The largest part of the code; it comes while the first picture is drawn.
const game = import('./start/game');

const bundles = gameBundles(import.meta.glob(['/assets/*/**/*.ts', '!/assets/pictures/**']), pictures);

await bootBrowser('#game', { pictures });
assets.setSource(bundles);
openLoadingScene(async () => {
  const [{ openMainScene }, { gg }] = [await game, await import('./framework/gg')];
  Object.assign(window, { gg });
  openMainScene();
});
