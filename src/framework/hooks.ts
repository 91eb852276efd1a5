import type { BundleType } from './panels/BundleConfigs';

/**
 * What the framework asks of the layers above it. They put their own in when they are built; until then each gives the
 * empty answer at once.
 */
export interface Hooks {
  /** The list of open panels changed: may the notice bar still be seen? */
  checkShowNotice(): void;
  /** How a bundle is delivered; null for a name that nobody registered. */
  bundleType(bundle: string): BundleType | null;
  /** Under which name or address the runtime has a bundle. */
  bundleAddress(bundle: string, type: BundleType): string;
  /** A bundle was released and must be loaded again before its next use. */
  bundleReleased(bundle: string): void;
  /** Prefab paths of panels whose bundles stay. */
  keptPanels(): readonly string[];
  clearNodePools(): void;
  /** Only the lobby is open: the run is over. */
  backInLobby(): void;
  /** The weakest devices keep no panels. */
  isWeakDevice(): boolean;
  /** Some runtimes never free a bundle. */
  keepsBundles(): boolean;
  /** The native runtimes keep a prefab for good. */
  isNative(): boolean;
  onLowMemory(callback: () => void, target: object): void;
  offPlatformEvents(target: object): void;
  reportEvent(id: number, ...values: string[]): void;
}

export const hooks: Hooks = {
  checkShowNotice() {},
  bundleType: () => null,
  bundleAddress: (bundle) => bundle,
  bundleReleased() {},
  keptPanels: () => [],
  clearNodePools() {},
  backInLobby() {},
  isWeakDevice: () => false,
  keepsBundles: () => false,
  isNative: () => false,
  onLowMemory() {},
  offPlatformEvents() {},
  reportEvent() {},
};
