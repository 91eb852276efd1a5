import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, Skeleton, use } from '#engine';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, pictureButton, plainButton, symbolButton } from '#src/ui/kit/buttons';
import { attackPill, healthPill } from '#src/ui/kit/cards';
import { endlessSlow, entrance, move } from '#src/ui/kit/clips';
import { glow } from '#src/ui/kit/lights';
import { list, rows } from '#src/ui/kit/lists';
import { boxes, buttonShade, color } from '#src/ui/kit/look';
import { garden, type Light } from '#src/ui/kit/scenery';
import { page, titlePlate } from '#src/ui/kit/windows';
import { STOREY, storey, torch } from './storey';
import { TowerHomePage } from './TowerHomePage';

const night: Light = {
  sky: [0x1f2660, 0xb58fc6],
  far: 0x5f68ae,
  near: 0x4a8379,
  grass: [0x4a8379, 0x2f6550],
  moon: true,
};

const WINDOW = [470, 452] as const;
const [TOWER_Y, WINDOW_Y] = [-10, 34];
/** Moves a part of the page to its place once the fade has covered the old screen. */
const arrive = (from: number, to: number) =>
  entrance(0.5, move('', 'y', [0, from], [0.1, from, 'cubicOut'], [0.5, to]));

const left = (name: string, picture: string, caption: string, i: number) =>
  pictureButton(name, picture, caption, { at: [-586, 214 - 98 * i], extra: [atEdge({ left: 22 })] });

/** One thing that the boss can do. */
const chip = box('chip', { fill: [0x8a72c6, 0x6b59a6], radius: 20 }, { size: [134, 42] }, [
  text('label', '', { font: 20, color: color.white, box: [118, 30] }),
]);

const windowPlace = { at: [384, WINDOW_Y], extra: [atEdge({ right: 22 }), arrive(WINDOW_Y + 90, WINDOW_Y)] } as const;
const bossWindow = box('_bossWindow', boxes.window, { size: WINDOW, ...windowPlace }, [
  box('stage', { fill: [0x6b59a6, 0x8f7bc9], radius: 20 }, { size: [430, 150], at: [0, 110] }, [
    group('_guard', { at: [-126, -62], scale: 1.05, extra: [use(Skeleton)] }),
    icon('_beaten', 'resComm/textures/symbol/check', { size: [74, 74], at: [-126, 10], active: false }),
    text('_bossName', '', { font: 26, outlined: true, box: [240, 36], at: [84, 48] }),
    attackPill('_att', '', { size: [92, 36], at: [32, 6] }),
    healthPill('_hp', '', { size: [92, 36], at: [134, 6] }),
    blueButton('_btBoss$', '查看', { size: [120, 46], font: 24, at: [84, -44] }),
  ]),
  rows('_skills', { row: chip, gap: 10, size: [430, 44], at: [0, -4] }),
  box('line', { fill: 0xecd29a, radius: 2 }, { size: [420, 4], at: [0, -66] }),
  box('caption', { ...boxes.title, radius: 18, lip: undefined }, { size: [150, 38], at: [0, -66] }, [
    text('_rewardCaption', '首通奖励', { font: 21, edge: buttonShade.orange }),
  ]),
  rows('_rewards', { row: rewardItemNew, gap: 14, at: [0, -146], scale: 0.66 }),
  { ...titlePlate('1层', { at: [0, WINDOW[1] / 2] }), name: '_title' },
]);

const start = greenButton('_btStart$', '开始挑战', { size: [236, 88], font: 34 });
const [caption] = start.children!;

/** Where the stars stand, counted from the tower, and how large they are. */
const stars: readonly (readonly [x: number, y: number, side: number])[] = [
  [-400, 250, 4],
  [-330, 318, 3],
  [-268, 196, 5],
  [-222, 286, 3],
  [-300, 120, 3],
  [330, 330, 4],
  [380, 236, 3],
  [340, 120, 4],
  [560, 340, 3],
  [820, 200, 4],
];

/** The moon stands behind the tower, and the tower in a pond. */
const ground: readonly NodeSpec[] = [
  ...garden({ light: night }).filter(({ name }) => name !== 'moon'),
  group('behind', { extra: [atEdge({ centerX: -196 })] }, [
    glow('light', 0xffe9b0, { size: [760, 660], at: [130, 180], opacity: 150 }),
    icon('moon', 'resComm/textures/scene/moon', { size: [330, 330], at: [130, 180] }),
    box('pale', { fill: 0xfff6d8, fillAlpha: 0.55, radius: 145 }, { size: [290, 290], at: [130, 180] }),
    ...stars.map(([x, y, side], i) =>
      box(`star${i}`, { fill: 0xfff6d8, radius: side / 2 }, { size: [side, side], at: [x, y] }),
    ),
    icon('pond', 'resComm/textures/scene/meadow', { size: [600, 70], at: [0, -328], tint: 0x6fc0ea }),
  ]),
];

/** The water moves around the foot of the tower. */
const ripple = (x: number, y: number, i: number): NodeSpec =>
  icon(`ripple${i}`, 'resComm/textures/scene/meadow', {
    size: [110, 12],
    at: [x, y],
    tint: 0xd6f1ff,
    extra: [
      endlessSlow(
        3,
        move('', 'scaleX', [0, 0.5, 'sineOut'], [3, 1.3]),
        move('', 'opacity', [0, 0], [0.4 + 0.5 * i, 170], [3, 0]),
      ),
    ],
  });
const ripples = [
  [-222, -322],
  [-150, -346],
  [150, -346],
  [222, -322],
] as const;

export default page('精灵魔塔', { panel: use(TowerHomePage), ground }, [
  group('foot', { extra: [atEdge({ centerX: -196 })] }, [
    ...ripples.map(([x, y], i) => ripple(x, y, i)),
    torch(-1, 236, -300),
    torch(1, 236, -300),
  ]),
  group('tower', { at: [-196, TOWER_Y], extra: [atEdge({ centerX: -196 }), arrive(TOWER_Y - 150, TOWER_Y)] }, [
    list('_tower', { row: storey, size: [STOREY[0], 4 * STOREY[1]], gap: 0 }),
  ]),
  left('_btRank$', 'resComm/textures/currency/cup', '排行榜', 0),
  left('_btRankReward$', 'resComm/textures/scene/present', '排名奖励', 1),
  left('_btShop$', 'resIconPic/award_item/itemaward33', '符文商店', 2),
  left('_btBaodian$', 'resComm/textures/symbol/medal1', '通行证', 3),
  left('_btSweep$', 'resComm/textures/symbol/speed', '扫荡', 4),
  left('_btMark$', 'resComm/textures/symbol/starFull', '印记', 5),
  box('_clock', boxes.pill, { size: [236, 42], at: [434, 322], extra: [atEdge({ right: 88, top: 16 })] }, [
    icon('icon', 'resComm/textures/symbol/clock', { size: [28, 28], at: [-96, 0] }),
    text('_countDown', '', { font: 21, color: color.white, box: [180, 30], at: [14, 0] }),
  ]),
  plainButton('_btClear$', '清除爬塔数据', {
    size: [150, 42],
    font: 20,
    at: [231, 322],
    active: false,
    extra: [atEdge({ right: 334, top: 16 })],
  }),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
    size: [48, 48],
    at: [600, 322],
    extra: [atEdge({ right: 22, top: 14 })],
  }),
  bossWindow,
  group('ways', { size: [470, 100], at: [384, -272], extra: [atEdge({ right: 22, bottom: 34 })] }, [
    pictureButton('_btHelper$', 'resComm/textures/symbol/heart', '助战', { at: [-190, 8], size: [82, 82] }),
    plainButton('_btTeam$', '', { size: [128, 60], font: 22, at: [-68, 0] }),
    {
      ...start,
      at: [118, 0],
      children: [{ ...caption!, at: [0, 13] }, text('_cost', '', { font: 20, outlined: true, at: [0, -24] })],
    },
  ]),
]);
