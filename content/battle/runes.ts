import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { toServerReward } from '#src/framework/data/rewards';
import { PurpleRune_Type, type RuneLevelRow, RuneQuality, type RuneRow } from '#src/tables/rows/runes';
import { item } from '../rewards/rewards';
import { plants } from './plants';
import { type Growth, grown } from './skills/facts';

const LEVELS = [1, 2, 3, 4, 5];

/** A figure in tenths, where whole numbers are too coarse. */
interface Tenths {
  tenths: Growth;
}
type Figure = Growth | Tenths;

const figureAt = (figure: Figure, level: number): number =>
  typeof figure === 'object' && 'tenths' in figure ? grown(figure.tenths, level) / 10 : grown(figure, level);

interface Facts {
  id: number;
  name: string;
  quality: RuneQuality;
  school?: PlantCategories;
  plant?: PlantName;
  purple?: PurpleRune_Type;
  /** "n" marks the numbers in turn. */
  text: string;
  numbers: readonly Figure[];
  /** Attack and health that the rune gives its wearer at all times. */
  att: Growth;
  hp: Growth;
}

const { Guo, Flower, Ke, Cai, Ghost } = PlantCategories;
const schools = [Guo, Flower, Ke, Cai, Ghost];

// The first three ids are the pictures of a rune that is still to be chosen.
const ofSchools: Facts[] = schools.flatMap((school, i) => {
  const name = PlantCategoriesName[school]!;
  return [
    {
      id: 4 + i,
      name: `${name}蓝符文`,
      quality: RuneQuality.Blue,
      school,
      text: '提升佩戴者的攻击和生命',
      numbers: [],
      att: [1, 0.5],
      // Each level brings something, though numbers are rounded down.
      hp: [1.25, 0.75],
    },
    {
      id: 9 + i,
      name: `${name}力量符文`,
      quality: RuneQuality.Purple,
      school,
      purple: PurpleRune_Type.attribute,
      text: `${name}精灵佩戴时，每#n次备战#结束永久获得n攻击和n生命`,
      // 3 at every level: worn runes share one counter, which a shorter interval would reset before the others act.
      numbers: [3, [1, 1], [1, 1.25]],
      att: [1, 0.75],
      hp: [2.25, 0.75],
    },
    {
      id: 14 + i,
      name: `${name}刷新符文`,
      quality: RuneQuality.Purple,
      school,
      purple: PurpleRune_Type.refresh,
      text: '佩戴者首次出现在商店前，刷新到它的几率提高#n%#',
      numbers: [[20, 10]],
      att: [1, 0.75],
      hp: [2.25, 0.75],
    },
  ];
});

const chance = (text: string, what = '效果'): [text: string, ...Growth[]] => [
  `有n%几率使${text}的${what}变为#n倍#`,
  [30, 8],
  2,
];

/** Runes that are made for one plant each, whose own skill they strengthen. */
const exclusive: readonly [plant: PlantName, text: string, ...numbers: Figure[]][] = [
  ['agave', ...chance('龙舌兰罐头溅射')],
  ['baiwuchang', '在场时，黑无常受到的伤害降低#n%#', [15, 5]],
  ['bale', '吸收商店精灵时，有n%几率再以其属性的#n倍#吸收n个', [20, 5], 1, [1, 0.25]],
  ['bbseed', '战斗开始时，攻击和生命变为#n倍#，不超过自身上限', { tenths: [12, 1] }],
  ['blockMG', '使队友的阵亡技能再次发动时，有n%几率永久获得n攻击和n生命', [40, 10], [1, 0.5], [1, 0.5]],
  ['boatfruited', '攻击时，有n%几率再次打击所有敌人，伤害为战斗开始时的#n%#', [25, 5], [50, 12.5]],
  ['broccoli', ...chance('强化菜系队友')],
  ['burnfruits', '首次攻击时，有n%几率打击所有敌人，伤害为战斗开始时的#n%#', [50, 10], [50, 12.5]],
  ['convallaria', '每次唤起队友的阵亡技能，获得#n点#护盾，每场战斗最多n次', [3, 1.5], [3, 0.5]],
  ['dlj', '每次发动技能后，永久获得n攻击和n生命', [1, 0.5], [1, 0.75]],
  ['gtMachine', '跟着队友吃罐头时，有n%几率再做一个#幸运罐头#', [15, 5]],
  ['heiwuchang', '召唤的亡灵继承自身#n%#的攻击和生命', [20, 8]],
  ['jqh', '抵挡过量伤害后，恢复被挡下伤害的#n%#', [10, 5]],
  ['lianpeng', '莲子的上限提高#n颗#', [2, 0.75]],
  ['lucidum', ...chance('阵亡时强化亡灵')],
  ['luoshi', '提升自身的攻击和生命'],
  ['papaya', '每沉默一个在开战时行动的敌人，永久获得n攻击和n生命', [1, 0.5], [1, 0.75]],
  ['pear', ...chance('果系队友吸收商店精灵', '比例')],
  ['piphyllum', ...chance('队友发动阵亡技能后强化亡灵')],
  ['superSunFlower', '技能产出阳光后，永久获得n攻击和n生命', [1, 0.5], [1, 0.75]],
  ['violet', '战斗中技能每发动一次，战后有n%几率使#花系#精灵永久变强一次，竞技场和巅峰赛除外', [30, 8]],
  ['walnut', ...chance('备战结束强化壳系队友')],
  ['yezi', '失去果壳后，受到的普通攻击伤害降低#n%#', [8, 3]],
  ['youzi', ...chance('队友失去果壳时强化壳系队友')],
];

const ofPlants = exclusive.map(
  ([plant, text, ...numbers], i): Facts => ({
    id: 19 + i,
    name: `${plants.find(({ key }) => key === plant)!.name}符文`,
    quality: RuneQuality.Orange,
    plant,
    text,
    numbers,
    att: [2, 1],
    hp: [3, 1.25],
  }),
);

const runes = [...ofSchools, ...ofPlants];

export const runeConfig: readonly RuneRow[] = runes.map(({ id, name, quality, school = 0, plant, purple = 0 }) => ({
  id,
  name,
  quality,
  group: school,
  exclusive: plant ? ActionPlant[plant] : 0,
  way: 0,
  type: purple,
}));

const ashes = [EAwardType.BlueRunePiece, EAwardType.PurpleRunePiece, EAwardType.OrangeRunePiece] as const;

export const runeSkillValueConfig: readonly RuneLevelRow[] = runes.flatMap(({ id, quality, text, numbers, att, hp }) =>
  LEVELS.map((level) => ({
    id,
    levelId: id * 10 + level,
    level,
    attHp: `${grown(att, level)}|${grown(hp, level)}`,
    skillMessage: text,
    skillNum: numbers.map((figure) => figureAt(figure, level)).join('|'),
    skillChange: 0,
    // What it costs to bring a rune from the previous level to this one, and what comes back when it is broken down.
    lvUp: level === 1 ? 0 : Math.ceil((level - 1) / quality),
    lvExp: 20 * quality * (level - 1) ** 2,
    lvMoney: 500 * quality * (level - 1),
    exp: toServerReward(item(EAwardType.RuneExp, 5 * quality ** 2 * level)),
    shard: toServerReward(item(ashes[quality - 1]!, level)),
    minStar: 2 * level - 1,
    showLv: Math.ceil(level / 2),
    random: 0,
  })),
);
