import type { PanelRecord } from '#src/framework/contracts';

export class Navigation {
  /** Prefab paths of panels whose bundles stay loaded. */
  readonly panelViewsCache: readonly string[] = [];
  showResViewWindow<D>(_panel: PanelRecord<D>, _onShown?: ((error?: Error) => void) | null, _data?: NoInfer<D>): void {}
  /** Tells the player if the servers have been stopped; false when they haven't. */
  showStopServerTipWin(): boolean {
    return false;
  }
}
