import { Button, Clip, Label, Layout, type NodeSpec, ref, TouchBlocker, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { ECustomSceneId } from '#src/platform/promotions/ExportData';
import { currencyBadge } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, text, withMore } from '#src/ui/kit/basic';
import { blueButton, closeButton, greenButton, pictureButton, redButton, symbolButton } from '#src/ui/kit/buttons';
import { clips, move } from '#src/ui/kit/clips';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { garden } from '#src/ui/kit/scenery';
import { dim, page, titlePlate } from '#src/ui/kit/windows';
import { exportIcon_com } from '#src/ui/overlay/exportIcon_com';
import { unitSlots } from '../results/unitSlots';
import { Adventure } from './Adventure';
import { ContinueGame } from './ContinueGame';

const currency = 'resComm/textures/currency';
const button = 'resMainUI/textures/button';

/** Where the team's plants stand: the best one, place 0, in the middle. Those at the back come first. */
const places: readonly (readonly [place: number, x: number, y: number])[] = [
  [1, -190, 40],
  [2, 190, 40],
  [3, -372, 0],
  [4, 372, 0],
  [0, 0, 0],
];
const showInfo = symbolButton('_btShowInfo', 'resComm/textures/symbol/info', 'plain', {
  size: [52, 52],
  at: [238, 196],
});

const badge = (picture: string, wins: string, gain: string, y: number): NodeSpec =>
  box(`badge${wins}`, { fill: color.trough, radius: 16 }, { size: [440, 92], at: [0, y] }, [
    icon('icon', picture, { size: [68, 68], at: [-168, 0] }),
    text('wins', `赢得${wins}局`, { align: 'left', at: [-114, 0] }),
    text('gain', gain, { font: textSize.big, align: 'right', at: [196, 0] }),
  ]);

const badges = group('_badges', { size: [1280, 720], zIndex: 1, active: false, extra: [fill] }, [
  dim(),
  box('window', boxes.window, { size: [540, 310], extra: [use(TouchBlocker)] }, [
    badge(`${button}/btnBaodian`, '10', '10胜徽章+1', 44),
    badge('resMainUI/textures/mode/forever', '50', 'Sorvane+1', -68),
    titlePlate('徽章说明', { at: [0, 150] }),
    closeButton({ at: [259, 144] }, '_btHideInfo'),
  ]),
]);

const spirits = group(
  'spirits',
  { at: [0, -150], size: [1000, 260] },
  places.map(([place, x, y]) => group(`_spirit${place}`, { at: [x, y], scale: 0.92 })),
);

const rank = box(
  '_btRankToTen$',
  { ...boxes.pill, radius: 30 },
  { size: [390, 64], at: [0, 196], extra: [use(Button)] },
  [
    icon('cup', `${currency}/cup`, { size: [52, 52], at: [-158, 2] }),
    text('_tenWinLabel', '', { font: textSize.big, color: color.white, align: 'left', at: [-122, 0] }),
    text('_tenWinRank', '', { color: 0xffdf80, align: 'right', at: [172, 0] }),
  ],
);

const start = greenButton('_btStart$', '开始战斗', { size: [330, 104], font: textSize.huge, at: [0, 0] });
/** The tutorial finds the start button as the parent of `labCostVit`. */
const cost: readonly NodeSpec[] = [
  box('cost', { ...boxes.pill, radius: 18 }, { size: [92, 36], at: [108, 52] }, [
    icon('icon', `${currency}/TL`, { size: [28, 28], at: [-24, 0] }),
  ]),
  text('labCostVit', '', { font: 22, color: color.white, at: [122, 52] }),
];

const footer = group('footer', { size: [1280, 130], at: [0, -276], extra: [atEdge({ bottom: 20 })] }, [
  blueButton('_btTeamEditor$', '我的队伍', {
    size: [230, 78],
    font: textSize.normal,
    icon: `${button}/biandui`,
    at: [-320, 0],
  }),
  withMore(start, ...cost),
  group('_tries', { at: [320, 0] }, [
    icon('treasure', 'resMainUI/textures/mode/forever', { size: [68, 68], at: [-96, 4] }),
    text('label', '', { font: 22, outlined: true, align: 'left', at: [-54, 0] }),
  ]),
]);

const helper = (name: string, picture: string, caption: string): NodeSpec =>
  pictureButton(name, `${button}/${picture}`, caption, { size: [72, 72] });

const helpers = group(
  '_helpers',
  {
    size: [80, 420],
    at: [-580, 20],
    extra: [atEdge({ left: 22 }), use(Layout, { kind: 'column', spacingY: 28 })],
  },
  [
    helper('_btPack$', 'propPack', '道具'),
    helper('_btRank$', 'btnRank', '排行'),
    helper('_btBuffCard$', 'buffUnlockView', '祝福'),
    helper('_btMap$', 'mapChoose', '地图'),
  ],
);

const fact = (name: string, picture: string, x: number): NodeSpec[] => [
  icon(`${name}Icon`, picture, { size: [34, 34], at: [x, 112] }),
  text(name, '', { at: [x + 24, 112], align: 'left' }),
];

const continueGame = group(
  'continueGame',
  { size: [1280, 720], zIndex: 1, active: false, extra: [fill, use(ContinueGame)] },
  [
    dim(),
    box('window', boxes.window, { size: [700, 470], extra: [use(TouchBlocker)] }, [
      text('question', '是否继续上一局战斗', { font: 28, at: [0, 164] }),
      text('caption', '我的阵容', { font: textSize.small, color: color.softInk, align: 'left', at: [-300, 112] }),
      text('_roundNum', '', { at: [0, 112] }),
      ...fact('_lives', 'resComm/textures/symbol/heartFull', 130),
      ...fact('_wonRounds', `${currency}/cup`, 230),
      ...unitSlots([0, 14]),
      redButton('_btOK$', '放弃', { size: [200, 72], at: [-130, -152] }),
      greenButton('_btNo$', '继续战斗', { size: [230, 72], at: [120, -152] }),
      titlePlate('提示', { at: [0, 230] }),
      closeButton({ at: [339, 224] }, '_btCloseSelf$'),
    ]),
  ],
);

const arrival = (name: string, seconds: number): Clip =>
  new Clip(name, seconds, {
    tracks: [
      move('spirits', 'y', [0, -60, 'cubicIn'], [seconds * 0.6, -158], [seconds, -150]),
      move('spirits', 'opacity', [0, 0], [seconds * 0.4, 255]),
      move('_btRankToTen', 'scale', [0, 0, 'backOut'], [seconds, 1]),
    ],
  });

const content = group(
  '_content',
  { size: [1280, 720], extra: [fill, clips(arrival('ftjc', 0.5), arrival('ftjc2', 1.2), arrival('ftjc3', 0.5))] },
  [rank, showInfo, spirits],
);

const panel = use(Adventure, {
  labCostVit: ref('labCostVit', Label),
  labTeam: ref('_btTeamEditor$/label', Label),
  continueGame: ref('continueGame', ContinueGame),
});

export default page('乱斗模式', { panel, ground: garden({ soil: 120 }) }, [
  content,
  helpers,
  footer,
  group('top', { size: [600, 60], at: [340, 320], extra: [atEdge({ right: 0, top: 12 })] }, [
    box('_btMessage$', { ...boxes.pill, radius: 20 }, { size: [264, 56], at: [-167, 0], extra: [use(Button)] }, [
      text('title', '赛季积分重置', { font: 17, color: 0xffdf80, align: 'left', at: [-118, 12] }),
      text('caption', '赛季倒计时：', { font: 17, color: color.white, align: 'left', at: [-118, -12] }),
      text('_seasonEnd', '', { font: 17, color: color.white, align: 'right', at: [86, -12] }),
      icon('info', 'resComm/textures/symbol/info', { size: [26, 26], at: [108, 1] }),
    ]),
    currencyBadge('stamina', CurrencyBadge.TL, { at: [110, 0] }),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'plain', { size: [52, 52], at: [240, 0] }),
  ]),
  group('ad', { extra: [use(exportIcon_com, { flag: ECustomSceneId.Nomal })] }),
  continueGame,
  badges,
]);
