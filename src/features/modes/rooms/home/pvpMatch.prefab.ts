import { type NodeSpec, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, type Place, text } from '#src/ui/kit/basic';
import { redButton } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { boxes, cardStyle, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { passMark } from '../../seasons/pass/passMark';
import { PVPMatch } from './PVPMatch';

const SEARCH = 'pvp/textures/search/';
const GLOW = 'resLaterLoad/textures/eff/glow';

const playerCard = (name: string, place: Place = {}): NodeSpec =>
  box(name, { ...cardStyle(3), radius: 22 }, { size: [264, 74], ...place }, [
    headIcon('head', { side: 56, at: [-98, 0] }),
    text('name', '', { font: 20, align: 'left', box: [138, 28], at: [-66, 15] }),
    icon('division', '', { size: [28, 28], at: [-50, -16] }),
    text('score', '', { font: 19, align: 'left', color: color.softInk, at: [-32, -16] }),
    icon('talent', '', { size: [46, 46], at: [100, 0] }),
    passMark('pass', { at: [62, -16], scale: 0.64 }),
  ]);

const pot = (name: string, at: readonly [number, number], scale: number): NodeSpec =>
  group(name, { at, scale }, [
    box('shade', { fill: color.dim, fillAlpha: 0.22, radius: 12 }, { size: [118, 24], at: [0, -54] }),
    icon('glow', GLOW, { size: [230, 230], tint: 0xffe08a, opacity: 120 }),
    icon('bud', `${SEARCH}bud`, { size: [104, 104], at: [0, 62], active: false }),
    icon('empty', `${SEARCH}potEmpty`, { size: [128, 128] }),
    icon('full', `${SEARCH}pot`, { size: [128, 128], active: false }),
    // The farthest pot's card is as large as its neighbours', or nobody could read it on a phone.
    playerCard('card', { at: [0, -76], scale: Math.max(1, 0.9 / scale), active: false }),
  ]);

/** Three seats by the gate, then two in the foreground. */
const seats = [
  pot('_seat0', [-300, 18], 0.9),
  pot('_seat1', [300, 18], 0.9),
  pot('_seat2', [0, 66], 0.72),
  pot('_seat3', [-470, -120], 1.12),
  pot('_seat4', [470, -120], 1.12),
];

const firefly = (x: number, y: number, way: number, seconds: number): NodeSpec =>
  icon('firefly', GLOW, {
    size: [34, 34],
    at: [x, y],
    tint: 0xfff3a0,
    extra: [
      endless(
        seconds,
        move('', 'x', [0, x, 'sineInOut'], [seconds / 2, x + way, 'sineInOut'], [seconds, x]),
        move('', 'opacity', [0, 90, 'sineInOut'], [seconds / 3, 255, 'sineInOut'], [seconds, 90]),
      ),
    ],
  });

const ground: readonly NodeSpec[] = [
  box('sky', { fill: [0x23306e, 0xc99aab] }, { size: [1280, 720], extra: [fill] }),
  turningRays(820, { at: [0, 90], opacity: 110 }, 60),
  box('hills', { fill: [0x4b6f9c, 0x4b7a8e], radius: 90 }, { size: [2400, 300], at: [0, -100] }),
  icon('arena', `${SEARCH}arena`, { size: [400, 140], at: [0, 106] }),
  box('lawn', { fill: [0x5f9f7c, 0x2f6552], radius: 60 }, { size: [2400, 700], at: [0, -310] }),
  // The path of light from the gate to the player.
  ...[150, 210, 280, 360].map((width, i) =>
    box(
      'path',
      { fill: 0xffe9a8, fillAlpha: 0.13, radius: 60 },
      { size: [width, 440 - i * 60], at: [0, -180 - i * 40] },
    ),
  ),
];

export default page('', { panel: use(PVPMatch), ground }, [
  ...seats,
  firefly(-230, 96, 60, 5),
  firefly(190, 60, -70, 6),
  firefly(-560, 0, 50, 4),
  firefly(560, 40, -40, 7),
  firefly(-150, -210, 80, 6),
  firefly(250, -240, -60, 5),
  group('self', { at: [0, -150] }, [
    icon('glow', GLOW, { size: [300, 300], tint: 0xffe08a, opacity: 150 }),
    icon('bud', `${SEARCH}bud`, {
      size: [116, 116],
      at: [0, 70],
      extra: [endless(2, move('', 'scaleY', [0, 1, 'sineInOut'], [1, 1.04, 'sineInOut'], [2, 1]))],
    }),
    icon('pot', `${SEARCH}potGold`, { size: [148, 148] }),
  ]),
  playerCard('_own', { at: [0, -286], scale: 1.15, extra: [atEdge({ bottom: 36 })] }),
  text('_title', '正在匹配中..', { font: 44, outlined: true, at: [0, 300], extra: [atEdge({ top: 34 })] }),
  box('_time', boxes.pill, { size: [250, 44], at: [0, 244], extra: [atEdge({ top: 94 })] }, [
    text('label', '', { font: 22, color: color.white, box: [226, 32] }),
  ]),
  text('_tips', '', {
    font: 20,
    outlined: true,
    align: 'left',
    box: [400, 28],
    at: [-610, -330],
    extra: [atEdge({ left: 30, bottom: 44 })],
  }),
  redButton('_btCancel$', '取消', {
    size: [176, 68],
    at: [526, -292],
    active: false,
    extra: [atEdge({ right: 40, bottom: 32 })],
  }),
]);
