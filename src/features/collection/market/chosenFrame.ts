import type { NodeSpec } from '#engine';
import { box, icon } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';

/** A frame over the plant that the player has chosen. */
export const chosenFrame = (size: readonly [number, number]): NodeSpec =>
  box(
    '_chosen',
    { fill: color.dim, fillAlpha: 0.3, radius: 16, edge: { color: color.green, width: 5 } },
    { size, active: false },
    [icon('check', 'resComm/textures/symbol/check', { size: [50, 50] })],
  );
