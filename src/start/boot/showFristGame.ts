import { director, services, wait } from '#engine';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { upper } from '#src/upper/index';
import { keepTrying } from '../keepTrying';
import { tellLoadFailure } from '../loadForSure';

/** The longest time that the boot panel stays to hide that the fight is still loading. */
const PATIENCE_MS = 20_000;

/** Opens a new player's first guided fight. False when it can't be loaded, or when there is no tutorial for it. */
export async function showFristGame(since: number): Promise<boolean> {
  if (!upper.guide.isTeaching) return false;
  const prefab = await loadBundleConfig(PanelConfigs.pitayaAndGtgGet.prefabPath, 'prefab');
  const layer = director.scene?.find('Canvas/RootLayer');
  if (!prefab || !layer) return false;
  await keepTrying(
    () => upper.features.loadBattles(),
    (error) => tellLoadFailure('battles', error),
  );
  const fight = prefab.instantiate();
  fight.name = 'gameFightComInstanNode';
  const { prefabPath: overlay } = PanelConfigs.GuideNew;
  const isReady = new Promise<void>((ready) => gg.eventManager.onOnce('FirstFightReady', ready));
  layer.addChild(fight);
  gg.userMgr.newUserReport(ReportDef.newUserReport2, platform.version, String(services.wall.now() - since));
  await Promise.race([Promise.all([isReady, loadBundleConfig(overlay, 'prefab')]), wait(PATIENCE_MS)]);
  return true;
}
