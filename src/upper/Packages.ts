import type { BundleType } from '#src/framework/panels/BundleConfigs';

/** The bundles that the game comes in. */
export class Packages {
  /** How a bundle is delivered; null for a name that nobody registered. */
  getBundleType(_bundle: string): BundleType | null {
    return null;
  }
  /** Returns the name or address under which the runtime loads a bundle. */
  addressOf(bundle: string, _type: BundleType): string {
    return bundle;
  }
  /** Called when a bundle is released: it must be loaded again before its next use. */
  unAddSub(_bundle: string): void {}
}
