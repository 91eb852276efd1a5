import { services, wait } from '#engine';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { prefabs } from '#src/framework/loading/prefabs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { SPINNER_PICTURE } from '#src/ui/kit/spinner';
import { upper } from '#src/upper/index';
import { type ButtonName, buttons, groups, isOffered, names } from './buttons';

const PAUSE_MS = 200;
const OUTAGE_MS = 10_000;

/**
 * Loads what the player will need next, in this order, so that an adventure that begins at once finds it ready. A
 * loader answers false when its download failed.
 */
const next: readonly (() => Promise<unknown>)[] = [
  // The waiting sign has to be there before the player waits for anything.
  () => services.pictures.bring([SPINNER_PICTURE]),
  // Whatever the player does first, it may bring a reward.
  () => gg.panelRouter.preload(PanelConfigs.commonGotTips),
  () => loadBundleConfig(prefabs.commonAni3, 'prefab'),
  () => gg.panelRouter.preload(PanelConfigs.adventure),
  () => gg.tzUtils.loadCommonAni(),
  () => upper.features.loadBattles().catch(() => false),
  // The curtain before a run waits for this table.
  () => serverTables.loadRobots().catch(() => {}),
  // Some buttons block the screen while they ask the server.
  () => loadBundleConfig(prefabs.block, 'prefab'),
  // The first page of all shops.
  () => gg.panelRouter.preload(PanelConfigs.mall),
  // Browsers take a moment for the first text that isn't bold.
  async () => services.measureText('植', { size: 20, bold: false }),
];

/** Where most players go between two runs comes first. */
const pages = Object.keys({
  ...groups.garden,
  ...groups.honours,
  ...groups.activities,
  ...groups.events,
}) as ButtonName[];

/**
 * Preloads the next pages once everything that the lobby shows is there. Code that needs one earlier, or finds it
 * missing, loads it itself. `isOpen` tells whether the lobby is still open.
 */
export async function bringTheRest(isOpen: () => boolean): Promise<void> {
  // Safari remembers failed downloads, so after one the next waits a while, in which the network may come back.
  const outlast = async (coming: Promise<unknown>): Promise<void> => {
    if ((await coming) === false) await wait(OUTAGE_MS);
  };
  const bringPages = async (wanted: readonly ButtonName[]): Promise<void> => {
    for (const { panel } of wanted.map((name) => buttons[name])) {
      // A panel that the player is opening has the processor to itself.
      while (ViewMgr.Inst.opening.length > 0) await wait(PAUSE_MS);
      if (isOpen()) await outlast(gg.panelRouter.preload(panel));
    }
  };
  await services.whenQuiet(async () => {
    for (const bring of next) await outlast(bring());
    await bringPages(pages.filter(isOffered));
  });
  // Then the pages behind the drawer's buttons, and those of activities that may begin while the player is there.
  await services.whenQuiet(() => bringPages(names), true);
}
