import type { Node, NodeSpec } from '#engine';
import { group, icon } from '#src/ui/kit/basic';
import { setText } from '#src/ui/kit/fill';

const HEART = 'resComm/textures/symbol/heartFull';

/** A heart for each life, in matches with so few lives that nobody needs a number. `way` is -1 if they run leftwards. */
export const hearts = (count: number, side: number, way: 1 | -1 = 1): NodeSpec =>
  group(
    'hearts',
    {},
    Array.from({ length: count }, (_, i) =>
      icon(`${i}`, HEART, { size: [side, side], at: [(i - (count - 1) / 2) * (side - 1) * way, 0] }),
    ),
  );

/** Shows a player's lives as hearts, or as a number where there are none. */
export function tellLives(plate: Node, lives: number): void {
  const row = plate.child('hearts');
  if (!row) setText(plate, Math.max(0, lives));
  else for (const [i, heart] of row.children.entries()) heart.active = i < lives;
}
