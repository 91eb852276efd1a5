import { Button, type NodeSpec, ref, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { RoomGuide } from './RoomGuide';

const WIDTH = 560;
/** x of the countdown, below the round and its tier. */
export const COUNTDOWN_X = 282;

/** A page of the guide, below what it explains. */
const page = (name: string, words: string, lines: number, place: { left?: number; centerX?: number }): NodeSpec =>
  group(name, { size: [WIDTH, 0], at: [0, 200], active: false, extra: [atEdge({ ...place, top: 148 })] }, [
    icon('pointer', 'resComm/textures/symbol/play', {
      size: [46, 46],
      at: [0, 14],
      angle: 90,
      tint: 0xffe36b,
      extra: [endless(0.8, move('', 'y', [0, 10, 'sineInOut'], [0.4, 22, 'sineInOut'], [0.8, 10]))],
    }),
    box('talk', boxes.window, { size: [WIDTH, 56 + 34 * lines], at: [0, -28 - 17 * lines - 14] }, [
      text('tip', words, { font: 23, box: WIDTH - 56, lineHeight: 34 }),
    ]),
    text('next', '点击继续', {
      font: textSize.normal,
      outlined: true,
      at: [0, -94 - 34 * lines],
      extra: [endless(1.2, move('', 'opacity', [0, 255, 'sineInOut'], [0.6, 120, 'sineInOut'], [1.2, 255]))],
    }),
  ]);

/** Lies below the players and the countdown, which stay bright. */
export const roomGuide: NodeSpec = group(
  'pvp_guideNode',
  {
    size: [1280, 720],
    active: false,
    extra: [fill, use(Button, { pressedScale: 1 }), use(RoomGuide, { pages: ref('pages') })],
  },
  [
    box('shade', { fill: color.dim, fillAlpha: 0.6 }, { size: [3000, 3000] }),
    group('pages', { size: [1280, 720], extra: [fill] }, [
      page(
        'players',
        '这是本场比赛的6名选手，每局你都将随机其中一人进行对战,如果被击败则会扣血，血量扣完就被淘汰，如果最终排名靠前，则会有竞技场积分奖励！',
        4,
        { left: 140 },
      ),
      page('countdown', '备战倒计时结束时，所有选手都会自动进入战斗，请开始备战吧', 2, { centerX: COUNTDOWN_X }),
    ]),
  ],
);
