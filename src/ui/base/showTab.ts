import { loadIconSprite } from '#src/framework/loading/pictures';
import { setText } from '../kit/fill';
import type { BaseClass } from './BaseClass';

export interface ShownTab {
  caption: string;
  /** A picture above the caption. */
  icon?: string;
  isChosen: boolean;
  isRed?: boolean;
  /** Whether the tab's page is only there for some days; the tab is marked then. */
  isLimited?: boolean;
}

/** Draws one of the kit's `hubTabs`. */
export function showTab(
  cell: BaseClass,
  { caption, icon, isChosen, isLimited = false, isRed = false }: ShownTab,
): void {
  for (const face of [cell.$('_plain')!, cell.$('_chosen')!]) {
    face.active = (face.name === '_chosen') === isChosen;
    setText(face.need('label'), caption);
    const picture = face.child('icon');
    if (picture && icon) loadIconSprite(picture, icon);
  }
  cell.$('_red')!.active = isRed;
  cell.$('_mark')!.active = isLimited;
}
