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
 * What the player will need next, in this order; false when it was lost. Whoever goes on with his adventure at once finds it
 * ready.
 */
const next: readonly (() => Promise<unknown>)[] = [
  // What tells him that he has to wait can't be waited for itself.
  () => services.pictures.bring([SPINNER_PICTURE]),
  // Whatever he does first, it may bring a reward.
  () => gg.panelRouter.preload(PanelConfigs.commonGotTips),
  () => loadBundleConfig(prefabs.commonAni3, 'prefab'),
  () => gg.panelRouter.preload(PanelConfigs.adventure),
  () => gg.tzUtils.loadCommonAni(),
  () => upper.features.loadBattles().catch(() => false),
  // The curtain of a run waits for them.
  () => serverTables.loadRobots().catch(() => {}),
  // Some buttons block the screen while they ask the server.
  () => loadBundleConfig(prefabs.block, 'prefab'),
  // The first page of all shops.
  () => gg.panelRouter.preload(PanelConfigs.mall),
  // Browsers take a moment for the first thin letters.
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
 * Once everything is there that the lobby shows. Who needs something earlier, or finds it missing, asks himself.
 * `isOpen` tells whether the player is still there.
 */
export async function bringTheRest(isOpen: () => boolean): Promise<void> {
  // Safari remembers what was lost, so the others don't come before the network is back.
  const outlast = async (coming: Promise<unknown>): Promise<void> => {
    if ((await coming) === false) await wait(OUTAGE_MS);
  };
  const bringPages = async (wanted: readonly ButtonName[]): Promise<void> => {
    for (const { panel } of wanted.map((name) => buttons[name])) {
      // What the player opens himself has the processor to itself.
      while (ViewMgr.Inst.opening.length > 0) await wait(PAUSE_MS);
      if (isOpen()) await outlast(gg.panelRouter.preload(panel));
    }
  };
  await services.whenQuiet(async () => {
    for (const bring of next) await outlast(bring());
    await bringPages(pages.filter(isOffered));
  });
  // Those in the drawer, and of activities that begin while the player is there.
  await services.whenQuiet(() => bringPages(names), true);
}
