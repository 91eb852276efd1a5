import { ActionPlant } from '#src/enums/ActionPlant';
import { EFightItemUnlockTypes } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { battleTalentID } from '#src/enums/talents';
import type { FightItemRow } from '#src/tables/rows/index';
import type { FightItemConfigRow } from '#src/tables/server/index';

interface Food {
  name: string;
  tier: number;
  weight: number;
  /** Gold to unlock it; 0 for what everybody has from the start, below 0 the place that hands it out. */
  price: number | EFightItemUnlockTypes;
  /** The description, in which each "n" stands for the next of the numbers. */
  info: string;
  /** The numbers for the description, joined by "|". */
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
  xiguazi: food('西瓜子', 2, 50, 1000, '下次攻击时，身后的敌人受到攻击#n%#的溅射伤害。', '50'),
  zhongzi: food('南瓜种子', 2, 50, 1000, '阵亡后长出一个僵尸，继承自身#n%#的基础属性。', '50'),
  nongyao: food('农药', 3, 60, 0, '本局商店里的精灵攻击+#n#，生命+#n#。', '1|1'),
  huasa: food('花洒', 3, 60, 0, '吃下后，永久攻击+#n#，生命+#n#。', '2|2'),
  sanjitou: food('坚固头盔', 3, 50, 1500, '吃下后，获得一层果壳，抵挡#1次#伤害。', ''),
  extinguisher: food('灭火器', 3, 40, 1500, '下场战斗中，攻击前清除敌人身上的#毒#。', ''),
  liuShengJi: food('留声机', 4, 30, 2000, '吃下后，相当于再合成#1次#。', ''),
  jinkela: food('金牌肥料', 4, 40, 2500, '随机#2个#精灵永久攻击+#n#，生命+#n#。', '3|3'),
  quantao: food('拳套', 4, 40, 3000, '吃下后，下场战斗中攻击增加自身基础攻击的#n倍#。', '1'),
  goldenbellcover: food('金钟罩', 4, 30, 3000, '下场战斗中，抵挡#1次#技能伤害或沉默。', ''),
  longjuanfeng: food('龙卷风', 4, 40, 3500, '下场战斗开始时，所有敌人受到#n#点伤害，同一精灵不叠加。', '3'),
  jin_huasa: food('金花洒', 5, 30, 4000, '吃下后，永久获得自身基础属性的#n%#。', '50'),
  shiZiJia: food(
    '复活十字架',
    5,
    30,
    EFightItemUnlockTypes.firstRecharge,
    '下场战斗中阵亡后#复活#，生命#n#，攻击#n#。',
    '5|5',
  ),
  huafen: food('花粉', 5, 40, 5000, '最多#3个#派系各有一个精灵在下场战斗中生命+#n#，攻击+#n#。', '8|8'),
  niudan: food('扭蛋', 5, 30, 6000, '下场战斗中阵亡后，跳出一个#更低阶#的随机精灵。', ''),
  pifeng: food('披风', 6, 10, EFightItemUnlockTypes.luandou, '吃下后，下场战斗中化身#超级精灵#。', ''),
} satisfies Partial<Record<keyof typeof FoodType, Food>>;

const { agave, dasuan, gtMachine, parasiticgrass, potato, spinach, tomato, yangcong } = ActionPlant;

const given = (name: string, info = '', numbers: string | number = ''): Food =>
  food(name, 1, 0, 0, info, String(numbers));

const { cjmx, hdcy, hljs, jcyj, lhlj, lyhm, wjlz, yghj, yhms, zsgj } = battleTalentID;

const into = (name: string, plant: string, talent: battleTalentID): Food =>
  given(name, `下场战斗中变身#${plant}#，攻击+#n#，生命+#n#。`, talent);

/** What plants, cards and talents hand out. `numbers` may be the id of a plant or talent whose numbers it has. */
const handedOut = {
  guantou_tomato: given('番茄罐头', '攻击+#n#，持续到下场战斗结束。', tomato),
  guantou_tudou: given('土豆罐头', '生命+#n#，持续到下场战斗结束。', potato),
  guantou_bocai: given('菠菜罐头', '攻击+#n#，生命+#n#，每有一个菜系精灵再各+#m#，持续到下场战斗结束。', spinach),
  guantou_suan: given('大蒜罐头', '攻击+#n#，生命+#n#，持续到下场战斗结束，并获得一层果壳。', dasuan),
  guantou_power: given('力量罐头', '永久攻击+#n#，生命+#n#。', '3|3'),
  guantou_guoke: given('果壳罐头', '获得一层果壳，每场战斗后#恢复#。'),
  guantou_shengxing: given('升星罐头', '本局化身#超级精灵#。'),
  guantou_zengyi: given('增益罐头', '每过#n#回合，永久攻击+#n#，生命+#n#。', '2|2|2'),
  guantou_agave: given(
    '龙舌兰罐头',
    '菜系精灵下场战斗中攻击时溅射攻击#n%#的伤害，波及#n#个敌人，逐个减少#n%#，最多#n#点；永久攻击+#n#。',
    agave,
  ),
  guantou_sun: given('阳光罐头', '获得#n#阳光。', 3),
  guantou_baoji: given('暴击罐头', '下次攻击或技能造成#2倍#伤害。'),
  guantou_lucky: given('幸运罐头', '永久攻击+#n#，生命+#n#。', gtMachine),
  guantou_yangcong: given('洋葱罐头', '攻击+#n#，生命+#n#，持续到下场战斗结束。', yangcong),
  kele: given('可乐', '每次攻击时，攻击+#n#。', 3),
  link: given('寄生藤', '', parasiticgrass),
  suckBlood: given('吸血'),
  criticalHit: given('暴击'),
  skillCollateralDamage: given('技能溅射'),
  damageBoost: given('伤害提升'),
  KuWei: given('枯萎'),
  yiShang: given('易伤'),
  Categories_YiShang: given('派系易伤'),
  guantou_lvToSuperFood: given('超级明星罐头', '永久攻击+#n#，生命+#n#，并成为#超级精灵#。', cjmx),
  guantou_jcyj: given('盾击罐头', '下场战斗中掷出护盾，击中#n个#敌人，各造成#n点#伤害。', jcyj),
  guantou_pirate: into('海盗罐头', '柚子', hdcy),
  guantou_rose: into('红玫罐头', '红玫瑰', lyhm),
  guantou_lianzi: into('莲子罐头', '莲蓬', wjlz),
  guantou_dragon: into('火龙罐头', '火龙果', hljs),
  guantou_spider: into('蜘蛛罐头', '蜘蛛草', zsgj),
  guantou_yhms: given('移魂罐头', '献祭自己，获得#n点#阳光，力量永久传给#最前面#的精灵。', yhms),
  guantou_yghj: given('护甲罐头', '本回合每花费#n点#阳光，获得#n点#护盾，最多#n点#。', yghj),
  guantou_lhlj: given('链接罐头', '下场战斗中，前#n次#受到的伤害由队友分担。', lhlj),
} satisfies Partial<Record<keyof typeof FoodType, Food>>;

const HANDED_OUT = 3;
const PAID_IN_GOLD = 2;

const foods = [
  ...Object.entries(sold).map(([key, food]) => ({ ...food, key, itemtype: 1 })),
  ...Object.entries(handedOut).map(([key, food]) => ({ ...food, key, itemtype: HANDED_OUT })),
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
