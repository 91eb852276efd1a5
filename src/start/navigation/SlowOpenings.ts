import { services, type WallTimer } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelLayerEnum } from '#src/framework/panels/PanelLayerEnum';

const PAGE_PATIENCE_MS = 1000;
const POPUP_PATIENCE_MS = 600;
const HELP_MS = 15_000;

/** Tells the player that a panel is still loading, and offers help when it doesn't come at all. */
export class SlowOpenings {
  private _raised = 0;

  /**
   * Watches a panel that is being opened. `help` is called when the panel doesn't come: it gets a callback that waits
   * once more, and a promise that resolves when help isn't needed any more. Returns a function that ends the watch.
   */
  watch(panel: PanelRecord, help: ((goOn: () => void, over: Promise<void>) => void) | null): () => void {
    let end = (): void => {};
    const over = new Promise<void>((resolve) => {
      end = resolve;
    });
    let isRaised = false;
    let helpTimer: WallTimer | null = null;
    let isOver = false;
    const patience = panel.layerZIndex <= PanelLayerEnum.UILayer ? PAGE_PATIENCE_MS : POPUP_PATIENCE_MS;
    const overlayTimer = services.wall.setTimeout(() => {
      isRaised = true;
      this._raised++;
      gg.tzUtils.showWindowLoading();
    }, patience);
    const wait = (): void => {
      if (help && !isOver) helpTimer = services.wall.setTimeout(() => help(wait, over), HELP_MS);
    };
    wait();
    return () => {
      if (isOver) return;
      isOver = true;
      end();
      services.wall.clear(overlayTimer);
      services.wall.clear(helpTimer);
      if (isRaised) this._raised--;
      // Another panel may still need the overlay.
      if (this._raised === 0) gg.tzUtils.hideWindowLoading();
    };
  }
}
