import { type NodeSpec, TouchBlocker, use } from '#engine';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { boxes, color } from '#src/ui/kit/look';

/** Covers board and shop while the player waits for others. */
export const waitingPlate = (words: string): NodeSpec =>
  group(
    'waiting',
    {
      size: [1280, 560],
      at: [0, -80],
      active: false,
      extra: [atEdge({ left: 0, right: 0, top: 160, bottom: 0 }), use(TouchBlocker)],
    },
    [
      box('plate', boxes.toast, { size: [330, 64], at: [0, 20] }, [
        text('label', words, {
          font: 28,
          color: color.cream,
          extra: [endless(1.2, move('', 'opacity', [0, 255, 'sineInOut'], [0.6, 130, 'sineInOut'], [1.2, 255]))],
        }),
      ]),
    ],
  );
