import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type BoxStyle, Button, Mask, type NodeSpec, type ParticleStyle, Particles, use } from '#engine';
import { box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { greenButton, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { glow } from '#src/ui/kit/lights';
import { rows } from '#src/ui/kit/lists';
import { boxes, buttonShade, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { DispatchPlantSke } from './DispatchPlantSke';
import { SCENE } from './landscapes';
import { MissionCard } from './MissionCard';

const CARD = [352, 456] as const;

const particles = (name: string, style: ParticleStyle, place: Place = {}): NodeSpec =>
  group(name, { ...place, active: false, extra: [use(Particles, { picture: null, style, playOnLoad: true })] });

const puff = (x: number, delay: number): NodeSpec =>
  glow('puff', 0xffffff, {
    size: [110, 110],
    at: [x, -10],
    opacity: 0,
    extra: [
      endless(
        4,
        move('', 'y', [0, -10], [delay, -10], [4, 90]),
        move('', 'opacity', [0, 0], [delay, 0], [delay + 0.8, 120], [4, 0]),
      ),
    ],
  });

/** Steam, lightning and snow belong to their landscapes. */
const weather = group('weather', {}, [
  group('wq', { active: false }, [puff(-90, 0), puff(10, 1.2), puff(80, 0.5), puff(-30, 1.8)]),
  group('hx', { active: false }, [
    box(
      'flash',
      { fill: color.white },
      {
        size: SCENE,
        opacity: 0,
        extra: [
          endless(5, move('', 'opacity', [0, 0], [3.5, 0], [3.55, 190], [3.65, 20], [3.72, 150], [4, 0], [5, 0])),
        ],
      },
    ),
  ]),
  particles(
    'xue',
    {
      area: [SCENE[0], 20],
      rate: 9,
      burst: 20,
      life: [4, 6],
      speed: [0, 8],
      gravity: { x: 0, y: -14 },
      scale: [0.7, 0.5],
      opacity: [230, 160],
      colors: [color.white],
    },
    { at: [0, 120] },
  ),
]);

const scene = group('_scene', { size: SCENE, extra: [use(DispatchPlantSke)] }, [
  icon('ground', '', { size: SCENE }),
  group('crew', { size: SCENE }),
  weather,
]);

const frames = [
  { ...boxes.window, radius: 24, inner: undefined },
  { fill: [0xc9d3e6, 0xa9b6d0] as const, radius: 24, edge: { color: 0x7486ad, width: 6 } },
];

/** The plate with the mission's name. */
const PLATE = { size: [236, 48], at: [0, -48] } as const;
const closedPlate: BoxStyle = {
  fill: [0xffffff, 0xe4edf8],
  radius: 20,
  edge: { color: 0xc3d3ea, width: 5 },
  lip: { color: 0x7486ad, height: 6 },
};

const peg = (x: number): NodeSpec =>
  box(
    'peg',
    { fill: [0xf3c98a, 0xb9793a], radius: 5, edge: { color: 0x7c4c22, width: 2 } },
    { size: [14, 34], at: [x, 228] },
  );

/** The bubble with what the mission has earned, above the present to which it points. */
const bubble = group('_bubble', { at: [0, -78], active: false }, [
  box('tipEdge', { fill: color.wood, radius: 4 }, { size: [30, 30], at: [102, -44], angle: 45 }),
  box('paper', { fill: 0xfffdf2, radius: 20, edge: { color: color.wood, width: 5 } }, { size: [320, 100] }),
  box('tip', { fill: 0xfffdf2, radius: 3 }, { size: [26, 26], at: [102, -39], angle: 45 }),
  rows('_rewards', { row: rewardItemNew, gap: 6, size: [740, 120], scale: 0.42 }),
]);

const started = group('started', {}, [
  progress('_bar', { size: [308, 34], text: '', at: [0, -100] }),
  yellowButton('_btRaise$', '提升奖励', { size: [188, 58], font: 25, at: [-60, -170] }),
  group('_btGift$', { size: [100, 90], at: [102, -168], extra: [use(Button)] }, [
    glow('_glow', 0xffd23f, { size: [150, 120], active: false }),
    icon('gift', 'resComm/textures/scene/present', { size: [74, 74] }),
  ]),
]);

/** The card of a mission, as it hangs on the line. */
export const missionCard: NodeSpec = group('card', { size: CARD, extra: [use(MissionCard)] }, [
  group('face', { size: CARD }, [
    plate('_frame', frames, { size: CARD, at: [0, -6] }),
    peg(-106),
    peg(106),
    group('window', { size: SCENE, at: [0, 79], extra: [use(Mask, { shape: 'rounded', radius: 17 })] }, [
      icon('closed', 'onMainCach2/textures/missions/closed', { size: SCENE }),
      scene,
    ]),
    box(
      'emblem',
      { fill: 0xfffdf2, radius: 27, edge: { color: color.wood, width: 4 } },
      { size: [54, 54], at: [-136, 182] },
      [icon('_school', '', { size: [38, 38] })],
    ),
    symbolButton('_btInfo$', 'resComm/textures/symbol/info', 'blue', { size: [44, 42], at: [136, 184] }),
    group('open', {}, [
      box('plate', { ...boxes.title, radius: 20 }, PLATE, [
        text('_name', '', { font: 24, edge: buttonShade.orange, box: [150, 40], at: [-28, 1] }),
        box('count', { fill: 0xa8560c, fillAlpha: 0.55, radius: 14 }, { size: [58, 30], at: [78, 0] }, [
          text('_layer', '', { font: 19, color: color.white, box: [52, 28] }),
        ]),
      ]),
      started,
      group('notOpen', {}, [greenButton('btnOpen', '开启', { size: [220, 70], at: [0, -144] })]),
    ]),
    group('notUnlock', {}, [
      box('plate', closedPlate, PLATE, [
        text('_closedName', '', { font: 24, color: 0x519adc, box: [210, 40], at: [0, 1] }),
      ]),
      icon('lock', 'resComm/textures/symbol/lock', { size: [52, 52], at: [0, -108] }),
      text('_lock', '', { font: 26, outlined: true, at: [0, -166] }),
    ]),
    bubble,
  ]),
]);
