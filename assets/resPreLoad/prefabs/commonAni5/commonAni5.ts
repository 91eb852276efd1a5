import { Clip, type NodeSpec } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { clips, endless, move } from '#src/ui/kit/clips';
import { frees, guard, guards } from '#src/ui/kit/curtains';
import { boxes, buttonShade, textSize } from '#src/ui/kit/look';
import { garden } from '#src/ui/kit/scenery';

/* A garden falls in front of the screen; its spirits dance while the player reads the tip. */

const AWAY = 1300;

/** A spirit that stretches and sways on its feet. */
const spirit = (id: number, x: number, delay: number): NodeSpec =>
  icon(`spirit${id}`, `resPreLoad/icon_tj_new/tj_${id}`, {
    size: [132, 132],
    anchor: [0.5, 0],
    at: [x, -164],
    extra: [
      endless(
        1.4,
        move('', 'scaleY', [0, 1], [delay, 1], [delay + 0.12, 0.88], [delay + 0.3, 1.12, 'quadOut'], [delay + 0.5, 1]),
        move('', 'scaleX', [0, 1], [delay, 1], [delay + 0.12, 1.1], [delay + 0.3, 0.93, 'quadOut'], [delay + 0.5, 1]),
        move('', 'angle', [0, -5, 'sineInOut'], [0.7, 5, 'sineInOut'], [1.4, -5]),
      ),
    ],
  });

export default group('commonAni5', { size: [1280, 720], extra: [fill] }, [
  group(
    'zu',
    {
      size: [1280, 720],
      extra: [
        fill,
        clips(
          new Clip('jinchang', 0.7, {
            tracks: [
              guards,
              move('jeimian', 'y', [0, AWAY, 'cubicIn'], [0.42, 0, 'quadOut'], [0.54, 26, 'quadIn'], [0.66, 0]),
            ],
          }),
          new Clip('tuichang', 0.5, { tracks: [frees, move('jeimian', 'y', [0, 0, 'cubicIn'], [0.5, AWAY])] }),
        ),
      ],
    },
    [
      guard,
      group('jeimian', { size: [1280, 720], extra: [fill] }, [
        ...garden({ soil: 150 }),
        spirit(1, -260, 0),
        spirit(26, -90, 0.18),
        spirit(4, 90, 0.36),
        spirit(27, 260, 0.54),
        box('plate', boxes.title, { size: [360, 84], at: [0, 150] }, [
          text('label', '即将开战', { font: textSize.huge, edge: buttonShade.orange, box: [320, 60] }),
        ]),
        box('wenzi', boxes.toast, { size: [900, 76], at: [0, -275], extra: [atEdge({ bottom: 36 })] }, [
          icon('bulb', 'resPreLoad/textures/curtain/bulb', { size: [60, 60], at: [-402, 2] }),
          text('tieshi', '', { font: textSize.normal, outlined: true, at: [24, 0], box: [790, 60] }),
        ]),
      ]),
    ],
  ),
]);
