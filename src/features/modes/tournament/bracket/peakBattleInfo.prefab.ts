import { type BoxStyle, type NodeSpec, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, plainButton, symbolButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, entrance, move } from '#src/ui/kit/clips';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { spirit } from '#src/ui/kit/spirits';
import { page } from '#src/ui/kit/windows';
import { stadium } from '../stadium';
import { chatRoom } from '../talk/chatRoomView';
import { PeakBattleInfo } from './PeakBattleInfo';

const PEAK = 'bundle29/textures/peak/';
const SIZE = [690, 84] as const;
const MIDDLE = 50;

const grounds: readonly BoxStyle[] = [
  { fill: [0x6c5ac0, 0x4b3d98], radius: 22, edge: { color: 0xa995ea, width: 5 } },
  { fill: [0xffc54d, 0xf48a1d], radius: 22, edge: { color: 0xfff2c9, width: 5 } },
];
const states = [0x8d7f95, color.red, 0x7b8b5a].map(
  (fill): BoxStyle => ({ fill, radius: 13, edge: { color: color.white, width: 2, alpha: 0.8 } }),
);

const player = (name: string, side: -1 | 1, x: number): NodeSpec =>
  group(name, { at: [x, 0] }, [
    icon('light', 'resComm/textures/scene/rays', { size: [120, 120], active: false }),
    headIcon('head', { side: 66 }),
    icon('crown', `${PEAK}crown`, { size: [32, 32], at: [-22, 32], angle: 22, active: false }),
    text('name', '', {
      font: 21,
      outlined: true,
      align: side < 0 ? 'left' : 'right',
      box: [156, 34],
      at: [-side * 42, 0],
    }),
  ]);

const match = row({ size: SIZE, bare: true }, [
  plate('_ground', grounds, { size: SIZE }),
  player('_left', -1, -296),
  player('_right', 1, 184),
  group('_middle', { at: [-56, 0] }, [
    icon('swords', `${PEAK}swords`, { size: [40, 40], at: [0, 14] }),
    plate('_state', states, { size: [78, 26], at: [0, -22] }, [
      text('label', '', { font: 17, color: color.white, box: [70, 24] }),
    ]),
  ]),
  greenButton('_btWatch$', '观战', { size: [96, 50], font: 22, at: [282, 2] }),
]);

const pennant = group(
  '_pennant',
  {
    size: [230, 230],
    at: [-471, 152],
    active: false,
    extra: [atEdge({ left: 54 }), entrance(0.5, move('', 'scaleY', [0, 0], [0.5, 1, 'backOut']))],
  },
  [
    icon('cloth', 'onMainCach3/textures/levelAward/banner', { size: [230, 230] }),
    text('what', '', { font: 34, outlined: true, at: [0, 52] }),
    text('title', '', { font: 52, outlined: true, color: 0xfff322, box: [200, 70], at: [0, -14] }),
  ],
);

const hop = (delay: number) =>
  endless(2.4, move('', 'y', [delay, -250, 'sineInOut'], [delay + 0.4, -236, 'sineInOut'], [2.4, -250]));

export default page('', { panel: use(PeakBattleInfo), ground: stadium() }, [
  spirit('sunFlower', { at: [470, -250], extra: [atEdge({ right: 100 }), hop(0.2)] }),
  spirit('juzi', { at: [574, -250], scale: 0.8, extra: [atEdge({ right: 10 }), hop(1)] }),
  spirit('strawberry', { at: [-470, -250], scale: 1.2, extra: [atEdge({ left: 110 }), hop(0.6)] }),
  pennant,
  list('_list', { row: match, size: [700, 452], gap: 10, at: [MIDDLE, -2], centred: true }),
  text('_note', '', { font: 30, outlined: true, at: [MIDDLE, 0] }),
  box('titlePlate', boxes.title, { size: [320, 66], at: [MIDDLE, 312] }, [
    text('_title', '', { font: 36, edge: 0x99480b, box: [280, 50] }),
  ]),
  icon('cupLeft', `${PEAK}trophy`, { size: [56, 56], at: [MIDDLE - 172, 314], angle: 10 }),
  icon('cupRight', `${PEAK}trophy`, { size: [56, 56], at: [MIDDLE + 172, 314], angle: -10 }),
  box('_downTime', boxes.pill, { size: [360, 38], at: [MIDDLE, 254] }, [
    text('label', '', { font: 21, color: 0xffe88a, box: [336, 34] }),
  ]),
  text('_next', '', { font: 19, outlined: true, at: [MIDDLE, -250] }),
  richText(
    'times',
    '<b>周六8点打<color=#F8E947>64进32，32进16，16进8</color>\n周日8点打<color=#F8E947>8进4，4进2，</color><color=#FD7145>最终决赛</color></b>',
    {
      font: 20,
      color: color.white,
      align: 'center',
      lineHeight: 30,
      at: [MIDDLE, -306],
      extra: [atEdge({ bottom: 24 })],
    },
  ),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
    size: [52, 50],
    at: [590, 314],
    extra: [atEdge({ right: 24, top: 20 })],
  }),
  plainButton('_btTeam$', '我的队伍', {
    size: [190, 54],
    font: 21,
    icon: 'resMainUI/textures/button/biandui',
    at: [522, 236],
    extra: [atEdge({ right: 24 })],
  }),
  blueButton('_btPlayback$', '我的预选赛', {
    size: [190, 54],
    font: 22,
    at: [522, 172],
    extra: [atEdge({ right: 24 })],
  }),
  chatRoom,
]);
