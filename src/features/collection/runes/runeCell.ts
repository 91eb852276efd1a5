import { Button, type NodeSpec, use } from '#engine';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { OwnedRune } from '#src/tables/rows/runes';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { box, icon, type Place, text } from '#src/ui/kit/basic';
import { cellStyle, plate, rarities } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { boxes, color } from '#src/ui/kit/look';

/** A rune, or an empty place for one; `fillRune` draws it. A tap calls `_onBtRune` of its panel. */
export const runeCell = (name: string, side: number, place: Place = {}): NodeSpec =>
  plate(
    name,
    [{ ...boxes.field, radius: 16 }, ...rarities.map(cellStyle)],
    { ...place, size: [side, side], extra: [use(BaseClass), use(Button), ...(place.extra ?? [])] },
    [
      icon('_plus', 'resComm/textures/symbol/plus', { size: [side * 0.3, side * 0.3], opacity: 110 }),
      icon('_icon', '', { size: [side * 0.66, side * 0.66], at: [0, 3] }),
      box('_level', boxes.pill, { size: [side * 0.4, 22], at: [side * 0.26, 12 - side / 2] }, [
        text('label', '', { font: 17, color: color.white }),
      ]),
      box(
        '_chosen',
        { fill: color.green, fillAlpha: 0.16, radius: 16, edge: { color: color.green, width: 5 } },
        {
          size: [side, side],
          active: false,
        },
      ),
    ],
  );

export function fillRune(cell: BaseClass, rune: OwnedRune | null, isChosen = false): void {
  cell.getComponent(BoxSwitch)!.index = rune?.quality ?? 0;
  cell.$('_plus')!.active = !rune;
  cell.$('_icon')!.active = cell.$('_level')!.active = !!rune;
  cell.$('_chosen')!.active = isChosen;
  if (!rune) return;
  RuneMgr.INST.setRuneIcon(rune.id, cell.$('_icon'));
  setText(cell.$('_level'), `Lv${rune.level}`);
}
