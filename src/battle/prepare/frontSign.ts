import type { NodeSpec } from '#engine';
import { box, icon, type Place, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';

/** The end of a row on which its fight begins; the arrow points at the other row. */
export const frontSign = (side: 'left' | 'right', place: Place): NodeSpec => {
  const way = side === 'right' ? 1 : -1;
  return box('front', boxes.pill, { size: [92, 34], ...place }, [
    text('label', '前排', { font: 18, color: color.cream, at: [-10 * way, 0] }),
    icon('arrow', 'resComm/textures/symbol/play', { size: [32, 32], at: [28 * way, 0], scale: [way, 1] }),
  ]);
};
