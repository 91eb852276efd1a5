import { EAwardType } from '#src/enums/EAwardType';
import { PlantCategories } from '#src/enums/team';
import { PlantRareType, RandDomBoxId } from '#src/tables/rows/rarities';
import type { DrawCardRow } from '#src/tables/server/index';

const { BOX1, BOX2, BOX3, BOX4, GOLDSEE, JEWEL } = EAwardType;

/** Boxes that the player opens. */
export const boxKinds: readonly number[] = [BOX1, BOX2, BOX3, BOX4];

/** The chance of each rarity, in percent. */
export type Odds = readonly [ordinary: number, rare: number, superRare: number];

/** The draw by which a plant of the rarity, or a rarer one, comes at the latest. */
export interface Certain {
  rare: number;
  superRare: number;
}

export interface DrawPool extends DrawCardRow {
  odds: Odds;
  certain?: Certain;
  /** The school of all plants in the pool; any school when absent. */
  school?: PlantCategories;
}

/** The chance of the featured plant, as a multiple of that of others of its rarity. */
export const featuredWeight = 10;

/** What ten draws cost, as a part of ten single ones: for diamonds, and for seeds. */
export const tenFactors: readonly number[] = [0.9, 1];

const ordinary: Odds = [100, 0, 0];
const rare: Odds = [0, 100, 0];
const superRare: Odds = [0, 0, 100];

/** A box is opened by a draw from the pool with its own number. */
const box = (id: number, odds: Odds, school?: PlantCategories): DrawPool => ({
  id,
  name: '开启惊喜',
  cost: [id, 1],
  odds,
  ...(school !== undefined && { school }),
});

/** The server draws by this table, and what players read about their chances is written from it. */
export const drawPools: readonly DrawPool[] = [
  { id: 1, name: '钻石召唤', cost: [JEWEL, 100], odds: [74, 21, 5], certain: { rare: 10, superRare: 60 } },
  { id: 2, name: '种子召唤', cost: [GOLDSEE, 10], odds: [55, 40, 5] },
  box(BOX1, [85, 14, 1]),
  box(BOX2, [50, 45, 5]),
  box(BOX3, superRare),
  box(BOX4, [50, 45, 5]),
  box(RandDomBoxId.Rare, rare),
  box(RandDomBoxId.SuperRare, superRare),
  box(RandDomBoxId.Ordinary, ordinary),
  box(RandDomBoxId.OrdinaryFruit, ordinary, PlantCategories.Guo),
  box(RandDomBoxId.Ordinary2, ordinary),
  box(RandDomBoxId.Rare2, rare),
  box(RandDomBoxId.SuperRare2, superRare),
  box(RandDomBoxId.RareFruit, rare, PlantCategories.Guo),
];

export const drawCardConfig: readonly DrawCardRow[] = drawPools.map(({ id, name, cost }) => ({ id, name, cost }));

/** How often each rarity comes in the long run, with the certain draws counted in. */
function longRun({ odds, certain }: DrawPool): Odds {
  if (!certain) return odds;
  const [, rareChance, superChance] = odds.map((percent) => percent / 100) as [number, number, number];
  const sums = { all: 0, rare: 0 };
  // A super-rare plant resets both counts. `waiting`: the chance of each number of draws without a rare one until then.
  let waiting = [1];
  for (let draw = 1; draw <= certain.superRare; draw++) {
    const left: number[] = [0];
    waiting.forEach((chance, without) => {
      const isSuper = draw === certain.superRare ? 1 : superChance;
      const isRare = without + 1 === certain.rare ? 1 - isSuper : Math.min(rareChance, 1 - isSuper);
      sums.all += chance;
      sums.rare += chance * isRare;
      left[0]! += chance * isRare;
      left[without + 1] = chance * (1 - isSuper - isRare);
    });
    waiting = left;
  }
  const [often, seldom] = [(100 * sums.rare) / sums.all, 100 / sums.all];
  return [100 - often - seldom, often, seldom];
}

const words: Readonly<Record<number, string>> = {
  [PlantRareType.ordinary]: '普通',
  [PlantRareType.rare]: '稀有',
  [PlantRareType.superRare]: '超稀有',
};

/** Writes chances as "普通74%、稀有21%、超稀有5%". */
const tell = (odds: Odds): string =>
  odds.flatMap((percent, i) => (percent > 0 ? [`${words[i + 1]}${Number(percent.toFixed(1))}%`] : [])).join('、');

const tellPool = (pool: DrawPool): string => {
  const { name, odds, certain } = pool;
  const each = `#${name}#：${tell(odds)}。`;
  if (!certain) return each;
  const latest = `${certain.rare}次内必得稀有，${certain.superRare}次内必得超稀有；`;
  return `${each}\n${latest}平均为${tell(longRun(pool))}。`;
};

const trees = drawPools.filter(({ cost: [item] }) => item === JEWEL || item === GOLDSEE);

export const drawRules = [
  '用#钻石#或#种子#召唤，重复的精灵是升星用的#碎片#。',
  ...trees.map(tellPool),
  '同一稀有度的精灵，机会均等；碎片已经够升到满级的，不再出现。',
  `每种召唤每天可选一只已有的超稀有精灵#概率提升#，机会是其他超稀有精灵的${featuredWeight}倍。`,
  '每次召唤得1点#召唤值#，满30和60点各可自选一只#已有#精灵。',
].join('\n');

/** Describes what is in a box. */
export function boxText(id: number): string {
  const { odds, school } = drawPools.find((pool) => pool.id === id)!;
  const kind = school === PlantCategories.Guo ? '果系精灵' : '精灵';
  const only = odds.indexOf(100);
  return only < 0 ? `打开后获得一只精灵：${tell(odds)}。` : `打开后随机获得一只${words[only + 1]}${kind}。`;
}
