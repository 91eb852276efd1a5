import type { PanelRecord } from '#src/framework/contracts';

export class Navigation {
  /** Prefab paths of panels whose bundles stay. */
  readonly panelViewsCache: readonly string[] = [];
  showResViewWindow<D>(_panel: PanelRecord<D>, _onShown?: ((error?: Error) => void) | null, _data?: NoInfer<D>): void {}
  /** Tells the player that the servers stand still; false when they don't. */
  showStopServerTipWin(): boolean {
    return false;
  }
}
