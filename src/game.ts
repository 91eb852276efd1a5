import { director, instantiate, makeScene, type NodeSpec, ref, use } from '#engine';
import { buildRun } from '#src/battle/run/root';
import { renewing } from '#src/engine/browser/restart';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import { inTime } from '#src/framework/loading/inTime';
import { buildRoot } from '#src/framework/root';
import { loadAdapter } from '#src/platform/adapters/runtimes';
import { buildPlatform } from '#src/platform/root';
import { buildPlayer } from '#src/player/root';
import { buildTables } from '#src/tables/root';
import { atEdge, text } from '#src/ui/kit/basic';
import { textSize } from '#src/ui/kit/look';
import type { Features } from '#src/upper/Features';
import { plug } from '#src/upper/index';
import { LoginProcessMgr } from './start/login/LoginProcessMgr';
import { MainSceneCtrl } from './start/login/MainSceneCtrl';
import { senceScript } from './start/login/senceScript';
import { isAtHome } from './start/navigation/isAtHome';
import { buildNavigation } from './start/navigation/root';
import { panelPrefabs } from './start/packages/panelPrefabs';
import { mainScene } from './start/scene/mainScene';

export { gg, isAtHome, loadAdapter, panelPrefabs };

const managers = renewing('managers', () => import('./features/managers'));
const battles = renewing('battles', () => import('./battle/run/makeBattle'));

const spirits = () => import('./features/collection/looks/spirits');

const files: Features = {
  load: async () => {
    (await inTime(managers(), 'managers')).plugManagers();
    // Loaded ahead, as the login leaves time for it.
    spirits().catch(() => {});
  },
  bringSpirits: async (owned) => (await spirits()).bringSpirits(owned),
  loadBattles: async () => {
    const { makeBattle } = await inTime(battles(), 'battles');
    gg.gameMgr.useBattles(makeBattle);
  },
};

/**
 * Puts the game together: the root object, and what its parts ask of each other. The order counts: each part asks those
 * before it.
 */
export function buildGame(features: Features = files): void {
  buildRoot();
  buildPlatform();
  buildTables(() => gg.userMgr);
  buildRun();
  buildPlayer();
  buildNavigation();
  plug({ features, login: LoginProcessMgr.Inst });
}

const scene: NodeSpec = {
  ...mainScene,
  components: [
    ...(mainScene.components ?? []),
    use(MainSceneCtrl, { rootLayerNode: ref('RootLayer') }),
    use(senceScript),
  ],
  children: [
    ...(mainScene.children ?? []),
    text('version', '', {
      font: textSize.tiny,
      outlined: true,
      align: 'left',
      at: [-630, -346],
      extra: [atEdge({ left: 10, bottom: 4 })],
    }),
  ],
};

/** Replaces the loading scene by the main one, where screens are panels. `ready` runs when the first one is shown. */
export function openMainScene(ready?: () => void, features?: Features): void {
  buildGame(features);
  if (ready) EventMgr.Inst.once('RES_LOADINGOVER', {}, ready);
  makeScene();
  director.scene!.addChild(instantiate(scene));
}
