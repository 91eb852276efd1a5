import { Button, type NodeSpec, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, type Place, text } from '#src/ui/kit/basic';
import { greenButton, pictureButton, plainButton, redPoint, symbolButton } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { boxes, cardStyle, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { segment } from '../../seasons/segment';
import { PVPView } from './PVPView';

const SYMBOL = 'resComm/textures/symbol/';
const LOBBY = 'resMainUI/textures/button/';
const dusk = 0xb9a3e0;

/** Spectators behind a rail, who sway a little. */
const stand = (name: string, y: number, fills: readonly [number, number], sway: number): NodeSpec =>
  group(name, { at: [0, y] }, [
    group(
      'crowd',
      {
        ...{ at: [0, 42], scale: 1.28 },
        extra: [endless(3.4, move('', 'y', [0, 42, 'sineInOut'], [1.7, 42 + sway, 'sineInOut'], [3.4, 42]))],
      },
      [1, -1].map((side, i) =>
        icon(`people${i}`, `pvpPopMain/textures/home/crowd${i + 1}`, {
          ...{ size: [650, 114], at: [Math.sign(sway) * side * 325, 0], tint: dusk },
        }),
      ),
    ),
    // Wider than any screen.
    box('rail', { fill: fills, edge: { color: 0x9a78b8, width: 7 } }, { size: [2400, 200], at: [0, -98] }),
  ]);

/** An evening in the arena: the only bright light falls on the stage. */
const ground: readonly NodeSpec[] = [
  box('sky', { fill: [0x2d357f, 0xd98f9a] }, { size: [1280, 720], extra: [fill] }),
  stand('upper', 90, [0x6d4f93, 0x59407c], 5),
  stand('lower', 26, [0x7d5580, 0x70466a], -5),
  group(
    'land',
    { size: [1280, 300], anchor: [0.5, 0], at: [0, -360], extra: [atEdge({ left: 0, right: 0, bottom: 0 })] },
    [
      box('field', { fill: [0xa5cf66, 0x5c9a43] }, { size: [2400, 276], at: [0, 138] }),
      box('soilEdge', { fill: 0xc98f3d }, { size: [2400, 9], at: [0, 100] }),
      box('soil', { fill: [0x8a5a20, 0x70470f] }, { size: [2400, 96], at: [0, 48] }),
    ],
  ),
  turningRays(900, { at: [0, 130], opacity: 150 }, 40),
  box('stageSide', { fill: 0x8a5a20, radius: 60 }, { size: [730, 120], at: [0, -116] }),
  box(
    'stage',
    { fill: [0xf9e2a8, 0xf0cd82], radius: 58, edge: { color: 0xc98f3d, width: 10 } },
    { size: [730, 116], at: [0, -102] },
  ),
];

/** The strongest stands in the middle. */
const spirits = [0, -150, 150, -280, 280].map((x, i) =>
  group(`_spirit${i}`, { at: [x, -118 + Math.abs(x) * 0.03], scale: i === 0 ? 0.62 : 0.5 }),
);

const medal = (i: number): NodeSpec =>
  group(`place${i}`, { at: [0, 40 - i * 62], active: false }, [
    icon('medal', `${SYMBOL}medal${i + 1}`, { size: [40, 40], at: [-66, 0] }),
    headIcon('head', { side: 52, at: [-16, 0] }),
    text('score', '', { font: 22, outlined: true, align: 'left', at: [16, 0] }),
  ]);

const ladder: NodeSpec = box(
  '_btRank$',
  { fill: 0x2a1f4e, fillAlpha: 0.66, radius: 24, edge: { color: 0xfff3cf, width: 3, alpha: 0.5 } },
  { size: [192, 246], at: [-525, 126], extra: [use(Button), atEdge({ left: 20 })] },
  [text('title', '天梯', { font: 23, outlined: true, at: [0, 98] }), group('_top', {}, [0, 1, 2].map(medal))],
);

const side = (place: Place) => ({ ...place, size: [68, 68] as const });
const at = (x: number, edge: 'left' | 'right', distance: number): Place => ({
  at: [x, -306],
  extra: [atEdge({ [edge]: distance, bottom: 22 })],
});

const pass: NodeSpec = box(
  '_btPass$',
  { ...cardStyle(3), radius: 22 },
  { size: [148, 166], at: [545, 172], extra: [use(Button), atEdge({ right: 22 })] },
  [
    icon('icon', `${LOBBY}btnBaodian`, { size: [108, 108], at: [0, 12] }),
    text('label', '通行证', { font: 23, outlined: true, at: [0, -72] }),
    redPoint({ at: [66, 75], active: false }),
  ],
);

const teams: NodeSpec = box(
  '_teams',
  { ...boxes.window, radius: 20, inner: undefined },
  { size: [244, 152], at: [-516, -196], active: false, extra: [atEdge({ left: 20, bottom: 98 })] },
  [
    plainButton('_btModify$', '', { size: [212, 56], font: 22, at: [0, 34] }),
    plainButton('_btModifyTryUse$', '试用编队', { size: [212, 56], font: 22, at: [0, -32] }),
  ],
);

export default page('', { panel: use(PVPView), ground }, [
  ...spirits,
  segment('_segment', { at: [0, 142], bar: -308 }),
  symbolButton('_btSeries$', `${SYMBOL}question`, 'blue', { size: [44, 42], at: [196, -218], active: false }),
  ladder,
  pass,
  pictureButton(
    '_btLevelAward$',
    `${LOBBY}btnTrophy`,
    '段位奖励',
    side({ at: [500, 40], extra: [atEdge({ right: 106 })] }),
  ),
  pictureButton(
    '_btAward$',
    'resIconPic/award_item/itemaward4',
    '赛季奖励',
    side({ at: [590, 40], extra: [atEdge({ right: 16 })] }),
  ),
  plainButton('_btTeam$', '', {
    size: [212, 58],
    font: 22,
    at: [-514, -306],
    extra: [atEdge({ left: 20, bottom: 24 })],
  }),
  teams,
  pictureButton('_btTalent$', 'resIconPic/talentIcon/13', '天赋', side(at(-344, 'left', 262))),
  pictureButton('_btHistory$', `${LOBBY}btnRank`, '战绩', side(at(-244, 'left', 362))),
  greenButton('_btMatch$', '开始匹配', { size: [300, 78], font: 36, at: [0, -306], extra: [atEdge({ bottom: 16 })] }),
  pictureButton('_btEmoji$', 'resIconPic/emoji_icon/daxiao', '表情', side(at(386, 'right', 220))),
  pictureButton('_btMap$', `${LOBBY}mapChoose`, '地图', side(at(486, 'right', 120))),
  pictureButton('_btMall$', 'resComm/textures/currency/PVPGold', '商店', side(at(586, 'right', 20))),
  box('season', boxes.pill, { size: [318, 46], at: [-385, 319], extra: [atEdge({ left: 96, top: 18 })] }, [
    text('_season', '', { font: 21, color: 0xffe27a, align: 'left', at: [-140, 0] }),
    text('_seasonEnd', '', { font: 19, color: color.white, align: 'right', at: [142, 0] }),
  ]),
  symbolButton('_btRule$', `${SYMBOL}question`, 'blue', {
    size: [46, 44],
    at: [-196, 320],
    extra: [atEdge({ left: 424, top: 18 })],
  }),
  box('coins', boxes.pill, { size: [236, 44], at: [440, 319], extra: [atEdge({ right: 84, top: 18 })] }, [
    icon('icon', 'resComm/textures/currency/PVPGold', { size: [34, 34], at: [-96, 0] }),
    text('_coins', '', { font: 19, color: color.white, at: [16, 0], box: [180, 30] }),
  ]),
  symbolButton('_btCoinRule$', `${SYMBOL}question`, 'blue', {
    size: [46, 44],
    at: [594, 320],
    extra: [atEdge({ right: 24, top: 18 })],
  }),
]);
