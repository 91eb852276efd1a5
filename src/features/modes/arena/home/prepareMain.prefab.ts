import { type NodeSpec, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { greenButton, pictureButton, plainButton, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { hand } from '#src/ui/kit/hand';
import { boxes } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { ladder, pass, seasonBar } from '../../seasons/home/homeParts';
import { segment } from '../../seasons/segment';
import { stand } from '../../seasons/stand';
import { lineupRow } from '../lineups/lineupCells';
import { PrepareMain } from './PrepareMain';

const LOBBY = 'resMainUI/textures/button/';

/** A banner that sways in the storm; the two sway in opposite directions. */
const banner = (x: number, colour: 'blue' | 'red', sway: number): NodeSpec =>
  group(
    'banner',
    {
      at: [x, 262],
      extra: [endless(4, move('', 'angle', [0, -sway, 'sineInOut'], [2, sway, 'sineInOut'], [4, -sway]))],
    },
    [
      icon('cloth', `resGame1v1/textrue/home/${colour}Banner`, { size: [128, 208], at: [0, -104] }),
      box('pole', { fill: [0xe0b26a, 0xa8702c], radius: 7 }, { size: [164, 14] }),
    ],
  );

/** A stadium beneath the night sky, lit by the storm. */
const ground: readonly NodeSpec[] = [
  box('sky', { fill: [0x141c4a, 0x5b79c9] }, { size: [1280, 720], extra: [fill] }),
  stand('upper', 92, [0x33478f, 0x2b3c7c], 5),
  stand('lower', 8, [0x2b3c7c, 0x25346e], -5),
  turningRays(980, { at: [0, 150], opacity: 120 }, 50),
  banner(-284, 'blue', 1.6),
  banner(284, 'red', -1.6),
  box('floor', { fill: [0x54639f, 0x333d73] }, { size: [2400, 430], at: [0, -290] }),
  box('edge', { fill: 0x8fa4e6 }, { size: [2400, 8], at: [0, -76] }),
  group(
    'step',
    { size: [1280, 100], anchor: [0.5, 0], at: [0, -360], extra: [atEdge({ left: 0, right: 0, bottom: 0 })] },
    [
      box('stone', { fill: [0x2f3a75, 0x232b58] }, { size: [2400, 100], at: [0, 50] }),
      box('rim', { fill: 0x6f84cc }, { size: [2400, 6], at: [0, 99] }),
    ],
  ),
];

const row: NodeSpec = box('bench', { ...boxes.window, radius: 26 }, { size: [714, 176], at: [0, -170] }, [
  text('_rowName', '', { font: 22, align: 'left', at: [-328, 62] }),
  lineupRow('_row', { at: [-70, -12], scale: 0.95 }),
  text('_empty', '还没有阵容，先去挑战吧', { font: 26, outlined: true, at: [-70, -14], active: false }),
  plainButton('_btSwitch$', '切换阵容', { size: [130, 54], font: 22, at: [270, 34] }),
  yellowButton('_btChallenge$', '挑战', { size: [130, 54], font: 26, at: [270, -32] }),
  hand('_hand', { at: [270, -32] }),
]);

const side = [68, 68] as const;

export default page('', { panel: use(PrepareMain), ground }, [
  segment('_segment', { at: [0, 166], bar: -190 }),
  symbolButton('_btSeries$', 'resComm/textures/symbol/question', 'blue', {
    size: [44, 42],
    at: [196, -76],
    active: false,
  }),
  row,
  ladder('上赛季前三'),
  pass,
  pictureButton('_btLevelAward$', `${LOBBY}btnTrophy`, '段位奖励', {
    size: side,
    at: [500, 40],
    extra: [atEdge({ right: 106 })],
  }),
  pictureButton('_btAward$', 'resIconPic/award_item/itemaward4', '赛季奖励', {
    size: side,
    at: [590, 40],
    extra: [atEdge({ right: 16 })],
  }),
  plainButton('_btTeam$', '', {
    size: [212, 58],
    font: 22,
    at: [-514, -288],
    extra: [atEdge({ left: 20, bottom: 42 })],
  }),
  pictureButton('_btTalent$', 'resGame1v1/textrue/talentIcon/icon_8', '科技', {
    size: side,
    at: [586, -288],
    extra: [atEdge({ right: 20, bottom: 38 })],
  }),
  greenButton('_btMatch$', '开始匹配', { size: [300, 74], font: 36, at: [0, -311], extra: [atEdge({ bottom: 12 })] }),
  ...seasonBar,
]);
