import { Clip, type NodeSpec } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { clips, endless, move } from '#src/ui/kit/clips';
import { boxes, buttonShade, textSize } from '#src/ui/kit/look';
import { garden } from '#src/ui/kit/scenery';

/* A garden falls in front of the screen; its spirits hop while the player reads the tip. */

const AWAY = 1300;

const spirit = (id: number, x: number, delay: number): NodeSpec =>
  group('spirit', { size: [120, 120], at: [x, -96] }, [
    box('shadow', { fill: 0x2b4a17, fillAlpha: 0.22, radius: 10 }, { size: [92, 20], at: [0, -58] }),
    icon('body', `resPreLoad/icon_tj_new/tj_${id}`, {
      size: [128, 128],
      extra: [
        endless(
          1.2,
          move('', 'y', [0, 0], [delay, 0, 'quadOut'], [delay + 0.22, 46, 'quadIn'], [delay + 0.44, 0]),
          move('', 'scaleY', [0, 1], [delay + 0.44, 1], [delay + 0.5, 0.88], [delay + 0.6, 1]),
        ),
      ],
    }),
  ]);

export default group('commonAni5', { size: [1280, 720], extra: [fill] }, [
  group(
    'zu',
    {
      size: [1280, 720],
      extra: [
        fill,
        clips(
          new Clip('jinchang', 0.7, {
            tracks: [move('jeimian', 'y', [0, AWAY, 'cubicIn'], [0.42, 0, 'quadOut'], [0.54, 26, 'quadIn'], [0.66, 0])],
          }),
          new Clip('tuichang', 0.5, { tracks: [move('jeimian', 'y', [0, 0, 'cubicIn'], [0.5, AWAY])] }),
        ),
      ],
    },
    [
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
          icon('bulb', 'resPreLoad/textures/curtain/bulb', { size: [64, 64], at: [-420, 4] }),
          text('tieshi', '', { font: textSize.normal, outlined: true, at: [24, 0], box: [790, 60] }),
        ]),
      ]),
    ],
  ),
]);
