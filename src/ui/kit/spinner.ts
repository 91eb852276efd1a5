import type { NodeSpec } from '#engine';
import { group, icon, type Place } from './basic';
import { endless, move } from './clips';

export const SPINNER_PICTURE = 'resComm/textures/block/rays';

/** A sun whose rays turn while the player waits. */
export const spinner = (place: Place = {}): NodeSpec =>
  group('spinner', { size: [110, 110], ...place }, [
    icon('rays', SPINNER_PICTURE, {
      size: [110, 110],
      extra: [endless(4, move('', 'angle', [0, 0], [4, -360]))],
    }),
    icon('face', 'resComm/textures/block/face', {
      size: [62, 62],
      extra: [endless(1.2, move('', 'scale', [0, 1, 'sineInOut'], [0.6, 1.07, 'sineInOut'], [1.2, 1]))],
    }),
  ]);
