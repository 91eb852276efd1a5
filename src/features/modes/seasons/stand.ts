import type { NodeSpec } from '#engine';
import { box, group, icon } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';

const dusk = 0xb9a3e0;

/** Spectators behind a rail, who sway a little. */
export const stand = (name: string, y: number, fills: readonly [number, number], sway: number): NodeSpec =>
  group(name, { at: [0, y] }, [
    group(
      'crowd',
      {
        at: [0, 42],
        scale: 1.28,
        extra: [endless(3.4, move('', 'y', [0, 42, 'sineInOut'], [1.7, 42 + sway, 'sineInOut'], [3.4, 42]))],
      },
      [1, -1].map((side, i) =>
        icon(`people${i}`, `pvpPopMain/textures/home/crowd${i + 1}`, {
          size: [650, 114],
          at: [Math.sign(sway) * side * 325, 0],
          tint: dusk,
        }),
      ),
    ),
    // Wider than any screen.
    box('rail', { fill: fills, edge: { color: 0x9a78b8, width: 7 } }, { size: [2400, 200], at: [0, -98] }),
  ]);
