import type { NodeSpec } from '#engine';
import { atEdge, box, fill, group, icon } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { fireflies, glow, petals, sparkles, tintedHill, treePicture } from '#src/ui/kit/lights';
import { turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';

/** The garden in the evening, with the low sun behind the tree. Laid out around the middle of the screen. */
export const evening: readonly NodeSpec[] = [
  box('above', { fill: [0x2f2f78, 0x7a5fa3] }, { size: [1280, 361], extra: [fillTop()] }),
  box('below', { fill: [0x7a5fa3, 0xffc79a] }, { size: [1280, 360], extra: [fillBottom()] }),
  sparkles(
    'stars',
    { area: [1500, 260], burst: 14, rate: 3, life: [3, 6], speed: [0, 0], scale: [0.16, 0.1], opacity: [200, 0] },
    { at: [0, 240] },
  ),
  glow('sun', 0xffd48a, { size: [1000, 900], at: [0, -40] }),
  turningRays(1700, { at: [0, -20], opacity: 70 }, 60),
  tintedHill('far', 0x7a6aa6, { size: [1300, 250], at: [-520, -160] }),
  tintedHill('far', 0x7a6aa6, { size: [1400, 230], at: [470, -165] }),
  tintedHill('near', 0x5d7a9c, { size: [1300, 210], at: [-380, -220] }),
  tintedHill('near', 0x5d7a9c, { size: [1400, 200], at: [560, -215] }),
  tintedHill('meadow', 0x6f9f93, { size: [3000, 220], at: [0, -260] }),
  box('grass', { fill: [0x6f9f93, 0x2c5450] }, { size: [3000, 400], at: [0, -512] }),
  glow('lit', 0xffe9a0, { size: [900, 130], at: [0, -206], opacity: 190 }),
];

function fillTop() {
  return atEdge({ left: 0, right: 0, top: 0, bottom: '50%' });
}
function fillBottom() {
  return atEdge({ left: 0, right: 0, top: '50%', bottom: 0 });
}

/** Where the seeds hang, from the base of the crown: the end of each stem. */
const places: readonly (readonly [x: number, y: number])[] = [
  [-216, 106],
  [-168, 60],
  [-112, 96],
  [-142, 172],
  [-74, 196],
  [74, 196],
  [142, 172],
  [112, 96],
  [168, 60],
  [216, 106],
];

/** A seed that swings on its stem. `light` shows what is in it. */
const seed = (name: string, at: readonly [number, number], side: number, stem: number, i: number): NodeSpec => {
  const seconds = 2.6 + (i % 4) * 0.35;
  const swing = move('', 'angle', [0, -4, 'sineInOut'], [seconds / 2, 4, 'sineInOut'], [seconds, -4]);
  return group(name, { at, extra: [endless(seconds, swing)] }, [
    treePicture('stem', 'stem', { size: [14, stem], at: [0, -stem / 2] }),
    group('fruit', { at: [0, -stem - side * 0.3] }, [
      glow('halo', 0xfff0a8, {
        size: [side * 2.4, side * 2.4],
        extra: [endless(3, move('', 'opacity', [0, 150, 'sineInOut'], [1.5, 230, 'sineInOut'], [3, 150]))],
      }),
      glow('light', 0xffffff, { size: [side * 3.2, side * 3.2], opacity: 0 }),
      treePicture('kernel', 'seed', { size: [side, side] }),
    ]),
  ]);
};

const crown = group(
  'crown',
  {
    size: [540, 345],
    anchor: [0.5, 0],
    at: [0, -54],
  },
  [
    group(
      'leaves',
      {
        extra: [endless(4.8, move('', 'scaleY', [0, 1, 'sineInOut'], [2.4, 1.015, 'sineInOut'], [4.8, 1]))],
      },
      [treePicture('crown', 'crown', { size: [540, 345], at: [0, 172] })],
    ),
    glow('heart', 0xffe27a, { size: [300, 300], at: [0, 92], opacity: 200 }),
    group(
      'ndSeed',
      {},
      places.map((at, i) => seed(`seed${i}`, at, 42, 44, i)),
    ),
    seed('centerSeed', [0, 196], 96, 76, 1),
  ],
);

/** Petals that fall while the crown is shaken. */
const falling = petals(
  'falling',
  {
    area: [460, 120],
    rate: 30,
    duration: 1.2,
    life: [1, 1.8],
    speed: [10, 60],
    direction: [240, 300],
    gravity: { x: 0, y: -160 },
    scale: [0.5, 0.4],
    opacity: [255, 0],
    spin: [-200, 200],
    colors: [0x8fd08a, 0x5fae78, 0xb4e59a],
  },
  { at: [0, 60], starts: false },
);

const can = icon('can', 'resPreLoad/icon_tj_new/tj2_6', {
  size: [58, 58],
  at: [-128, -156],
  extra: [endless(2.4, move('', 'angle', [0, 0, 'sineInOut'], [0.8, -18], [1.8, -18, 'sineInOut'], [2.4, 0]))],
  scale: [-1, 1],
});

const leap = endless(1.5, move('', 'y', [0, -214, 'quadOut'], [0.3, -160, 'quadIn'], [0.6, -214], [1.5, -214]));

/** The summoning tree, and the spirits that wait below it. `SummonTree` finds its nodes by their names. */
export const tree: readonly NodeSpec[] = [
  box('veil', { fill: 0x14103a }, { size: [1280, 720], opacity: 0, extra: [fill] }),
  glow('dawn', 0xffffff, { size: [1500, 1500], at: [0, 40], opacity: 0 }),
  treePicture('trunk', 'trunk', { size: [210, 250], at: [0, -110] }),
  treePicture('asleep', 'asleep', { size: [112, 56], at: [0, -122] }),
  treePicture('awake', 'awake', { size: [112, 56], at: [0, -122], active: false }),
  crown,
  falling,
  spirit('broccoli', { at: [-196, -216], scale: 0.8 }),
  can,
  spirit('pear', { at: [-306, -200], scale: 0.66 }),
  spirit('strawberry', { at: [170, -214], scale: 0.76, extra: [leap] }),
  spirit('juzi', { at: [268, -214], scale: 0.76 }),
  spirit('sunFlower', { at: [352, -196], scale: 0.64 }),
  fireflies([1300, 180], { at: [0, -110] }),
];
