import type { RandomSource, Vec2 } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';

export const TOWER_COUNT = 5;

/** Level of the enemy by tower and floor, from the first number up to, but not including, the second. */
const ENEMY_LEVEL_RANGES: readonly (readonly (readonly [from: number, below: number])[])[] = [
  [[10, 20]],
  [
    [20, 30],
    [40, 50],
  ],
  [
    [70, 90],
    [100, 120],
    [150, 220],
  ],
  [
    [350, 400],
    [600, 700],
    [1100, 1300],
    [2000, 2400],
  ],
  [
    [4000, 4400],
    [7000, 8000],
    [12_000, 15_000],
    [25_000, 27_000],
    [45_000, 54_000],
  ],
];

const P = ActionPlant;

/** Plants of the enemies, by the highest level at which they appear. */
const ENEMY_PLANT_POOLS: readonly (readonly [limit: number, plants: readonly ActionPlant[]])[] = [
  [50, [P.hg, P.blueberry, P.xrq, P.tomato]],
  [220, [P.baoCai, P.guazi, P.potato, P.ganzhe, P.banana]],
  [2400, [P.spark, P.liulian, P.danangua, P.jzg, P.waterMelon, P.yingtao]],
  [27_000, [P.pineapple, P.shirenhua, P.pepper, P.qiezi, P.mushroom, P.peanut]],
  [70_000, [P.blockMG, P.gtg, P.bwh, P.bah]],
];

/** The plants that the player turns into, by the number of fights won. */
export const PLAYER_PLANT_CHAIN: readonly ActionPlant[] = [
  ...[P.apple, P.jianguo, P.jtg, P.Wluobo, P.nut, P.Rluobo, P.yangcong, P.taozi, P.mht],
  ...[P.whiteMG, P.liZhi, P.bale, P.jqh, P.bamboo, P.dlj, P.yezi, P.pear],
];

export const PRINCESS_PLANTS: readonly ActionPlant[] = [P.baihe, P.youzi, P.hxc, P.syc];

export interface Enemy {
  level: number;
  id: ActionPlant;
}

/** One floor of a tower; `x` and `y` are its middle. */
export interface Cell extends Vec2 {
  tower: number;
  floor: number;
  width: number;
  height: number;
  enemy: Enemy | null;
}

const WIDTH = 276;
const HEIGHT = 169;
/** Width of the last floor, which has room for the princess. */
const TOP_WIDTH = 467;

export const pickOf = <T>(list: readonly T[], random: RandomSource): T => list[Math.floor(random() * list.length)]!;

function choosePlant(level: number, taken: ReadonlySet<ActionPlant>, random: RandomSource): ActionPlant {
  const [, pool] = ENEMY_PLANT_POOLS.find(([limit]) => limit >= level)!;
  const free = pool.filter((id) => !taken.has(id));
  return pickOf(free.length > 0 ? free : pool, random);
}

/** All floors, tower by tower, each from the bottom up. */
export function buildBoard(random: RandomSource): Cell[] {
  const taken = new Set<ActionPlant>();
  return ENEMY_LEVEL_RANGES.flatMap((floors, tower) =>
    floors.map(([from, below], floor): Cell => {
      const level = from + Math.floor(random() * (below - from));
      const id = choosePlant(level, taken, random);
      taken.add(id);
      const isTop = floor === TOWER_COUNT - 1;
      const width = isTop ? TOP_WIDTH : WIDTH;
      const x = 316 + WIDTH * tower - (width - WIDTH) / 2;
      return { tower, floor, x, y: 235 + HEIGHT * floor, width, height: HEIGHT, enemy: { level, id } };
    }),
  );
}
