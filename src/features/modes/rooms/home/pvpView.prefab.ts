import { Clip, ClipPlayer, type NodeSpec, use } from '#engine';
import { atEdge, box, fill, group, type Place } from '#src/ui/kit/basic';
import { greenButton, pictureButton, plainButton, symbolButton } from '#src/ui/kit/buttons';
import { move } from '#src/ui/kit/clips';
import { boxes } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { ladder, pass, seasonBar } from '../../seasons/home/homeParts';
import { segment } from '../../seasons/segment';
import { stand } from '../../seasons/stand';
import { PVPView } from './PVPView';

const SYMBOL = 'resComm/textures/symbol/';
const LOBBY = 'resMainUI/textures/button/';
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
      box('soilEdge', { fill: 0xc98f3d }, { size: [2400, 9], at: [0, 116] }),
      box('soil', { fill: [0x8a5a20, 0x70470f] }, { size: [2400, 112], at: [0, 56] }),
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

const side = (place: Place) => ({ ...place, size: [68, 68] as const });
const at = (x: number, edge: 'left' | 'right', distance: number): Place => ({
  at: [x, -288],
  extra: [atEdge({ [edge]: distance, bottom: 38 })],
});

const teams: NodeSpec = box(
  '_teams',
  { ...boxes.window, radius: 20, inner: undefined },
  { size: [244, 152], at: [-516, -178], active: false, extra: [atEdge({ left: 20, bottom: 116 })] },
  [
    plainButton('_btModify$', '', { size: [212, 56], font: 22, at: [0, 34] }),
    plainButton('_btModifyTryUse$', '试用编队', { size: [212, 56], font: 22, at: [0, -32] }),
  ],
);

/** The caption of the button that starts a search breathes, and leaps when it is tapped. */
const inviting = use(ClipPlayer, {
  clips: [
    new Clip('idle', 2, {
      times: 0,
      interval: 0.05,
      tracks: [move('label', 'scale', [0, 1, 'sineInOut'], [1, 1.07, 'sineInOut'], [2, 1])],
    }),
    new Clip('point', 0.4, {
      tracks: [move('label', 'scale', [0, 1, 'quadOut'], [0.12, 1.25, 'sineInOut'], [0.4, 1])],
    }),
  ],
  playOnLoad: true,
});

export default page('', { panel: use(PVPView), ground }, [
  ...spirits,
  segment('_segment', { at: [0, 142], bar: -308 }),
  symbolButton('_btSeries$', `${SYMBOL}question`, 'blue', { size: [44, 42], at: [196, -218], active: false }),
  ladder('天梯'),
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
    at: [-514, -288],
    extra: [atEdge({ left: 20, bottom: 42 })],
  }),
  teams,
  pictureButton('_btTalent$', 'resIconPic/talentIcon/13', '天赋', side(at(-344, 'left', 262))),
  pictureButton('_btHistory$', `${LOBBY}btnRank`, '战绩', side(at(-244, 'left', 362))),
  greenButton('_btMatch$', '开始匹配', {
    size: [300, 78],
    font: 36,
    at: [0, -292],
    extra: [atEdge({ bottom: 30 }), inviting],
  }),
  pictureButton('_btEmoji$', 'resIconPic/emoji_icon/daxiao', '表情', side(at(386, 'right', 220))),
  pictureButton('_btMap$', `${LOBBY}mapChoose`, '地图', side(at(486, 'right', 120))),
  pictureButton('_btMall$', 'resComm/textures/currency/PVPGold', '商店', side(at(586, 'right', 20))),
  ...seasonBar,
]);
