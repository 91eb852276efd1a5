import type { NodeSpec } from '#engine';
import { atEdge, box, fill, group, icon } from '#src/ui/kit/basic';
import { glow } from '#src/ui/kit/lights';
import { stand } from '../seasons/stand';

const lamp = (side: 'left' | 'right'): NodeSpec =>
  group(
    `${side}Lamp`,
    { size: [116, 42], at: [side === 'left' ? -302 : 322, 324], extra: [atEdge({ [side]: 270, top: 14 })] },
    [
      glow('light', 0xfffbe0, { size: [300, 210], opacity: 190 }),
      icon('lamp', 'bundle29/textures/peak/floodlight', { size: [116, 42] }),
    ],
  );

/** An evening in the tournament's stadium, with this much grass. */
export const stadium = (grass = 164): readonly NodeSpec[] => [
  box('sky', { fill: [0x2f2a78, 0xb56fae] }, { size: [1280, 720], extra: [fill] }),
  stand('upper', 124, [0x4b3f93, 0x3f3480], 5),
  stand('middle', 34, [0x3f3480, 0x37307a], -5),
  stand('lower', -60, [0x33296b, 0x2a2160], 5),
  // Fills the gap above the pitch on tall screens.
  box('wall', { fill: 0x2a2160 }, { size: [2400, 400], at: [0, -352] }),
  glow('air', 0xffe9ac, { size: [1100, 700], at: [50, 0], opacity: 90 }),
  group(
    'pitch',
    { size: [1280, 200], anchor: [0.5, 0], at: [0, -360], extra: [atEdge({ left: 0, right: 0, bottom: 0 })] },
    [
      box('line', { fill: 0xe6ffd0 }, { size: [2400, 6], at: [0, grass + 1] }),
      box('grass', { fill: [0x6fbf58, 0x2f7a45] }, { size: [2400, grass], at: [0, grass / 2] }),
    ],
  ),
  lamp('left'),
  lamp('right'),
];
