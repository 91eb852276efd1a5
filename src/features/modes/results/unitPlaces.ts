import type { BoxStyle, NodeSpec } from '#engine';
import { icon } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { color, rarityColor } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';

/** Frames of a place: first that of an empty one, then those of a unit by its rarity. */
const places = [0, 1, 2, 3].map(
  (rarity): BoxStyle => ({
    fill: rarity ? color.cream : color.trough,
    radius: 14,
    edge: { color: rarity ? rarityColor(rarity) : color.faintInk, width: 3 },
  }),
);
const unit = (_: unknown, i: number): NodeSpec =>
  plate(`_unit${i}`, places, { size: [68, 68], at: [52 + i * 76, 0] }, [
    icon('icon', '', { size: [56, 56] }),
    badge('star', '', { at: [20, -24], color: color.gold, size: [26, 22], font: 17 }),
  ]);

/** The right part of a list row that tells of a fight. */
export const unitPlaces: readonly NodeSpec[] = Array.from({ length: 5 }, unit);
