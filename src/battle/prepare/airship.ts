import { Clip, type NodeSpec } from '#engine';
import { icon } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';

const SECONDS = 3.4;
/** x beyond the edges of the widest screens. */
const AWAY = 1100;

/** Comes down out of the sky, and flies on behind the board. */
export const airship: NodeSpec = icon('airship', 'resComm/textures/scene/airship', {
  size: [330, 210],
  active: false,
  extra: [
    clips(
      new Clip('airship', SECONDS, {
        tracks: [
          move('', 'x', [0, -AWAY, 'sineOut'], [SECONDS / 2, 0, 'sineIn'], [SECONDS, AWAY]),
          move('', 'y', [0, 420, 'sineOut'], [SECONDS / 2, 196, 'sineIn'], [SECONDS, 420]),
          move('', 'angle', [0, -8, 'sineInOut'], [SECONDS / 2, 0, 'sineInOut'], [SECONDS, 8]),
        ],
      }),
    ),
  ],
});
