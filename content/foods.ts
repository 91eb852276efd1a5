import { EFightItemUnlockTypes } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import type { FightItemRow } from '#src/tables/rows/index';
import type { FightItemConfigRow } from '#src/tables/server/index';

interface Food {
  name: string;
  tier: number;
  weight: number;
  /** Gold to unlock it; 0 for what everybody has from the start, below 0 the place that hands it out. */
  price: number | EFightItemUnlockTypes;
  /** Each "n" is the next of the numbers. */
  info: string;
  /** Joined by "|". */
  numbers: string;
}

const food = (name: string, tier: number, weight: number, price: number, info: string, numbers: string): Food => ({
  name,
  tier,
  weight,
  price,
  info,
  numbers,
});

/** What the run's shop sells. */
const sold = {
  qiuyin: food('蚯蚓', 1, 100, 0, '吃下后，攻击+#n#，生命+#n#，持续到下场战斗结束。', '2|2'),
  shuazi: food('刷子', 1, 100, 0, '吃下后，永久攻击+#n#，生命+#n#。', '1|1'),
  mifeng: food('蜜蜂', 2, 80, 0, '吃下后，攻击+#n#，生命+#n#，持续到下场战斗结束。', '4|2'),
  feiliao: food('肥料', 2, 80, 0, '随机#2个#精灵永久攻击+#n#，生命+#n#。', '1|1'),
  nongyao: food('农药', 3, 60, 0, '本局商店里的精灵攻击+#n#，生命+#n#。', '1|1'),
  huasa: food('花洒', 3, 60, 0, '吃下后，永久攻击+#n#，生命+#n#。', '2|2'),
  liuShengJi: food('留声机', 4, 30, 2000, '吃下后，相当于再合成#1次#。', '1'),
  jin_huasa: food('金花洒', 5, 30, 4000, '吃下后，永久获得自身基础属性的#n%#。', '50'),
  jinkela: food('金牌肥料', 4, 40, 2500, '随机#2个#精灵永久攻击+#n#，生命+#n#。', '3|3'),
  sanjitou: food('坚固头盔', 3, 50, 1500, '吃下后，获得一层果壳，抵挡#1次#伤害。', ''),
  kele: food('可乐', 3, 30, 1500, '每次攻击时，攻击+#n#。', '3'),
  xiguazi: food('西瓜子', 2, 50, 1000, '下次攻击时溅射后方的敌人。', '3'),
  quantao: food('拳套', 4, 40, 3000, '吃下后，下场战斗中攻击提高#n倍#。', '1'),
  shiZiJia: food(
    '复活十字架',
    5,
    30,
    EFightItemUnlockTypes.firstRecharge,
    '下场战斗中阵亡后#复活#，攻击#n#，生命#n#。',
    '5|5',
  ),
  huafen: food('花粉', 5, 40, 5000, '最多#3个#派系各有一个精灵在下场战斗中生命+#n#，攻击+#n#。', '8|8'),
  niudan: food('扭蛋', 5, 30, 6000, '下场战斗中阵亡后，跳出一个#低一阶#的随机精灵。', ''),
  pifeng: food('披风', 6, 10, EFightItemUnlockTypes.luandou, '吃下后，下场战斗中化身#超级精灵#。', '1'),
} satisfies Partial<Record<keyof typeof FoodType, Food>>;

/** Cans and states that units and talents hand out. Their numbers come with the units. */
const handedOut = {
  guantou_tomato: '番茄罐头',
  guantou_tudou: '土豆罐头',
  guantou_bocai: '菠菜罐头',
  guantou_suan: '大蒜罐头',
  guantou_power: '力量罐头',
  guantou_guoke: '果壳罐头',
  guantou_shengxing: '升星罐头',
  guantou_zengyi: '增益罐头',
  guantou_agave: '龙舌兰罐头',
  goldenbellcover: '金钟罩',
  guantou_sun: '阳光罐头',
  guantou_baoji: '暴击罐头',
  zhongzi: '南瓜种子',
  longjuanfeng: '龙卷风',
  link: '寄生藤',
  suckBlood: '吸血',
  criticalHit: '暴击',
  guantou_lucky: '幸运罐头',
  skillCollateralDamage: '技能溅射',
  damageBoost: '伤害提升',
  KuWei: '枯萎',
  guantou_yangcong: '洋葱罐头',
  yiShang: '易伤',
  extinguisher: '灭火器',
  guantou_lvToSuperFood: '超级明星罐头',
  guantou_jcyj: '盾击罐头',
  guantou_pirate: '海盗罐头',
  guantou_rose: '红玫罐头',
  guantou_lianzi: '莲子罐头',
  guantou_dragon: '火龙罐头',
  guantou_spider: '蜘蛛罐头',
  guantou_yhms: '移魂罐头',
  guantou_yghj: '护甲罐头',
  guantou_lhlj: '链接罐头',
  Categories_YiShang: '派系易伤',
} satisfies Partial<Record<keyof typeof FoodType, string>>;

const HANDED_OUT = 3;
const PAID_IN_GOLD = 2;

const foods = [
  ...Object.entries(sold).map(([key, food]) => ({ ...food, key, itemtype: 1 })),
  ...Object.entries(handedOut).map(([key, name]) => ({
    ...food(name, 1, 0, 0, '', ''),
    key,
    itemtype: HANDED_OUT,
  })),
]
  .map((food) => ({ ...food, id: FoodType[food.key as keyof typeof FoodType] }))
  .sort((a, b) => a.id - b.id);

export const foodSheet: readonly FightItemRow[] = foods.map((food) => ({
  itemid: food.id,
  itemname: food.name,
  iteminfo: food.info,
  itemtype: food.itemtype,
  rank: food.tier,
  weight: food.weight,
  parameter: food.numbers,
}));

export const fightItemConfig: readonly FightItemConfigRow[] = foods
  .filter((food) => food.itemtype !== HANDED_OUT)
  .map((food) => ({
    itemId: food.id,
    itemName: food.name,
    itemInfo: food.info,
    message: food.info.replaceAll('#', ''),
    parameter: food.numbers,
    rank: food.tier,
    itemType: food.itemtype,
    unlock: food.price < 0 ? food.price : PAID_IN_GOLD,
    unlockNum: Math.max(0, food.price),
  }));
