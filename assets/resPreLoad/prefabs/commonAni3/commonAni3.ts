import { Clip } from '#engine';
import { box, fill, group } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { frees, guard, guards } from '#src/ui/kit/curtains';
import { color } from '#src/ui/kit/look';

/**
 * Seconds in which the screen is covered and uncovered. Covering is shorter: the player has tapped and waits for it.
 */
const [COVERING, UNCOVERING] = [0.08, 0.2];

export default group('commonAni3', { size: [1280, 720], extra: [fill] }, [
  box(
    'gchd',
    { fill: color.dim },
    {
      size: [1280, 720],
      opacity: 0,
      extra: [
        fill,
        clips(
          new Clip('commonAni3', COVERING, { tracks: [guards, move('', 'opacity', [0, 0], [COVERING, 255])] }),
          new Clip('commonAni3_1', UNCOVERING, { tracks: [frees, move('', 'opacity', [0, 255], [UNCOVERING, 0])] }),
        ),
      ],
    },
    [guard],
  ),
]);
