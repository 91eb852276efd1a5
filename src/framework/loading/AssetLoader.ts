import { assets, type Bundle } from '#engine';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { upper } from '#src/upper/index';
import { BundleType } from '../panels/BundleConfigs';

export class AssetLoader {
  /** Rejects with the loader's error; trying again is the caller's affair. */
  static async loadBundle(name: string, type: BundleType = BundleType.none): Promise<Bundle> {
    console.debug('log4dev AssetLoader bundleName: ', name, type);
    try {
      const bundle = await assets.loadBundle(upper.packages.addressOf(name, type));
      console.debug('log4dev AssetLoader::', name, 'success');
      return bundle;
    } catch (error) {
      console.error('log4dev AssetLoader::', name, error);
      upper.platform.reportEvent(ReportDef.AssetLoaderError, name, JSON.stringify(String(error)));
      throw error;
    }
  }
}
