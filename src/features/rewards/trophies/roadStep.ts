import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { rows } from '#src/ui/kit/lists';
import { boxes, buttonStyles, color, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { spirit } from '#src/ui/kit/spirits';
import { boardWidth, TrophyRewardItem } from './TrophyRewardItem';

const CUP = 'resComm/textures/currency/cup';
const CELL = [124, 150] as const;
/** Height of a board, with some room around its cells. */
const BOARD = 172;

const small = (style: BoxStyle): BoxStyle => ({ ...style, radius: 13, lip: { ...style.lip!, height: 4 } });

/** Breathes as long as the reward waits. */
const breathing = endless(1.6, move('', 'scale', [0, 0.94, 'sineInOut'], [0.8, 1.1, 'sineInOut'], [1.6, 0.94]));

const reward = (ink: number): NodeSpec =>
  group('row', { size: CELL, extra: [use(BaseClass)] }, [
    box(
      '_spLing',
      { fill: 0xffd24a, fillAlpha: 0.55, radius: 30, shadow: { color: 0xffd24a, alpha: 0.9, y: 0, blur: 14 } },
      { size: [114, 114], at: [0, 21], extra: [breathing] },
    ),
    group('holder', { at: [0, 21], scale: 0.8 }, [rewardItemNew]),
    box('_map', boxes.row, { size: [96, 96], at: [0, 21] }, [icon('_mapPicture', '', { size: [82, 82] })]),
    box('_spGetOver', { fill: color.cream, fillAlpha: 0.62, radius: 16 }, { size: [96, 96], at: [0, 21] }, [
      icon('done', 'resComm/textures/symbol/check', { size: [60, 60] }),
    ]),
    box(
      '_spLock',
      { fill: 0x5a3b80, radius: 19, edge: { color: color.white, width: 3 } },
      { size: [38, 38], at: [42, 63] },
      [icon('lock', 'resComm/textures/symbol/lock', { size: [23, 23] })],
    ),
    badge('_kind', '道具', { at: [-32, 64] }),
    text('_type', '', { font: 19, color: ink, box: [118, 28], at: [0, -55] }),
    plate('_call', [small(buttonStyles.green), small(buttonStyles.yellow)], { size: [118, 34], at: [0, -53] }, [
      icon('_film', 'resComm/textures/symbol/video', { size: [22, 22], at: [-38, 0] }),
      text('_callText', '', { font: 19, box: [84, 28], edge: color.outline }),
    ]),
    group('_btAward$', { size: [116, 146], extra: [use(Button, { pressedScale: 1 })] }),
  ]);

const board = (name: string, list: string, style: BoxStyle, y: number, ink: number): NodeSpec =>
  box(name, { ...boxes.window, inner: undefined, radius: 22, ...style }, { size: [boardWidth(1), BOARD], at: [0, y] }, [
    rows(list, { row: reward(ink), gap: 12 }),
  ]);

const post = (x: number, y: number, height: number): NodeSpec =>
  box('post', { fill: [0xb57a3a, 0x8a5a20], radius: 6 }, { size: [18, height], at: [x, y] });

const medal = (fill: readonly [number, number]): BoxStyle => ({
  fill: [...fill],
  radius: 47,
  edge: { color: color.cream, width: 6 },
  shadow: { color: color.dim, alpha: 0.2, y: -5, blur: 0 },
});

const tierColors = [0x7cc653, 0x2f93de, 0x4b5fd1, 0x8a47bd, 0xd9821c, 0xd8402a, 0x3d2a18];
const shields = tierColors.map((fill): BoxStyle => ({ fill, radius: 24, edge: { color: color.white, width: 5 } }));

const gate = group('_gate', {}, [
  post(-60, 79, 262),
  post(60, 79, 262),
  box('beam', { fill: color.wood, radius: 8 }, { size: [156, 20], at: [0, 212] }),
  icon('_banner', 'onMainCach3/textures/levelAward/banner', { size: [124, 202], at: [0, 108] }),
  plate('_tier', shields, { size: [74, 74], at: [0, 148] }, [text('label', '', { font: 44, outlined: true })]),
  text('_labTier', '', { font: textSize.big, outlined: true, at: [0, 80] }),
  badge('_resetImg', '赛季起点', { at: [0, 280], color: 0x5a3b80 }),
  box('cups', boxes.pill, { size: [118, 40], at: [0, 246] }, [
    icon('icon', CUP, { size: [28, 28], at: [-34, 0] }),
    text('_labScore1', '', { font: 22, color: color.white, box: [66, 30], at: [16, 0] }),
  ]),
]);

/** A step of the road. Its middle lies on the road; a tier has its rewards beside the gate. */
export const roadStep = group('row', { size: [350, 600], extra: [use(TrophyRewardItem)] }, [
  group('_boards', {}, [
    group('_post', {}, [post(0, -10, 480)]),
    board('_free', '_freeRewards', { fill: [0xfffdf2, 0xffeec2] }, 167, 0xa9834a),
    board(
      '_guide',
      '_guideRewards',
      { fill: [0xa678dc, 0x7a4fb8], edge: { color: 0xf0b429, width: 6 } },
      -195,
      0xf3e2ff,
    ),
    group('_btCover$', { size: [boardWidth(1), BOARD], at: [0, -195], extra: [use(Button, { pressedScale: 1 })] }),
    group('_crowd', {}, [
      spirit('pear', { at: [250, -206], scale: 0.8 }),
      spirit('sunFlower', { at: [330, -262], scale: 0.76 }),
    ]),
  ]),
  group('_mark', {}, [
    plate('_medal', [medal([0xefe3c8, 0xcdb98f]), medal([0xffe27a, 0xf6a51c])], { size: [94, 94], at: [0, -26] }, [
      icon('_cup', CUP, { size: [44, 44], at: [0, 10] }),
      text('_labScore', '', { font: 24, outlined: true, at: [0, -22] }),
    ]),
    gate,
  ]),
]);
