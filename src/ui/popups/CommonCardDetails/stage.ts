import { Clip, type ClipKey, type ClipTrack, type Color, type Node, type NodeSpec } from '#engine';
import { atEdge, box, fill, group } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { glow, paleColor, petals, sparkles, tintedHill, treePicture } from '#src/ui/kit/lights';
import { turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';

/** The night garden in which a seed bursts and a plant leaps out. */

/** The nodes that take the colour of the rarity, and how much white is mixed into it, 0 to 1. */
const whites: Readonly<Record<string, number>> = {
  halo: 0,
  'light/rays': 0.35,
  tell: 0.25,
  ground: 0.5,
  ring: 0.6,
  column: 0.65,
  heart: 0.85,
  'shell/cup': 0.15,
  'shell/cap/half': 0.15,
};

export function colour(scene: Node, tint: Color): void {
  for (const [path, white] of Object.entries(whites)) scene.need(path).tint = paleColor(tint, white);
}

/**
 * By clip: seconds until the seed bursts, just after its light shows the rarity, and from then until the plant stands.
 */
const entrances = { dyzs3: [0.3, 0.65], dyzs2: [0.65, 0.75], dyzs: [1.1, 1] } as const;
/** Names of the clips that reveal a plant, by its rarity. */
export const clipNames: Readonly<Record<number, keyof typeof entrances>> = { 1: 'dyzs3', 2: 'dyzs2', 3: 'dyzs' };
export const burstOf = (quality: number): number => entrances[clipNames[quality] ?? 'dyzs'][0];

/** Height at which the plant's feet come to rest: it hovers. */
const FEET = -118;
const CAP = 46;

const trembling = (until: number): ClipKey[] => {
  const steps = Math.round(until / 0.05);
  return Array.from({ length: steps }, (_, i) => [0.05 * i, (i % 2 ? -1 : 1) * (2 + (6 * i) / steps)] as ClipKey);
};

function entrance(name: keyof typeof entrances): Clip {
  const [burst, rest] = entrances[name];
  const end = burst + rest;
  const isGold = name === 'dyzs';
  const after = (path: string, property: string, from: number, to: number, seconds: number): ClipTrack =>
    move(path, property, [0, from], [burst, from, 'cubicOut'], [burst + seconds, to]);
  return new Clip(name, end, {
    tracks: [
      move('shell', 'angle', ...trembling(burst), [burst, 0]),
      move('shell', 'scale', [0, 0.7, 'backOut'], [0.16, 1], [burst, 1.14, 'quadOut'], [burst + 0.15, 1]),
      move('tell', 'opacity', [0, 0], [burst * 0.9, 255], [burst + 0.2, 255], [end, 90]),
      move('tell', 'scale', [0, 0.3], [burst, 1, 'quadOut'], [burst + 0.25, isGold ? 2.6 : 1.7]),
      after('shell/cap', 'x', 0, 222, 0.4),
      after('shell/cap', 'y', CAP, 330, 0.4),
      after('shell/cap', 'angle', 0, -38, 0.4),
      after('halo', 'opacity', 0, 235, 0.25),
      after('heart', 'opacity', 0, 255, 0.2),
      after('light', 'scale', 0, 1, 0.45),
      after('ground', 'opacity', 0, 230, 0.2),
      after('ring', 'opacity', 0, 220, 0.3),
      after('ring', 'scale', 0.3, 1, 0.45),
      move('column', 'opacity', [0, 0], [burst, 0], [burst + 0.12, 255], [end, 120]),
      move('stand', 'opacity', [0, 0], [burst, 0], [burst + 0.02, 255]),
      move(
        'stand',
        'y',
        [0, -290],
        [burst, -290, 'cubicOut'],
        [burst + 0.26, FEET + 56, 'quadInOut'],
        [burst + 0.5, FEET],
      ),
      move('stand', 'scaleX', [0, 0.4], [burst, 0.4], [burst + 0.14, 0.74], [burst + 0.28, 1.14], [burst + 0.44, 1]),
      move('stand', 'scaleY', [0, 0.4], [burst, 0.4], [burst + 0.14, 1.38], [burst + 0.28, 0.86], [burst + 0.44, 1]),
      move('flash', 'opacity', [0, 0], [burst - 0.12, 0], [burst, isGold ? 255 : 90], [burst + 0.3, 0]),
      after('titlePlate', 'scale', 0, 1, rest * 0.7),
      after('label', 'opacity', 0, 255, rest),
    ],
  });
}

export const entranceClips = (Object.keys(entrances) as (keyof typeof entrances)[]).map(entrance);

export const land: readonly NodeSpec[] = [
  tintedHill('meadow', 0x33605b, { size: [3400, 240], at: [0, -330] }),
  box('grass', { fill: 0x33605b }, { size: [3400, 400], at: [0, -600] }),
];

export const night = box('sky', { fill: [0x1d1b4a, 0x8a4f7e] }, { size: [1280, 720], extra: [fill] });

/** The pieces behind the plant. */
export const behind: readonly NodeSpec[] = [
  glow('halo', 0xffffff, { size: [1700, 1500], at: [0, 10], opacity: 0 }),
  turningRays(2200, { at: [0, 10], opacity: 230 }),
  ...land,
  glow('ground', 0xffffff, { size: [960, 130], at: [0, -246], opacity: 0 }),
  treePicture('ring', 'ring', { size: [510, 84], at: [0, -246], opacity: 0 }),
  glow('column', 0xffffff, { size: [460, 1200], at: [0, 60], opacity: 0 }),
  glow('heart', 0xffffff, { size: [760, 760], at: [0, 40], opacity: 0 }),
  glow('tell', 0xffffff, { size: [520, 520], at: [0, -190], opacity: 0 }),
];

/** The two halves of the seed; the plant comes out between them. */
export const shell = group('shell', { at: [0, -206] }, [
  treePicture('cup', 'cup', { size: [212, 126], at: [0, -29] }),
  group('cap', { at: [0, CAP] }, [
    treePicture('half', 'cap', { size: [212, 140] }),
    treePicture('sprig', 'sprig', { size: [70, 70], at: [30, 84] }),
  ]),
]);

const hopping = (seconds: number) =>
  endless(seconds, move('', 'y', [0, 0, 'quadOut'], [0.2, 34, 'quadIn'], [0.4, 0], [seconds, 0]));

const watcher = (who: NodeSpec, x: number, y: number, seconds: number): NodeSpec =>
  group('watcher', { at: [x, y] }, [group('hop', { extra: [hopping(seconds)] }, [who])]);

/** The pieces in front of the plant. */
export const before: readonly NodeSpec[] = [
  petals(
    'petals',
    {
      area: [900, 60],
      rate: 9,
      burst: 14,
      duration: 5,
      life: [2.4, 4],
      speed: [40, 130],
      direction: [200, 340],
      gravity: { x: 0, y: -14 },
      scale: [1, 0.8],
      opacity: [255, 0],
      angle: [0, 360],
      spin: [-70, 70],
      colors: [0xffe27a, 0xf6a51c, 0xfff0b0],
    },
    { at: [0, 260], starts: false },
  ),
  sparkles(
    'sparks',
    {
      area: [420, 300],
      burst: 12,
      rate: 7,
      duration: 4,
      life: [0.7, 1.5],
      speed: [30, 170],
      scale: [0.9, 0.2],
      opacity: [255, 0],
    },
    { at: [0, 40], starts: false },
  ),
  group('watchers', { size: [240, 10], at: [-340, -326], extra: [atEdge({ left: 180 })] }, [
    watcher(spirit('pear', { scale: 0.74 }), -50, 0, 1.1),
    watcher(spirit('strawberry', { scale: 0.84 }), 60, 26, 1.4),
  ]),
];

export const flash = box('flash', { fill: 0xfff8dc }, { size: [1280, 720], opacity: 0, extra: [fill] });
