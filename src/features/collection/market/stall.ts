import { type NodeSpec, Sprite, use } from '#engine';
import { box, group, pictureAt } from '#src/ui/kit/basic';
import { glow } from '#src/ui/kit/lights';
import { garden, still } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';

const [WIDTH, HEIGHT] = [872, 490];
/** The x of the stall, which stands beside the tabs. */
export const STALL_X = 30;
const WOOD = { fill: [0xe2a653, 0xb67730] as const, radius: 6, edge: { color: 0x6d3f18, width: 3 } };

const lantern = (x: number): NodeSpec =>
  group('lantern', { at: [x, 152] }, [
    glow('light', 0xffe08a, { size: [170, 170] }),
    box('string', { fill: 0x6d3f18 }, { size: [4, 40], at: [0, 36] }),
    box('lamp', { fill: 0xffd24a, radius: 9, edge: { color: 0x8a4f0f, width: 3 } }, { size: [26, 34] }),
    box('flame', { fill: 0xfffbe0, radius: 5 }, { size: [10, 20] }),
  ]);

const awning: NodeSpec = {
  name: 'awning',
  size: [900, 88],
  at: [0, 264],
  components: [
    use(Sprite, { keepSize: true, mode: 'tiled', picture: pictureAt('resComm/textures/shop/awning', 150, 90) }),
  ],
};

/** The lit stall with its two shelves, in the morning. */
export const marketStall = still([
  ...garden(),
  spirit('pear', { at: [-548, -330], scale: 1.1 }),
  spirit('broccoli', { at: [552, -330], scale: 1.2 }),
  group('stall', { at: [STALL_X, 0] }, [
    box('frame', { fill: [0x8a5524, 0x6d3f18], radius: 14 }, { size: [WIDTH, HEIGHT], at: [0, -4] }),
    box('wall', { fill: [0x5b3413, 0x7b4a1e], radius: 8 }, { size: [WIDTH - 40, HEIGHT - 30], at: [0, -4] }),
    glow('warmth', 0xffd98a, { size: [940, 460], at: [0, 60], opacity: 140 }),
    box('shelf', WOOD, { size: [WIDTH + 16, 20], at: [0, -12] }),
    box('counter', WOOD, { size: [WIDTH + 16, 20], at: [0, -238] }),
    lantern(-WIDTH / 2 + 2),
    lantern(WIDTH / 2 - 2),
    awning,
    box('beam', { fill: 0xb67730, radius: 8, edge: { color: 0x6d3f18, width: 3 } }, { size: [910, 16], at: [0, 308] }),
  ]),
]);
