import { wait } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { GuideNew } from '../GuideNew';

type Step = (guide: GuideNew) => void;

/** What each step of a flow shows. The step after the last one closes the overlay. */
export type Steps = Readonly<Record<number, Step>>;

/** A step that is left out unless there is a reason for it. */
export const onlyIf =
  (isNeeded: (guide: GuideNew) => boolean, show: Step): Step =>
  (guide) => {
    if (isNeeded(guide)) show(guide);
    else guide.showNextGuide();
  };

/**
 * Opens a panel that shows the next step by itself. If that takes too long, the overlay closes, and the lesson comes
 * again another time.
 */
export function awaits(guide: GuideNew, open: () => void): void {
  guide.hideALl();
  guide.later(PATIENCE, () => guide.onBtnHide());
  open();
}
const PATIENCE = 10;

/** A step that opens such a panel from the lobby. */
export const opens =
  (panel: PanelRecord): Step =>
  (guide) =>
    awaits(guide, () => {
      const shown = new Promise<void>((resolve) => ViewMgr.Inst.showResViewWindow(panel, () => resolve()));
      // Another page that came between would lead the lesson on, and past what it was to teach.
      void gg.tzUtils.blockWhile(() => Promise.race([shown, wait(OPENING_MS)]));
    });
const OPENING_MS = 3000;

export const strong = (text: string): string => `<b><color=#FC3939>${text}</c></b>`;
