import type { NodeSpec } from '#engine';
import { icon } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { talentFrames } from './badgeNodes';

/** What `drawLevel` draws. */
export const levelNodes = (side: number, x = 0, y = 0): readonly NodeSpec[] => [
  plate('frame', talentFrames, { size: [side, side], at: [x, y] }),
  icon('icon', '', { size: [side * 0.74, side * 0.74], at: [x, y] }),
  icon('lock', 'resComm/textures/symbol/lock', { size: [side * 0.46, side * 0.46], at: [x, y] }),
];
