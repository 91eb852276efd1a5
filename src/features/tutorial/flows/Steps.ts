import type { GuideNew } from '../GuideNew';

/** What each step of a flow shows. The step after the last one closes the overlay. */
export type Steps = Readonly<Record<number, (guide: GuideNew) => void>>;

/** Opens what the next step points at, which it tells by itself. Nobody waits longer than this; the lesson comes again. */
export function awaits(guide: GuideNew, open: () => void): void {
  guide.hideALl();
  guide.later(PATIENCE, () => guide.onBtnHide());
  open();
}
const PATIENCE = 10;

export const strong = (text: string): string => `<b><color=#FC3939>${text}</c></b>`;
