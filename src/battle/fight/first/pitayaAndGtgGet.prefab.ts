import { Clip, ClipPlayer, type NodeSpec, ref, Skeleton, use } from '#engine';
import { fightView } from '#src/battle/fight/fightView';
import { GameFighting_FristFight } from '#src/battle/fight/GameFighting_FristFight';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { yellowButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { clips, move } from '#src/ui/kit/clips';
import { color } from '#src/ui/kit/look';

const SECONDS = 1.8;
const wide = atEdge({ left: -4, right: -4 });

/** A spirit crosses the screen on a band of its colour, from the side on which it stands. */
const entrance = (name: string, unit: string, title: string, side: 1 | -1, fill: readonly [number, number]): NodeSpec =>
  group(
    name,
    {
      size: [1280, 720],
      active: false,
      extra: [
        atEdge({ left: 0, right: 0 }),
        clips(
          new Clip('idle', SECONDS, {
            tracks: [
              move('band', 'scaleY', [0, 0, 'backOut'], [0.22, 1], [SECONDS - 0.2, 1, 'quadIn'], [SECONDS, 0]),
              move(
                'hero',
                'x',
                [0, side * 900, 'cubicOut'],
                [0.4, side * 260],
                [1.5, side * 210, 'quadIn'],
                [SECONDS, side * -900],
              ),
              move(
                'title',
                'x',
                [0, side * -900, 'cubicOut'],
                [0.45, side * -170],
                [1.5, side * -130, 'quadIn'],
                [SECONDS, side * 900],
              ),
            ],
          }),
        ),
      ],
    },
    [
      box('band', { fill, edge: { color: color.white, width: 6 } }, { size: [1288, 250], at: [0, 20], extra: [wide] }),
      group('hero', { at: [0, -104] }, [
        { name: unit, scale: [side * -2, 2], components: [use(Skeleton, { autoPlay: 'win' })] },
      ]),
      text('title', title, { font: 66, outlined: true, at: [0, 20] }),
    ],
  );

const jump = calling(
  yellowButton('jump', '跳过', {
    size: [150, 64],
    at: [480, 290],
    active: false,
    extra: [atEdge({ right: 60, top: 30 })],
  }),
  GameFighting_FristFight,
  'jumpFight',
);

export default fightView(GameFighting_FristFight, {
  settings: {
    jumpNode: ref('jump'),
    pitayaSkeEnter: ref('hlgcc_ske', ClipPlayer),
    gtgSkeEnter: ref('gtgcc_ske', ClipPlayer),
  },
  more: [
    jump,
    entrance('hlgcc_ske', 'pitaya', '火龙果登场！', -1, [0xff8a70, 0xe8492f]),
    entrance('gtgcc_ske', 'gtg', '鬼头菇登场！', 1, [0x9a86d8, 0x5b4a9c]),
  ],
});
