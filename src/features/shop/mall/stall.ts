import { type NodeSpec, Sprite, use } from '#engine';
import { atEdge, box, fill, group, pictureAt } from '#src/ui/kit/basic';
import { garden, still } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';

/** The strip of earth along the lower edge. */
export const SOIL = 108;
const LEFT = 100;
const [STRIPES, AWNING] = [150, 90];
const COUNTER = 46;
/** Distance of the roof from the screen's upper edge. */
const ROOF = 72;

const across = { left: LEFT - 20, right: -30 };

const tiled = (name: string, picture: string, size: readonly [number, number], sides: object): NodeSpec => ({
  name,
  // A little less than a whole tile, or the next one shows at some sizes.
  size: [1220, size[1] - 2],
  components: [
    use(Sprite, { keepSize: true, mode: 'tiled', picture: pictureAt(`resComm/textures/shop/${picture}`, ...size) }),
    atEdge(sides),
  ],
});

/** A market stall in the garden, on which the shops lay out their goods. */
export const stall: readonly NodeSpec[] = [
  ...still(garden({ soil: SOIL })),
  group('stall', { size: [1280, 720], extra: [fill] }, [
    box(
      'wall',
      { fill: [0xb57a3a, 0xefcf98] },
      { size: [1200, 500], extra: [atEdge({ left: LEFT, right: -30, top: ROOF + 40, bottom: SOIL + COUNTER - 10 })] },
    ),
    tiled('boards', 'boards', [96, 96], { left: LEFT, right: -30, top: ROOF + 40, bottom: SOIL + COUNTER - 10 }),
    box(
      'post',
      { fill: [0xb57a3a, 0x8a5a20], radius: 8 },
      { size: [22, 500], extra: [atEdge({ left: LEFT - 8, top: ROOF, bottom: SOIL })] },
    ),
    box(
      'counter',
      { fill: [0xc98f3d, 0x9a6426], radius: 8 },
      { size: [1200, COUNTER], extra: [atEdge({ left: LEFT - 14, right: -30, bottom: SOIL })] },
    ),
    box(
      'edge',
      { fill: 0xe6b566, radius: 4 },
      { size: [1200, 9], extra: [atEdge({ left: LEFT - 14, right: -30, bottom: SOIL + COUNTER - 9 })] },
    ),
  ]),
];

/** Hangs over what the stall shows. */
export const awning: NodeSpec = group('awning', { size: [1280, 720], extra: [fill] }, [
  group('guests', { size: [220, 80], extra: [atEdge({ left: 430, top: -8 })] }, [
    ...still([
      spirit('juzi', { at: [-70, -42], scale: 0.5 }),
      spirit('strawberry', { at: [40, -42], scale: 0.42 }),
      spirit('broccoli', { at: [100, -42], scale: 0.4 }),
    ]),
  ]),
  tiled('cloth', 'awning', [STRIPES, AWNING], { ...across, top: ROOF }),
  box('beam', { fill: 0xc98f3d, radius: 6 }, { size: [1220, 14], extra: [atEdge({ ...across, top: ROOF })] }),
]);
