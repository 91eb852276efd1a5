import type { Node, NodeSpec } from '#engine';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { runeSlots } from '#src/tables/rows/runes';
import { BoxSwitch } from '../cards/BoxSwitch';
import { group, type Place } from '../kit/basic';
import { plate, rarities } from '../kit/cards';
import { color, rarityColor } from '../kit/look';

const SIDE = 16;
const STEP = 23;
const styles = rarities.map((rarity) => ({
  fill: rarityColor(rarity),
  radius: 4,
  edge: { color: color.white, width: 2 },
}));

/** One small mark below the other for each rune that a plant wears; `showRuneMagatama` lights them. */
export const runeMarks = (name: string, place: Place = {}): NodeSpec =>
  group(
    name,
    place,
    runeSlots.map((_, i) =>
      plate(`${i}`, styles, { size: [SIDE, SIDE], at: [0, -STEP * i], angle: 45, active: false }),
    ),
  );

/** A plant that the player doesn't own shows no marks. */
export function showRuneMagatama(marks: Node | null, cardId: number | null): void {
  const runes = cardId === null ? [] : RuneMgr.INST.wornBy(cardId);
  for (const [i, mark] of (marks?.children ?? []).entries()) {
    const rune = runes[i];
    mark.active = !!rune;
    if (rune) mark.needComponent(BoxSwitch).index = rune.quality - 1;
  }
}
