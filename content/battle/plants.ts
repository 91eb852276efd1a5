import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import { PlantRareType } from '#src/tables/rows/rarities';
import { perLevel } from './levels';

const { Other, Guo, Flower, Ke, Cai, Ghost, Almighty } = PlantCategories;

const { ordinary, rare, superRare } = PlantRareType;

type Strength = readonly [attack: number, health: number];
type Tier = 1 | 2 | 3 | 4 | 5 | 6;

interface Facts {
  name: string;
  school: PlantCategories;
  tier: Tier;
  quality: PlantRareType;
  /** Attack and health at level 1. */
  strength: Strength;
  /** Where players get it: at the summoning tree, or only in the season of the ranked rooms. */
  from: 'tree' | 'season';
}

const plant = (
  name: string,
  school: PlantCategories,
  tier: Tier,
  quality: PlantRareType,
  strength: Strength,
  from: Facts['from'] = 'tree',
): Facts => ({ name, school, tier, quality, strength, from });

/** The one place that says what a plant is; every table takes it from here. */
const facts = {
  // Tier 1
  strawberry: plant('草莓', Other, 1, ordinary, [2, 3]),
  apple: plant('苹果', Guo, 1, ordinary, [2, 2]),
  juzi: plant('橘子', Guo, 1, rare, [3, 2]),
  banana: plant('香蕉', Other, 1, ordinary, [1, 3]),
  yingtao: plant('樱桃', Other, 1, ordinary, [2, 2]),
  ganzhe: plant('甘稻夫', Guo, 1, ordinary, [3, 1]),
  syc: plant('三叶草', Other, 1, ordinary, [1, 2]),
  mwc: plant('猫尾草', Other, 1, ordinary, [2, 2]),
  pugongying: plant('蒲公英', Flower, 1, ordinary, [2, 1]),
  xiaonangua: plant('小南瓜', Other, 1, ordinary, [2, 3]),
  potato: plant('土豆', Cai, 1, ordinary, [2, 4]),
  nut: plant('榛子', Ke, 1, ordinary, [1, 4]),
  guazi: plant('瓜子', Ke, 1, ordinary, [2, 2]),
  jzg: plant('金针菇', Other, 1, ordinary, [2, 2]),
  hg: plant('黄瓜', Other, 1, ordinary, [3, 2]),
  baoCai: plant('包菜', Other, 1, ordinary, [1, 4]),
  tomato: plant('番茄小弟', Cai, 1, ordinary, [2, 2]),

  // Tier 2
  grape: plant('葡萄', Guo, 2, rare, [2, 3]),
  ningmeng: plant('柠檬', Other, 2, ordinary, [4, 2]),
  rsg: plant('人参果', Guo, 2, ordinary, [1, 3]),
  yinghua: plant('樱花', Flower, 2, ordinary, [3, 3]),
  sunFlower: plant('向日葵', Flower, 2, ordinary, [2, 4]),
  spinach: plant('菠菜', Cai, 2, ordinary, [4, 3]),
  dasuan: plant('大蒜', Cai, 2, ordinary, [3, 3]),
  wandou: plant('豌豆', Other, 2, rare, [5, 2]),
  corn: plant('玉米', Other, 2, ordinary, [4, 2]),
  jianguo: plant('坚果', Ke, 2, ordinary, [1, 3]),
  peanut: plant('花生', Ke, 2, ordinary, [3, 3]),
  lbh: plant('喇叭花', Flower, 2, ordinary, [2, 4]),
  hxc: plant('含羞草', Flower, 2, ordinary, [2, 5]),
  mushroom: plant('毒蘑菇', Other, 2, rare, [4, 3]),
  redMG: plant('红玫瑰', Flower, 2, ordinary, [4, 2]),
  bamboo: plant('竹子', Other, 2, ordinary, [3, 4]),
  blueberry: plant('蓝莓', Guo, 2, ordinary, [3, 3]),
  jtg: plant('鸡腿菇', Other, 2, ordinary, [3, 4]),
  freeRefreshFruit: plant('刷新果', Other, 2, ordinary, [2, 3]),
  beet: plant('甜菜', Cai, 2, rare, [3, 4]),

  // Tier 3
  pear: plant('鸭梨将军', Guo, 3, superRare, [4, 3]),
  mht: plant('猕猴桃', Guo, 3, rare, [4, 5]),
  yangtao: plant('杨桃', Other, 3, ordinary, [4, 4]),
  taozi: plant('桃太郎', Guo, 3, superRare, [3, 3]),
  copy: plant('模仿果', Other, 3, rare, [4, 4]),
  spark: plant('闪电草', Other, 3, ordinary, [5, 3]),
  xrq: plant('仙人球', Other, 3, ordinary, [4, 5]),
  qiezi: plant('茄子', Other, 3, ordinary, [5, 4]),
  yangcong: plant('洋葱', Cai, 3, ordinary, [3, 6]),
  pineapple: plant('菠萝', Ke, 3, ordinary, [2, 3]),
  waterMelon: plant('西瓜', Other, 3, ordinary, [3, 7]),
  pepper: plant('辣椒', Other, 3, rare, [7, 2]),
  liZhi: plant('荔枝', Ke, 3, ordinary, [4, 4]),
  baihe: plant('百合', Flower, 3, rare, [3, 6]),
  cabbage: plant('大白菜', Cai, 3, rare, [3, 7]),
  mandela: plant('曼德拉草', Ghost, 3, rare, [7, 7]),
  crystalFlower: plant('水晶兰', Ghost, 3, ordinary, [6, 8]),
  luoshi: plant('花叶络石', Almighty, 3, superRare, [5, 5], 'season'),
  parasiticgrass: plant('寄生草', Almighty, 3, superRare, [4, 6], 'season'),

  // Tier 4
  pitaya: plant('火龙果', Guo, 4, superRare, [8, 5]),
  shirenhua: plant('食人花', Flower, 4, ordinary, [7, 4]),
  bwh: plant('霸王花', Flower, 4, rare, [6, 6]),
  lianpeng: plant('莲蓬', Flower, 4, superRare, [5, 7]),
  danangua: plant('大南瓜', Other, 4, ordinary, [5, 8]),
  fruit: plant('扭蛋精灵', Other, 4, rare, [5, 5]),
  youzi: plant('柚子', Ke, 4, superRare, [2, 5]),
  liulian: plant('榴莲', Ke, 4, ordinary, [6, 6]),
  qsh: plant('七色花', Flower, 4, ordinary, [5, 6]),
  dlj: plant('灯笼椒', Other, 4, superRare, [7, 5]),
  longan: plant('龙眼', Ke, 4, rare, [4, 5]),
  okra: plant('秋葵', Other, 4, rare, [7, 4]),
  gtg: plant('鬼头菇', Other, 4, rare, [8, 4]),
  whiteMG: plant('白玫瑰', Flower, 4, ordinary, [5, 6]),
  chestnut: plant('板栗', Ke, 4, ordinary, [4, 8]),
  convallaria: plant('铃兰', Ghost, 4, superRare, [5, 7]),
  seaweed: plant('海草', Ghost, 4, rare, [7, 6]),
  lucidum: plant('灵芝', Ghost, 4, superRare, [6, 6]),

  // Tier 5
  bah: plant('彼岸花', Other, 5, rare, [9, 6]),
  yezi: plant('椰子', Ke, 5, superRare, [4, 7]),
  Rluobo: plant('胡萝卜', Other, 5, ordinary, [8, 6]),
  Wluobo: plant('白萝卜', Cai, 5, ordinary, [6, 8]),
  dacong: plant('大葱', Other, 5, ordinary, [9, 5]),
  papaya: plant('木瓜船长', Ke, 5, superRare, [8, 8]),
  walnut: plant('核桃', Ke, 5, superRare, [4, 7]),
  violet: plant('紫罗兰', Flower, 5, superRare, [7, 8]),
  lotus: plant('睡莲', Flower, 5, ordinary, [6, 8]),
  blockMG: plant('黑玫瑰', Other, 5, superRare, [10, 6]),
  nepenthe: plant('猪笼草', Flower, 5, rare, [7, 8]),
  broccoli: plant('西兰花', Other, 5, superRare, [7, 9]),
  youlan: plant('幽兰', Flower, 5, rare, [7, 7]),
  pansy: plant('三色堇', Ghost, 5, rare, [8, 7]),
  baiwuchang: plant('白无常', Ghost, 5, superRare, [7, 9]),
  heiwuchang: plant('黑无常', Ghost, 5, superRare, [9, 7], 'season'),

  // Tier 6
  bale: plant('芭乐老祖', Guo, 6, superRare, [10, 11]),
  lianhua: plant('莲花童子', Flower, 6, ordinary, [9, 9]),
  jqh: plant('机器花', Other, 6, superRare, [11, 9]),
  superSunFlower: plant('超级向日葵', Flower, 6, superRare, [9, 12]),
  spider: plant('蜘蛛草', Other, 6, ordinary, [10, 8]),
  bbseed: plant('百变种子', Other, 6, superRare, [10, 10]),
  gtMachine: plant('罐头机', Other, 6, superRare, [8, 13]),
  boatfruited: plant('胖大海', Ke, 6, superRare, [5, 8]),
  agave: plant('龙舌兰', Cai, 6, superRare, [11, 10], 'season'),
  piphyllum: plant('昙花', Ghost, 6, superRare, [12, 9], 'season'),
  burnfruits: plant('燃烧果', Ghost, 6, superRare, [13, 8], 'season'),
} satisfies Partial<Record<PlantName, Facts>>;

export interface PlantFacts extends Facts {
  key: PlantName;
  /** Unit id. */
  id: number;
}

export const plants: readonly PlantFacts[] = Object.entries(facts)
  .map(([key, plant]) => ({ ...plant, key: key as keyof typeof facts, id: ActionPlant[key as keyof typeof facts] }))
  .sort((a, b) => a.id - b.id);

/**
 * Attack and health at a level. Each level adds a tenth of the points at level 1, but at least one, in the same
 * proportion.
 */
function strengthAt({ strength: [attack, health] }: PlantFacts, level: number): Strength {
  const first = attack + health;
  const points = first + (level - 1) * Math.max(1, Math.round(first / 10));
  const attackNow = Math.round((points * attack) / first);
  return [attackNow, points - attackNow];
}

/** The strength at each level, as columns of a table. */
export const strengthColumns = <Name extends string>(name: Name, plant: PlantFacts) =>
  perLevel(name, (level) => strengthAt(plant, level).join('|'));

/**
 * Numbers of the ways to a plant: 1 is the summoning tree, 9 the arenas' shop with the season's boxes; 10 marks plants
 * that nobody can draw or choose.
 */
export const ways = ({ from }: PlantFacts): number[] => (from === 'tree' ? [1] : [9, 10]);
