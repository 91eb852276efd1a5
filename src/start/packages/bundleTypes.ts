import { BundleConfigs, BundleType } from '#src/framework/panels/BundleConfigs';

/** The bundles that come with the game itself; all others are fetched when they are first needed. */
const packed: readonly string[] = [BundleConfigs.mainbundleHalvex, BundleConfigs.resFirstLoad, BundleConfigs.SubScript];

/** How each bundle is delivered. The mini-games load their own. */
export const bundleTypes: ReadonlyMap<string, BundleType> = new Map(
  Object.values(BundleConfigs)
    .filter((name) => name !== BundleConfigs.MiniGames)
    .map((name) => [name, packed.includes(name) ? BundleType.wxsub : BundleType.remote]),
);
