import type { GuideNew } from '../GuideNew';

/** What each step of a flow shows. The step after the last one closes the overlay. */
export type Steps = Readonly<Record<number, (guide: GuideNew) => void>>;

export const strong = (text: string): string => `<b><color=#FC3939>${text}</c></b>`;
