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

export const strong = (text: string): string => `<b><color=#FC3939>${text}</c></b>`;
