import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';

/** Closes a page while a short fade covers the screen; `covered` runs just before that. */
export const fadeAway = (panel: PanelRecord, covered?: () => void): Promise<void> =>
  new Promise((resolve) => {
    gg.tzUtils.showCommonAniFadein(true, () => {
      covered?.();
      gg.panelRouter.hide({ panel });
      gg.tzUtils.showCommonAniFadein(false);
      resolve();
    });
  });
