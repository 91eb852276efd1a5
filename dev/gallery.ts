import { pictures } from 'virtual:pictures';
import { assets, director, instantiate, type Node } from '#engine';
import { madePrefab } from '#src/battle/screen/madePrefabs';
import { bootBrowser } from '#src/engine/browser/bootBrowser';
import { gg } from '#src/framework/gg';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { buildRoot } from '#src/framework/root';
import { gameBundles } from '#src/start/packages/gameBundles';
import { panelPrefabs } from '#src/start/packages/panelPrefabs';
import { upper } from '#src/upper/index';

/** Puts one thing of the gallery on the stage; a module in `shows/` exports one for each name. */
export type Show = (stage: Node) => void | Promise<void>;

const modules = import.meta.glob<Record<string, Show>>('./shows/*.ts');

await bootBrowser('#game', { pictures });
buildRoot();
upper.packages.getBundleType = () => BundleType.none;
const bundles = gameBundles(import.meta.glob(['/assets/*/**/*.ts', '!/assets/pictures/**']), pictures, madePrefab);
bundles.add(panelPrefabs(import.meta.glob('/src/**/*.prefab.ts')));
assets.setSource(bundles);

const stage = instantiate({ name: 'Canvas', size: [1280, 720] });
const place = (): void => {
  const { width, height } = director.scene!;
  stage.setSize(width, height);
  stage.setPosition(width / 2, height / 2);
};
place();
director.scene!.on('resized', place);
director.scene!.addChild(stage);

const shows: Record<string, Show> = {};
for (const load of Object.values(modules)) Object.assign(shows, await load());
const name = new URLSearchParams(location.search).get('show') ?? 'popup';
// Makes the game reachable from the console and from tests.
Object.assign(window, { gg });
document.title = `Sorvane: ${name}`;
if (shows[name]) await shows[name](stage);
else document.body.textContent = `Shows: ${Object.keys(shows).join(', ')}`;
