import type { GuideNew } from '../GuideNew';

/** What each step of a flow shows. The step after the last one closes the overlay. */
export type Steps = Readonly<Record<number, (guide: GuideNew) => void>>;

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
