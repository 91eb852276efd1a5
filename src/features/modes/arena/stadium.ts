import type { NodeSpec } from '#engine';
import { atEdge, box, fill, group, icon } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { turningRays } from '#src/ui/kit/scenery';
import { stand } from '../seasons/stand';

/** A banner that sways in the storm; the two sway in opposite directions. */
const banner = (x: number, colour: 'blue' | 'red', sway: number): NodeSpec =>
  group(
    'banner',
    {
      at: [x, 262],
      extra: [endless(4, move('', 'angle', [0, -sway, 'sineInOut'], [2, sway, 'sineInOut'], [4, -sway]))],
    },
    [
      icon('cloth', `resGame1v1/textrue/home/${colour}Banner`, { size: [128, 208], at: [0, -104] }),
      box('pole', { fill: [0xe0b26a, 0xa8702c], radius: 7 }, { size: [164, 14] }),
    ],
  );

/** A stadium beneath the night sky, lit by the storm. */
export const stadium: readonly NodeSpec[] = [
  box('sky', { fill: [0x141c4a, 0x5b79c9] }, { size: [1280, 720], extra: [fill] }),
  stand('upper', 92, [0x33478f, 0x2b3c7c], 5),
  stand('lower', 8, [0x2b3c7c, 0x25346e], -5),
  turningRays(980, { at: [0, 150], opacity: 120 }, 50),
  banner(-284, 'blue', 1.6),
  banner(284, 'red', -1.6),
  box('floor', { fill: [0x54639f, 0x333d73] }, { size: [2400, 430], at: [0, -290] }),
  box('edge', { fill: 0x8fa4e6 }, { size: [2400, 8], at: [0, -76] }),
  group(
    'step',
    { size: [1280, 100], anchor: [0.5, 0], at: [0, -360], extra: [atEdge({ left: 0, right: 0, bottom: 0 })] },
    [
      box('stone', { fill: [0x2f3a75, 0x232b58] }, { size: [2400, 100], at: [0, 50] }),
      box('rim', { fill: 0x6f84cc }, { size: [2400, 6], at: [0, 99] }),
    ],
  ),
];
