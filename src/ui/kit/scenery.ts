import { type BoxStyle, type ComponentSpec, type NodeSpec, Sprite, use } from '#engine';
import { atEdge, box, fill, group, icon, type Place, pictureAt, placed } from './basic';
import { endless, endlessSlow, move } from './clips';

const atBottom = atEdge({ left: 0, right: 0, bottom: 0 });

const HILL = 'resComm/textures/scene/hill';
/** Height of the grass: lower than the valleys between the near hills, so that it doesn't cut off the far ones. */
const GRASS = 274;

const hill = (name: string, tint: number, width: number, height: number, x: number): NodeSpec => ({
  name,
  size: [width, height],
  anchor: [0.5, 0],
  at: [x, 0],
  tint,
  components: [
    use(Sprite, {
      keepSize: true,
      picture: pictureAt(HILL, 900, 180),
      // What lies behind the grass isn't drawn.
      mode: 'filled',
      fillFrom: 'top',
      fill: 1 - (GRASS - 2) / height,
    }),
  ],
});

const drawn = (name: string, width: number, height: number, place: Place): NodeSpec => ({
  name,
  size: [width, height],
  ...placed(place),
  components: [
    use(Sprite, { keepSize: true, picture: pictureAt(`resComm/textures/scene/${name}`, width, height) }),
    ...(place.extra ?? []),
  ],
});

const drift = (x: number, way: number): ComponentSpec =>
  endlessSlow(60, move('', 'x', [0, x, 'sineInOut'], [30, x + way, 'sineInOut'], [60, x]));

/**
 * Returns the scenery without motion, for the background of pages: a single drifting cloud has the whole screen drawn
 * twenty times a second, while a page on which nothing moves costs nothing.
 */
export const still = (scenery: readonly NodeSpec[]): NodeSpec[] => scenery.map((node) => ({ ...node, still: true }));

/** Light that turns slowly behind what is celebrated. */
export const turningRays = (side: number, { opacity, ...place }: Place = {}, seconds = 24): NodeSpec =>
  group('light', { ...place, extra: [endless(seconds, move('rays', 'angle', [0, 0], [seconds, -360]))] }, [
    icon('rays', 'resComm/textures/scene/rays', { size: [side, side], opacity }),
  ]);

/** A strip along the lower edge. */
const strip = (name: string, fill: BoxStyle['fill'], height: number): NodeSpec =>
  box(name, { fill }, { size: [1280, height], extra: [atBottom] });

/** The colours of a time of day. */
export interface Light {
  sky: readonly [top: number, bottom: number];
  far: number;
  near: number;
  grass: readonly [top: number, bottom: number];
  moon?: boolean;
}

export const day: Light = {
  sky: [0x8fd8f8, 0xc9f0ff],
  far: 0x8fd36a,
  near: 0xa9e07a,
  grass: [0xa9e07a, 0x86cb58],
};

/** The light after sunset, as in the secret garden of the endless mode. */
export const dusk: Light = {
  sky: [0x4b4a9c, 0xf2a7a0],
  far: 0x5b7fa0,
  near: 0x6f9f93,
  grass: [0x6f9f93, 0x4f8474],
  moon: true,
};

export const sunset: Light = {
  sky: [0xff9a6b, 0xffe0a3],
  far: 0xd9a24f,
  near: 0xc7b85a,
  grass: [0xc7b85a, 0x9c9a45],
};

export const moonlight: Light = {
  sky: [0x1f2a5c, 0x5b76b8],
  far: 0x2f5a6b,
  near: 0x3f7a78,
  grass: [0x3f7a78, 0x2c5f62],
  moon: true,
};

/** Pebbles in the strip of earth: distance from the middle, depth as a share of the strip's height, width. */
const pebbles: readonly (readonly [x: number, depth: number, width: number])[] = [
  [-700, 0.4, 26],
  [-590, 0.62, 34],
  [-548, 0.5, 16],
  [-402, 0.3, 22],
  [-226, 0.86, 28],
  [-62, 0.26, 16],
  [68, 0.9, 22],
  [250, 0.34, 28],
  [284, 0.5, 14],
  [420, 0.8, 24],
  [566, 0.4, 36],
  [612, 0.66, 18],
  [740, 0.5, 30],
];

export interface GardenOptions {
  soil?: number;
  light?: Light;
}

/** Sky, hills and grass; `soil` adds the strip of earth at the lower edge, on which buttons stand. */
export function garden({ soil = 0, light = day }: GardenOptions = {}): NodeSpec[] {
  return [
    box('sky', { fill: light.sky }, { size: [1280, 720], extra: [fill] }),
    drawn(light.moon ? 'moon' : 'sun', 118, 118, { at: [-495, 256] }),
    drawn('cloud', 118, 118, { at: [-225, 246], extra: [drift(-225, 90)] }),
    drawn('cloud', 142, 142, { at: [375, 262], extra: [drift(375, -120)] }),
    group('land', { size: [1280, 330], anchor: [0.5, 0], at: [0, -360], extra: [atBottom] }, [
      hill('farLeft', light.far, 1000, 456, -470),
      hill('farRight', light.far, 900, 500, 180),
      hill('nearLeft', light.near, 1500, 414, -330),
      hill('nearRight', light.near, 1300, 436, 450),
      strip('grass', light.grass, GRASS),
      ...(soil
        ? [
            strip('soil', 0x8a5a20, soil),
            box(
              'soilEdge',
              { fill: 0xc98f3d },
              { size: [1280, 8], extra: [atEdge({ left: 0, right: 0, bottom: soil })] },
            ),
            ...pebbles.map(([x, depth, width]) =>
              box(
                'pebble',
                { fill: 0x7a4c18, radius: width / 4 },
                { size: [width, width / 2], at: [x, 0], extra: [atEdge({ bottom: soil * (1 - depth) })] },
              ),
            ),
          ]
        : []),
    ]),
  ];
}

const TUFTS = [-574, -440, -300, -108, 130, 300, 420, 590];

/** The meadow on which two lineups meet; `at` is the ground on which they stand. */
export const arena = (place: Place = {}): NodeSpec =>
  group('arena', place, [
    { ...drawn('meadow', 1230, 142, { at: [0, -4] }), tint: 0x7fc24f },
    ...TUFTS.map((x, i) => drawn('tuft', 20, 12, { at: [x, -86 + (i % 3) * 16] })),
  ]);
