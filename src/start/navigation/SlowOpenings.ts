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

  /** `help` gets a callback that asks for patience once more, and hears when nobody needs it any more. The answer ends the watch. */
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
      // Another panel may still need it.
      if (this._raised === 0) gg.tzUtils.hideWindowLoading();
    };
  }
}
