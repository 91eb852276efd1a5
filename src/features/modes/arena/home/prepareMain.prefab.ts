import { type NodeSpec, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { greenButton, pictureButton, plainButton, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { boxes } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { ladder, pass, seasonBar } from '../../seasons/home/homeParts';
import { segment } from '../../seasons/segment';
import { lineupRow } from '../lineups/lineupCells';
import { PrepareMain } from './PrepareMain';

const LOBBY = 'resMainUI/textures/button/';

/** Two banners in the storm: the one against the other. */
const banner = (x: number, fills: readonly [number, number], sway: number): NodeSpec =>
  group(
    'banner',
    {
      at: [x, 236],
      extra: [endless(4, move('', 'angle', [0, -sway, 'sineInOut'], [2, sway, 'sineInOut'], [4, -sway]))],
    },
    [
      box('pole', { fill: 0x4b3a63, radius: 6 }, { size: [190, 12], at: [0, 4] }),
      box(
        'cloth',
        { fill: [...fills], radius: 14, edge: { color: 0xfff2c9, width: 5 } },
        { size: [150, 230], at: [0, -116] },
        [icon('sword', 'resComm/textures/symbol/sword', { size: [84, 84], at: [0, 10], opacity: 210 })],
      ),
    ],
  );

const ground: readonly NodeSpec[] = [
  box('sky', { fill: [0x141c4a, 0x5b79c9] }, { size: [1280, 720], extra: [fill] }),
  turningRays(980, { at: [0, 150], opacity: 120 }, 50),
  banner(-300, [0x5ab4f2, 0x2465b8], 1.6),
  banner(300, [0xff8a70, 0xb9301b], -1.6),
  box('floor', { fill: [0x54639f, 0x333d73] }, { size: [2400, 430], at: [0, -290] }),
  box('edge', { fill: 0x8fa4e6 }, { size: [2400, 8], at: [0, -76] }),
];

const row: NodeSpec = box('bench', { ...boxes.window, radius: 26 }, { size: [714, 172], at: [0, -178] }, [
  text('_rowName', '', { font: 26, align: 'left', at: [-330, 64] }),
  lineupRow('_row', { at: [-70, -14] }),
  text('_empty', '还没有阵容，先去挑战吧', { font: 26, outlined: true, at: [-70, -14], active: false }),
  plainButton('_btSwitch$', '切换阵容', { size: [130, 54], font: 22, at: [274, 24] }),
  yellowButton('_btChallenge$', '挑战', { size: [130, 58], font: 26, at: [274, -42] }),
]);

const side = [68, 68] as const;

export default page('', { panel: use(PrepareMain), ground }, [
  segment('_segment', { at: [0, 166], bar: -190 }),
  symbolButton('_btSeries$', 'resComm/textures/symbol/question', 'blue', {
    ...{ size: [44, 42], at: [196, -76], active: false },
  }),
  row,
  ladder,
  pass,
  pictureButton('_btLevelAward$', `${LOBBY}btnTrophy`, '段位奖励', {
    ...{ size: side, at: [500, 40] },
    extra: [atEdge({ right: 106 })],
  }),
  pictureButton('_btAward$', 'resIconPic/award_item/itemaward4', '赛季奖励', {
    ...{ size: side, at: [590, 40] },
    extra: [atEdge({ right: 16 })],
  }),
  plainButton('_btTeam$', '', {
    ...{ size: [212, 58], font: 22, at: [-514, -288] },
    extra: [atEdge({ left: 20, bottom: 42 })],
  }),
  pictureButton('_btTalent$', 'resGame1v1/textrue/talentIcon/icon_8', '科技', {
    ...{ size: side, at: [586, -288] },
    extra: [atEdge({ right: 20, bottom: 38 })],
  }),
  greenButton('_btMatch$', '开始匹配', { size: [300, 74], font: 36, at: [0, -305], extra: [atEdge({ bottom: 18 })] }),
  ...seasonBar,
]);
