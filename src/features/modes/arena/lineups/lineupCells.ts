import { type BoxStyle, type Node, type NodeSpec, use } from '#engine';
import { ROW_SIZE } from '#src/battle/units/records';
import type { GivenRow } from '#src/network/messages/rooms';
import { group, icon, type Place } from '#src/ui/kit/basic';
import { attackPill, healthPill, plate, schoolBadge, tierBadge } from '#src/ui/kit/cards';
import { color, rarityColor } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { LineupPlantItem } from './LineupPlantItem';

const CELL = [96, 118] as const;
const STEP = 104;

/** Frames of a place: first that of an empty one, then those of a unit by its rarity. */
const frames = [0, 1, 2, 3].map(
  (rarity): BoxStyle => ({
    fill: rarity ? color.cream : color.dim,
    fillAlpha: rarity ? 1 : 0.16,
    radius: 16,
    edge: { color: rarity ? rarityColor(rarity) : color.faintInk, width: 4 },
  }),
);

/** Places count from the right. */
const xOf = (i: number, count: number): number => ((count - 1) / 2 - i) * STEP;

const cell = (_: unknown, i: number): NodeSpec =>
  group(`cell${i}`, { size: CELL, at: [xOf(i, ROW_SIZE), 0], extra: [use(LineupPlantItem)] }, [
    plate('frame', frames, { size: CELL }),
    group('plant', { active: false }, [
      icon('icon', '', { size: [72, 72], at: [0, 8] }),
      tierBadge('tier', 1, { side: 28, at: [-34, 44] }),
      schoolBadge('school', 1, { side: 26, at: [34, 44] }),
      badge('star', '', { at: [32, 16], color: color.gold, size: [30, 24], font: 19 }),
      attackPill('attack', '', { size: [42, 30], at: [-24, -44] }),
      healthPill('health', '', { size: [42, 30], at: [24, -44] }),
    ]),
  ]);

/** The five places of a row, its front at the right. */
export const lineupRow = (name: string, place: Place = {}): NodeSpec =>
  group(name, place, Array.from({ length: ROW_SIZE }, cell));

export function showLineup(row: Node, lineup: GivenRow): void {
  for (const [i, node] of row.children.entries()) node.needComponent(LineupPlantItem).show(lineup[i] ?? null);
}

/** Shows the units side by side, without the row's empty places and without their strength. */
export function showUnits(row: Node, lineup: GivenRow): void {
  const units = lineup.filter(Boolean);
  for (const [i, node] of row.children.entries()) {
    node.active = i < units.length;
    node.x = xOf(i, units.length);
    node.needComponent(LineupPlantItem).show(units[i] ?? null);
    for (const name of ['tier', 'attack', 'health']) node.need('plant').need(name).active = false;
  }
}
