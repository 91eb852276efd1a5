import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';

/** Leaves a page behind a short fade; `covered` runs before the page goes. */
export const fadeAway = (panel: PanelRecord, covered?: () => void): Promise<void> =>
  new Promise((resolve) => {
    gg.tzUtils.showCommonAniFadein(true, () => {
      covered?.();
      gg.panelRouter.hide({ panel });
      gg.tzUtils.showCommonAniFadein(false);
      resolve();
    });
  });
