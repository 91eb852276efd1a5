import { Button, type NodeSpec, RichText, ref, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton, pictureButton, plainButton, symbolButton } from '#src/ui/kit/buttons';
import { entrance, move } from '#src/ui/kit/clips';
import { boxes, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { unitSlots } from '../../results/unitSlots';
import { stadium } from '../stadium';
import { PeakBattleActivity } from './PeakBattleActivity';

const BUTTON = 'resMainUI/textures/button/';
const PEAK = 'bundle29/textures/peak/';
const HEADS = 5;

const springsUp = entrance(0.3, move('', 'scale', [0, 0.7, 'backOut'], [0.3, 1]));

const champions: NodeSpec = box(
  '_btRank$',
  { fill: 0x2a1f4e, fillAlpha: 0.7, radius: 24, edge: { color: 0xfff3cf, width: 3, alpha: 0.5 } },
  { size: [132, 410], at: [-554, 34], extra: [use(Button), atEdge({ left: 20 })], active: false },
  [
    text('title', '上届强者', { font: 22, outlined: true, at: [0, 180] }),
    group(
      '_heads',
      {},
      Array.from({ length: HEADS }, (_, i) => headIcon(`head${i}`, { side: i ? 58 : 72, at: [0, 122 - i * 68] })),
    ),
  ],
);

const way = (name: string, picture: string, caption: string, i: number): NodeSpec =>
  pictureButton(name, picture, caption, { size: [72, 72], at: [580, 208 - i * 104], extra: [atEdge({ right: 24 })] });

export default page(
  '巅峰战场',
  { panel: use(PeakBattleActivity, { downTimeRich: ref('downTimeRich', RichText) }), ground: stadium() },
  [
    turningRays(620, { at: [0, 120], opacity: 120 }, 40),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
      size: [46, 44],
      at: [-380, 319],
      extra: [atEdge({ left: 226, top: 18 })],
    }),
    box('_downTime', boxes.pill, { size: [420, 46], at: [0, 316], extra: [atEdge({ top: 20 })] }, [
      richText('downTimeRich', '', { font: 24, color: color.white, align: 'center' }),
    ]),
    group('content', { extra: [springsUp] }, [
      icon('_boss', '', { size: [212, 212], at: [0, 156] }),
      box('plate', boxes.window, { size: [700, 222], at: [0, -56] }, [
        text('caption', '参赛阵容', { font: 24, color: color.softInk, at: [0, 79] }),
        group('_row', {}, unitSlots([0, -18], { hasSchool: true })),
        text('_empty', '', {
          font: 24,
          color: color.softInk,
          lineHeight: 38,
          at: [0, -18],
        }),
      ]),
    ]),
    text('_next', '', { font: 20, outlined: true, at: [0, -330], extra: [atEdge({ bottom: 18 })] }),
    greenButton('_btChallenge$', '挑战试炼官', {
      size: [320, 84],
      font: 38,
      at: [0, -262],
      extra: [atEdge({ bottom: 56 })],
    }),
    champions,
    way('_btList$', `${PEAK}list`, '参赛名单', 0),
    way('_btSchedule$', `${PEAK}schedule`, '赛程', 1),
    way('_btReward$', `${PEAK}trophy`, '排名奖励', 2),
    way('_btBox$', `${PEAK}gift`, '参与奖', 3),
    plainButton('_btTeam$', '我的队伍', {
      size: [212, 58],
      font: 22,
      icon: `${BUTTON}biandui`,
      at: [-514, -306],
      extra: [atEdge({ left: 20, bottom: 24 })],
    }),
  ],
);
