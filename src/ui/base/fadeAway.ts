import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';

/** Leaves a page behind a short fade. */
export function fadeAway(panel: PanelRecord): void {
  gg.tzUtils.showCommonAniFadein(true, () => {
    gg.panelRouter.hide({ panel });
    gg.tzUtils.showCommonAniFadein(false);
  });
}
