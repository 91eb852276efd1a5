import { Clip, ClipPlayer, Mask, type NodeSpec, type ParticleStyle, Particles, use } from '#engine';
import { box, group, icon, pictureAt, richText, text } from '#src/ui/kit/basic';
import { move } from '#src/ui/kit/clips';
import { boxes, buttonStyles, color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { activityPage } from '../limitWindow';
import { CELL, SlotsWheel } from './SlotsWheel';
import { STICK, TigerSlots } from './TigerSlots';

const WHEEL = [96, CELL] as const;
const gem = pictureAt('resComm/textures/currency/Jewel', 44, 44);

const digit = (name: string, y: number): NodeSpec => text(name, '0', { font: 76, at: [0, y], box: [80, 100] });

const wheel = (_: unknown, i: number): NodeSpec =>
  box('face', boxes.input, { size: WHEEL, at: [(i - 1.5) * 112, 0], extra: [use(Mask), use(SlotsWheel)] }, [
    digit('current', 0),
    digit('next', CELL),
  ]);

/** The lever, which is pulled with each draw. */
const lever = group('lever', { at: [352, 40] }, [
  box('socket', boxes.pill, { size: [30, 64] }),
  box('_stick', boxes.knob, { size: [14, STICK], anchor: [0.5, 0] }),
  box('_ball', { ...buttonStyles.red, lip: undefined }, { size: [44, 44], at: [0, STICK] }),
]);

const gems: ParticleStyle = {
  burst: 26,
  rate: 0,
  duration: 0,
  area: [300, 20],
  life: [0.9, 1.5],
  speed: [160, 420],
  direction: [50, 130],
  gravity: { x: 0, y: -520 },
  scale: [0.7, 1],
  opacity: [255, 120],
  spin: [-160, 160],
};
const burst = (_: unknown, i: number): NodeSpec =>
  group('burst', { at: [84, 40 + i * 30], extra: [use(Particles, { picture: gem, style: gems, playOnLoad: false })] });

/** The cat breathes, hops while the reels spin, and leaps for what they have brought. */
const cat = use(ClipPlayer, {
  playOnLoad: true,
  clips: [
    new Clip('idle', 2.4, {
      times: 0,
      interval: 0.05,
      tracks: [
        move('', 'scaleY', [0, 1, 'sineInOut'], [1.2, 1.03, 'sineInOut'], [2.4, 1]),
        move('', 'y', [0, 30]),
        move('', 'angle', [0, 0]),
      ],
    }),
    new Clip('cheerup', 0.6, {
      times: 0,
      tracks: [
        move('', 'scaleY', [0, 0.94], [0.15, 1.04], [0.3, 0.94], [0.45, 1.04], [0.6, 0.94]),
        move('', 'y', [0, 30, 'quadOut'], [0.15, 48, 'quadIn'], [0.3, 30, 'quadOut'], [0.45, 48, 'quadIn'], [0.6, 30]),
        move('', 'angle', [0, 0], [0.15, 5], [0.3, 0], [0.45, -5], [0.6, 0]),
      ],
    }),
    new Clip('win', 0.8, {
      times: 0,
      tracks: [
        move('', 'scaleY', [0, 0.86], [0.12, 1.1], [0.6, 1], [0.7, 0.86], [0.8, 0.86]),
        move('', 'y', [0, 30, 'quadOut'], [0.35, 100, 'quadIn'], [0.7, 30], [0.8, 30]),
        move('', 'angle', [0, 0], [0.18, 10], [0.52, -10], [0.7, 0], [0.8, 0]),
      ],
    }),
  ],
});

export default activityPage(use(TigerSlots), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [416, 214], box: [380, 30] }),
  text('_left', '', { font: textSize.normal, align: 'left', at: [-412, 214] }),
  icon('_cat', 'bundle16/textures/tigerSlots/cat', { size: [200, 200], at: [-300, 30], extra: [cat] }),
  group('most', { at: [84, 150] }, [
    text('label', '本次最多可得', { font: textSize.normal, at: [-90, 0] }),
    icon('icon', 'resComm/textures/currency/Jewel', { size: [44, 44], at: [18, 0] }),
    text('_most', '', { font: textSize.huge, outlined: true, align: 'left', at: [48, 0] }),
  ]),
  box('machine', boxes.title, { size: [490, 150], at: [84, 40] }, [
    group('_wheels', {}, Array.from({ length: 4 }, wheel)),
  ]),
  lever,
  text('_hint', '', { font: textSize.small, color: color.softInk, at: [84, -58] }),
  priceButton('_btWheel$', { size: [290, 68], at: [84, -112] }),
  richText(
    'rules',
    '1、充值任意金额可获得宝藏次数，最多可获得<color=#b02fd0>5</color>次。<br/>2、第五次点金最多可获得<color=#b02fd0>9999</color>钻石，稳赚不赔！',
    {
      font: textSize.small,
      color: color.softInk,
      lineHeight: 30,
      at: [-412, -206],
    },
  ),
  group('_bursts', {}, Array.from({ length: 2 }, burst)),
]);
