import { Button, Clip, Layout, type NodeSpec, Skeleton, TouchBlocker, use, WayOut } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { currencyBadge, headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, type Place, text } from '#src/ui/kit/basic';
import { pictureButton, plainButton, redPoint, symbolButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { clips, endlessSlow, move } from '#src/ui/kit/clips';
import { hand } from '#src/ui/kit/hand';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { garden } from '#src/ui/kit/scenery';
import { banners, LobbyBannerId } from './banner';
import { type ButtonName, buttons, groups } from './buttons';
import { MainUI } from './MainUI';

const SOIL = 110;
const pictures = 'resMainUI/textures';

const button = (name: ButtonName, side: number): NodeSpec => {
  const { caption, tap } = buttons[name];
  const place = { size: [side, side], active: false } as const;
  return calling(pictureButton(name, `${pictures}/button/${name}`, caption, place), MainUI, tap);
};

const all = (list: object, side = 72): NodeSpec[] => Object.keys(list).map((name) => button(name as ButtonName, side));

// The edges

const player = box(
  'player',
  { ...boxes.pill, radius: 20 },
  { size: [290, 84], at: [-479, 306], extra: [atEdge({ left: 16, top: 12 })] },
  [
    calling(
      group('head', { size: [80, 80], at: [-104, 0], extra: [use(Button)] }, [
        headIcon('headIcon', { side: 76 }),
        redPoint({ at: [32, 32], active: false }),
      ]),
      MainUI,
      'onBtnHead',
    ),
    text('userNameLabel', '', { color: color.white, align: 'left', at: [-56, 18], box: [124, 32] }),
    text('playLv', '', { font: textSize.small, color: 0xffdf80, align: 'right', at: [130, 18] }),
    progress('playerProgress', { size: [182, 24], at: [38, -16], tone: 'green', dark: true, text: '' }),
  ],
);

const wallet = group('wallet', { size: [700, 60], at: [290, 320], extra: [atEdge({ right: 0, top: 10 })] }, [
  box('cups', boxes.pill, { size: [122, 40], at: [-398, 0] }, [
    icon('icon', 'resComm/textures/currency/cup', { size: [32, 32], at: [-40, 0] }),
    text('label', '', { font: textSize.normal, color: color.white, box: [72, 36], at: [16, 0] }),
  ]),
  currencyBadge('gold', CurrencyBadge.Gold, { at: [-238, 0] }),
  currencyBadge('diamonds', CurrencyBadge.Diamond, { at: [-58, 0] }),
  currencyBadge('stamina', CurrencyBadge.TL, { at: [122, 0] }),
  calling(
    symbolButton('btnSet', `${pictures}/button/gameSettingPanel`, 'plain', { size: [60, 60], at: [296, -4] }),
    MainUI,
    'onBtnSet',
  ),
]);

/** For testers alone. */
const debug = calling(
  plainButton('debug', '', {
    size: [120, 44],
    font: textSize.small,
    at: [-440, 230],
    active: false,
    extra: [atEdge({ left: 330, top: 26 })],
  }),
  MainUI,
  'onBtDebug',
);

const leftBox = group('leftBox', { size: [640, 200], at: [-300, 160], extra: [atEdge({ left: 20, top: 112 })] }, [
  group('sytb', { at: [-320, 68] }, [
    ...all(groups.activities, 64),
    calling(
      symbolButton('btnMore', 'resComm/textures/symbol/arrow', 'plain', { size: [44, 56], active: false }),
      MainUI,
      'onBtnMore',
    ),
  ]),
  group(
    'sytbButtom',
    { size: [300, 64], at: [-170, -32], extra: [use(Layout, { kind: 'grid', spacingX: 25, spacingY: 30 })] },
    all(groups.events, 64),
  ),
]);

const bottomBtns = group(
  'BottomBtns',
  {
    size: [1000, 72],
    at: [0, -274],
    extra: [atEdge({ bottom: 50, centerX: 0 }), use(Layout, { spacingX: 52, align: 'center' })],
  },
  all(groups.garden, 76),
);

/** The banners, which slide in from the left edge. */
const haibao = group('haibao', { size: [2, 84], at: [-640, -304], extra: [atEdge({ left: 0, bottom: 12 })] }, [
  ...Object.entries(banners).map(([id, { caption }]) =>
    calling(
      box(
        `banner_${id}`,
        { fill: [0xfff3c4, 0xffd670], radius: 18, edge: { color: color.white, width: 4 } },
        { size: [190, 80], active: false, extra: [use(Button)] },
        [
          icon('picture', `${pictures}/banner/${LobbyBannerId[Number(id)]}`, { size: [58, 58], at: [-56, 0] }),
          text('name', caption, { font: 22, box: [108, 40], at: [32, 0] }),
        ],
      ),
      MainUI,
      'clickBanner',
    ),
  ),
]);

const right = group(
  'right',
  {
    size: [72, 420],
    at: [577, 60],
    extra: [atEdge({ right: 26, top: 92 }), use(Layout, { kind: 'column', spacingY: 30 })],
  },
  [
    ...all(groups.honours),
    calling(
      pictureButton('btn_gengduo', `${pictures}/button/btn_gengduo`, '更多', {
        active: false,
        extra: [use(WayOut, { enabled: false })],
      }),
      MainUI,
      'onRightBtnMore',
    ),
  ],
);

const drawerLayout = use(Layout, {
  kind: 'grid',
  columns: 3,
  fit: true,
  spacingX: 34,
  spacingY: 34,
  padding: { left: 22, right: 22, top: 20, bottom: 34 },
});
/** Slides out from behind the column of buttons at the right, and is as large as its contents. */
const drawer = group('drawer', { size: [2, 2], at: [525, 269], extra: [atEdge({ right: 114, top: 90 })] }, [
  box(
    'layoutNode',
    { ...boxes.pill, fillAlpha: 0.8, radius: 24 },
    { size: [328, 232], anchor: [1, 1], active: false, extra: [drawerLayout, use(TouchBlocker)] },
    all(groups.others),
  ),
]);

// The cards of the three modes

interface Mode {
  name: string;
  tap: string;
  picture: string;
  title: string;
  ground: readonly [number, number];
}

const modes: readonly Mode[] = [
  { name: 'btnMaoXian', tap: 'onBtStart', picture: 'nomal', title: '乱斗模式', ground: [0xffc14d, 0xf4861d] },
  { name: 'btn2', tap: 'onBtnPVP', picture: 'arena', title: '竞技场', ground: [0x69c7f7, 0x2f7fd0] },
  { name: 'Cgms', tap: 'onBtnPK', picture: 'challenge', title: '副本挑战', ground: [0xb58cf5, 0x7a4fd6] },
];
const slots: readonly Place[] = [
  { at: [0, 0], zIndex: 2 },
  { at: [204, 0], scale: 0.76, zIndex: 1 },
  { at: [-204, 0], scale: 0.76, zIndex: 0 },
];
const CARD = [256, 316] as const;

const floating = endlessSlow(
  3.2,
  move('', 'y', [0, 56, 'sineInOut'], [1.6, 64, 'sineInOut'], [3.2, 56]),
  move('', 'angle', [0, -2, 'sineInOut'], [1.6, 2, 'sineInOut'], [3.2, -2]),
);

/** Turns behind the picture as long as the world's boss can be struck, or the tower is open. */
const vortex = icon('xuanwo', 'resComm/textures/scene/rays', {
  size: [230, 230],
  at: [0, 56],
  opacity: 170,
  active: false,
  extra: [endlessSlow(24, move('', 'angle', [0, 0], [24, -360]))],
});

/** What opens a mode. Where trophies may do it, a cup stands beside the lock. */
const lockedUntil = (hasCup: boolean): NodeSpec =>
  box('open_g', { ...boxes.pill, fillAlpha: 0.8, radius: 24 }, { size: [hasCup ? 212 : 196, 48], at: [0, -122] }, [
    icon('lock', 'resComm/textures/symbol/lock', { size: [34, 34], at: [hasCup ? -82 : -68, 1] }),
    ...(hasCup ? [icon('cup', 'resComm/textures/currency/cup', { size: [30, 30], at: [-52, 1] })] : []),
    text('openLabel', '', {
      font: hasCup ? 23 : 25,
      color: color.white,
      box: [132, 40],
      at: [hasCup ? 32 : 16, 0],
    }),
  ]);

const mode = ({ name, tap, picture, title, ground }: Mode, i: number): NodeSpec =>
  calling(
    box(
      name,
      {
        fill: ground,
        radius: 26,
        edge: { color: 0xfff2c9, width: 7 },
        shadow: { color: color.dim, alpha: 0.24, y: -10, blur: 0 },
      },
      { size: CARD, ...slots[i], extra: [use(Button)] },
      [
        ...(name === 'Cgms' ? [vortex] : []),
        icon('picture', `${pictures}/mode/${picture}`, { size: [160, 160], at: [0, 56], extra: [floating] }),
        group('biaoti_d', {}, [
          text('name', title, { font: 42, outlined: true, at: [0, -74] }),
          text('sj', '', { font: textSize.small, color: color.white, at: [0, -120] }),
          icon('division', '', { size: [36, 36], at: [-100, -119], active: false }),
        ]),
        group('biaoti_x', {}, [
          text('name', title, { font: 42, outlined: true, at: [0, -70] }),
          // Only the arena's card names a season.
          text('season', '', { font: 26, color: color.white, at: [0, -120] }),
        ]),
        box('DASUO', { fill: 0x3a3560, fillAlpha: 0.3, radius: 22 }, { size: [244, 304], active: false }, [
          lockedUntil(name === 'btn2'),
        ]),
        redPoint({ at: [112, 142], scale: 1.3, active: false }),
      ],
    ),
    MainUI,
    tap,
  );

const carousel = group('carousel', { size: [800, 340], at: [0, 4] }, [group('middleBtns', {}, modes.map(mode))]);

/** The ground around the cards, which turns them, too. It lies behind the spirits, which take their own taps. */
const swipeGround = group('touchMoveLayer', { size: [760, 340], at: [0, 4] });

// Spirits and flowers

/** Places of the spirits: the best one stands in front. Those behind come first, so that they are drawn first. */
const places: readonly (readonly [place: number, x: number, y: number, scale: number])[] = [
  [3, -566, 96, 0.74],
  [4, 404, 88, 0.76],
  [1, -456, 50, 0.9],
  [2, 512, 38, 0.9],
  [0, -336, 10, 1.04],
];
const spirits = group(
  'spirits',
  { size: [1280, 260], anchor: [0.5, 0], at: [0, -360 + SOIL], extra: [atEdge({ bottom: SOIL + 6 })] },
  places.map(([place, x, y, scale]) =>
    calling(
      group(`spirit${place}`, { size: [104, 120], anchor: [0.5, 0], at: [x, y], scale, extra: [use(Button)] }, [
        group('living', { scale: 0, extra: [use(Skeleton, { autoPlay: 'idle' })] }),
      ]),
      MainUI,
      'onSpirit',
    ),
  ),
);

/** The flowers around the spirits. */
const flowers: readonly (readonly [kind: string, x: number, y: number, side: number])[] = [
  ['tulip', -524, 148, 30],
  ['tulip', -498, 140, 36],
  ['daisy', -388, 166, 14],
  ['daisy', -366, 152, 18],
  ['daisy', -560, 36, 22],
  ['daisy', -590, 20, 20],
  ['daisy', -196, 62, 20],
  ['daisy', -166, 44, 22],
  ['daisy', 24, 36, 20],
  ['tulip', 584, 126, 34],
  ['tulip', 612, 112, 42],
  ['daisy', 476, 150, 14],
  ['daisy', 300, 88, 20],
  ['daisy', 272, 70, 22],
  ['daisy', 398, 24, 24],
];
const sways = (i: number) =>
  endlessSlow(3.4 + (i % 3) * 0.7, move('', 'angle', [0, -4, 'sineInOut'], [1.7, 5, 'sineInOut'], [3.4, -4]));
const meadow = group(
  'meadow',
  { size: [1280, 260], anchor: [0.5, 0], at: [0, -360 + SOIL], extra: [atEdge({ bottom: SOIL + 6 })] },
  [
    ...flowers.map(([kind, x, y, side], i) =>
      icon('flower', `${pictures}/garden/${kind}`, {
        size: [side, side],
        anchor: [0.5, 0],
        at: [x, y],
        extra: [sways(i)],
      }),
    ),
    icon('snail', `${pictures}/garden/snail`, {
      size: [34, 34],
      anchor: [0.5, 0],
      at: [180, -2],
      // The snail leaves at the left and comes back at the right, far enough outside that the jump isn't seen on the
      // widest phones either.
      extra: [endlessSlow(150, move('', 'x', [0, 600], [125, -900], [125, 900], [150, 600]))],
    }),
    icon('butterfly', `${pictures}/garden/butterfly`, {
      size: [38, 38],
      at: [-250, 200],
      extra: [
        endlessSlow(
          24,
          move('', 'x', [0, -250, 'sineInOut'], [7, -560, 'sineInOut'], [12, -420, 'sineInOut'], [24, -250]),
          move(
            '',
            'y',
            [0, 180, 'sineInOut'],
            [4, 250, 'sineInOut'],
            [9, 190, 'sineInOut'],
            [16, 270, 'sineInOut'],
            [24, 180],
          ),
          move('', 'scaleX', ...Array.from({ length: 121 }, (_, i) => [i / 5, i % 2 ? 0.35 : 1, 'sineInOut'] as const)),
        ),
      ],
    }),
  ],
);

const fadesIn = (path: string) => move(path, 'opacity', [0, 0], [0.25, 255]);
const entry = new Clip('jmjc', 0.35, {
  tracks: [
    move('carousel', 'scale', [0, 0.86, 'backOut'], [0.35, 1]),
    ...['player', 'wallet', 'leftBox', 'right', 'BottomBtns'].map(fadesIn),
  ],
});

/** The countdown to a match of the tournament, below the bar of notices. The open drawer lies over it. */
const peakTime = calling(
  box(
    'peakBattleTime',
    { fill: [0x6c5ac0, 0x4b3d98], radius: 24, edge: { color: color.white, width: 4, alpha: 0.75 } },
    { size: [264, 52], at: [390, 182], active: false, extra: [atEdge({ top: 152, right: 118 }), use(Button)] },
    [
      icon('icon', 'resMainUI/textures/button/btnPeakGame', { size: [42, 42], at: [-102, 0] }),
      text('time', '', { font: 22, color: color.white, box: [200, 40], at: [22, 0] }),
    ],
  ),
  MainUI,
  'onPeakBattleTime',
);

const zhaoHuanTip = group('zhaoHuanTip', { active: false }, [
  box(
    'bubble',
    { fill: color.cream, radius: 18, edge: { color: color.wood, width: 4 } },
    { size: [300, 54], at: [0, 44] },
    [text('words', '钻石够啦，来召唤新精灵吧！', { font: textSize.small, box: [280, 40] })],
  ),
]);

export default group('MainUI', { size: [1280, 720], extra: [fill, use(MainUI), use(TouchBlocker), clips(entry)] }, [
  ...garden({ soil: SOIL }),
  meadow,
  swipeGround,
  spirits,
  carousel,
  player,
  debug,
  leftBox,
  wallet,
  peakTime,
  drawer,
  right,
  bottomBtns,
  haibao,
  zhaoHuanTip,
  hand('finger'),
  group('flagBtn', { size: [1280, 720], extra: [fill, use(TouchBlocker, { enabled: false })] }),
]);
