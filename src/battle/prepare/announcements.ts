import { Button, Clip, ClipPlayer, Layout, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { tierPicture } from '#src/ui/kit/cards';
import { clips, move } from '#src/ui/kit/clips';
import { boxes, buttonShade, color } from '#src/ui/kit/look';
import { tallFit } from './TallFit';

/** Announces the number of the round. The shop can be used meanwhile. */
export const roundBanner: NodeSpec = group('banner', { at: [0, 60], active: false }, [
  group(
    'buySke',
    {
      extra: [
        use(ClipPlayer, {
          clips: [
            new Clip('idle', 0.8, {
              tracks: [
                move('plate', 'scale', [0, 0.3, 'backOut'], [0.2, 1], [0.65, 1, 'sineIn'], [0.8, 1.2]),
                move('plate', 'opacity', [0, 0], [0.1, 255], [0.65, 255], [0.8, 0]),
              ],
            }),
          ],
        }),
      ],
    },
    [
      box('plate', boxes.title, { size: [380, 104] }, [
        text('roundLabel', '', { font: 54, edge: buttonShade.orange, box: [340, 84], at: [0, 2] }),
      ]),
    ],
  ),
]);

/** As high as the gap between the numbers of the row and the cards. */
const CHIP = 32;
const chip = (name: string, width: number, picture: string, caption: string): NodeSpec =>
  box(name, boxes.toast, { size: [width, CHIP] }, [
    icon('icon', picture, { size: [26, 26], at: [26 - width / 2, 0] }),
    text('caption', caption, { font: 20, color: color.cream, align: 'left', at: [50 - width / 2, 0] }),
    text('num', '', { font: 22, color: 0xffd24a, align: 'right', at: [width / 2 - 20, 0] }),
  ]);

const comesAndGoes = [
  new Clip('jdtc', 0.35, {
    tracks: [move('', 'scale', [0, 0.5, 'backOut'], [0.3, 1]), move('', 'opacity', [0, 0], [0.12, 255])],
  }),
  new Clip('jdtc3', 0.18, { tracks: [move('', 'opacity', [0, 255], [0.18, 0])] }),
];

/** What the new round brings: stronger plants, more places, a harder loss. It lies between board and shop. */
export const roundNews: NodeSpec = group(
  'jdtc',
  {
    size: [880, CHIP],
    active: false,
    extra: [
      tallFit(343, 51, 0),
      use(Button, { pressedScale: 1 }),
      clips(...comesAndGoes),
      use(Layout, { align: 'center', spacingX: 14 }),
    ],
  },
  [
    box('round', boxes.toast, { size: [120, CHIP] }, [text('label', '', { font: 22, color: 0xffd24a })]),
    chip('zwLabel', 190, tierPicture(1), '新精灵'),
    chip('shopLabel', 210, 'resComm/textures/symbol/plus', '商店位置'),
    box('hpLabel', boxes.toast, { size: [210, CHIP] }, [
      text('caption', '失败将扣除', { font: 20, color: color.cream, align: 'left', at: [-85, 0] }),
      icon('icon', 'resComm/textures/symbol/heartFull', { size: [26, 26], at: [35, 0] }),
      text('num', '', { font: 22, color: 0xffd24a, align: 'right', at: [89, 0] }),
    ]),
  ],
);
