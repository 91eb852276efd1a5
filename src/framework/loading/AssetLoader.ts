import { assets, type Bundle } from '#engine';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { upper } from '#src/upper/index';
import { BundleType } from '../panels/BundleConfigs';

/** How the log names where a bundle comes from. */
const sources: Readonly<Record<BundleType, string>> = {
  [BundleType.none]: 'local',
  [BundleType.wxsub]: 'wx',
  [BundleType.remote]: 'remote',
};

export class AssetLoader {
  /** Loads a bundle. Rejects with the loader's error, without trying again. */
  static async loadBundle(name: string, type: BundleType = BundleType.none): Promise<Bundle> {
    const address = upper.packages.addressOf(name, type);
    // In the browser and the native apps, bundles of all types come with the game.
    const source = address === name ? BundleType.none : type;
    console.debug('log4dev AssetLoader bundleName: ', name, source);
    const log = ['log4dev AssetLoader::', sources[source], ' end= ', name];
    try {
      const bundle = await assets.loadBundle(address);
      console.debug(...log, 'success');
      return bundle;
    } catch (error) {
      console.error(...log, error);
      upper.platform.reportEvent(ReportDef.AssetLoaderError, name, JSON.stringify(String(error)));
      throw error;
    }
  }
}
