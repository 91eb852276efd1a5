import { type BoxStyle, type NodeSpec, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { redButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { boxes, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { lineupRow } from '../lineups/lineupCells';
import { MateGame1v1 } from './MateGame1v1';

const CARD = [520, 330] as const;

const cardStyle = (top: number, bottom: number, edge = 0xfff2c9): BoxStyle => ({
  fill: [top, bottom],
  radius: 30,
  edge: { color: edge, width: 6 },
  shadow: boxes.window.shadow,
});
/** The looks of a player's card: without a pass, with the gold one, and with the luxury one. */
const cards = [cardStyle(0x5ab4f2, 0x2465b8), cardStyle(0xffd76a, 0xd98a1c), cardStyle(0xb77cf0, 0x6a2fb0, 0xffcf4a)];

const card = (name: string, x: number, isShown: boolean): NodeSpec =>
  plate(name, cards, { size: CARD, at: [x, 6], active: isShown }, [
    headIcon('head', { side: 104, at: [-186, 86] }),
    text('name', '', { font: 30, outlined: true, align: 'left', box: [300, 42], at: [-114, 112] }),
    icon('division', '', { size: [52, 52], at: [-88, 60] }),
    text('score', '', { font: 27, outlined: true, align: 'left', at: [-54, 60] }),
    box('board', { fill: color.cream, fillAlpha: 0.92, radius: 20 }, { size: [490, 172], at: [0, -66] }, [
      text('caption', '初始阵容', { font: 19, color: color.softInk, at: [0, 68] }),
    ]),
    lineupRow('row', { at: [0, -78], scale: 0.9 }),
  ]);

const ground: readonly NodeSpec[] = [
  box('sky', { fill: [0x141c4a, 0x5b79c9] }, { size: [1280, 720], extra: [fill] }),
  turningRays(1100, { at: [0, 0], opacity: 130 }, 30),
];

export default page('', { panel: use(MateGame1v1), ground }, [
  card('_own', -306, true),
  card('_rival', 306, false),
  box(
    '_unknown',
    { fill: [0x5ab4f2, 0x2465b8], fillAlpha: 0.5, radius: 30, edge: { color: 0xfff2c9, width: 6, alpha: 0.6 } },
    { size: CARD, at: [306, 6] },
    [
      text('question', '？', {
        font: 150,
        outlined: true,
        extra: [endless(1.6, move('', 'scale', [0, 1, 'sineInOut'], [0.8, 1.12, 'sineInOut'], [1.6, 1]))],
      }),
    ],
  ),
  group('versus', { at: [0, 6] }, [
    icon('swords', 'resPreLoad/textures/curtain/swords', { size: [140, 140] }),
    text('vs', 'VS', { font: 46, outlined: true, at: [0, -2] }),
  ]),
  text('_title', '匹配中...', { font: 44, outlined: true, at: [0, 300], extra: [atEdge({ top: 34 })] }),
  redButton('_btCancel$', '取消', { size: [200, 72], at: [0, -284], extra: [atEdge({ bottom: 40 })] }),
]);
