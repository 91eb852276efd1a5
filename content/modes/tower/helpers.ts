import { type Growth, grown } from '#content/battle/skills/facts';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { FightCardRow, FightCardSkillRow } from '#src/tables/rows/index';
import { perLevel } from '../../battle/levels';

interface Facts {
  name: string;
  plant: PlantName;
  /** What it does in general, for players who choose one. */
  brief: string;
  /** "n" marks the numbers in turn, "#" the words to colour. */
  text: string;
  /** The skill's numbers by name, in the order in which the helper's class names them. */
  numbers: Readonly<Record<string, Growth>>;
}

/** Each helper represents one of the player's plants, and grows with it. */
const helpers = {
  tower_helpPear: {
    name: '鸭梨帮手',
    plant: 'pear',
    brief: '备战结束时，我方精灵吸收商店中剩余精灵的部分力量',
    text: '#备战结束#时，我方精灵依次吸收商店中剩余精灵n%的攻击和生命',
    numbers: { percent: [30, 4] },
  },
  tower_helpSunFlower: {
    name: '向日葵帮手',
    plant: 'sunFlower',
    brief: '每场战斗后获得阳光，运气好时还会更多',
    text: '每场战斗后获得n点#阳光#，有n%的机会再获得n点',
    numbers: { sunshine: [1, 0.14], chance: [20, 4], more: [1, 0.07] },
  },
  tower_helpLianPeng: {
    name: '莲蓬帮手',
    plant: 'lianpeng',
    brief: '战斗开始时，向随机敌人发射莲子',
    text: '#战斗开始#时，向随机敌人发射n颗莲子，各造成n点伤害',
    numbers: { shots: [4, 0.4], harm: [5, 1.5] },
  },
  tower_helpPitaya: {
    name: '火龙果帮手',
    plant: 'pitaya',
    brief: '战斗开始时，烧掉所有敌人的部分生命',
    text: '#战斗开始#时，烧掉所有敌人n%的初始生命',
    numbers: { percent: [8, 1] },
  },
  tower_helpPapaya: {
    name: '木瓜帮手',
    plant: 'papaya',
    brief: '战斗开始时，炮击最前面的敌人，使其沉默',
    text: '#战斗开始#时，炮击最前面的n个敌人，各造成n点伤害，并#沉默#n回合',
    // The text names the third number, the skill uses the fourth.
    numbers: { count: [2, 0.2], harm: [5, 1.5], told: [1, 0.14], rounds: [1, 0.14] },
  },
  tower_helpGtMachine: {
    name: '罐头机帮手',
    plant: 'gtMachine',
    brief: '备战结束时，全队合体成一个没有技能的强大精灵',
    text: '#备战结束#时，全队合体：最强的精灵再获得其余精灵n%的攻击和n%的生命，本场战斗没有技能',
    // The merged unit meets every enemy alone: with less health it would fall where the whole row would have held out.
    numbers: { att: [50, 3], hp: [105, 5] },
  },
  tower_helpBurnfruits: {
    name: '燃烧果帮手',
    plant: 'burnfruits',
    brief: '我方精灵阵亡时，召唤继承其力量的小鬼',
    text: '我方精灵#阵亡#时，召唤一个n攻击、n生命的小鬼，并继承阵亡者n%的攻击和n%的生命，每场战斗最多n次',
    numbers: { att: [3, 1.5], hp: [4, 2], ofAtt: [10, 2], ofHp: [10, 2], times: [1, 0.2] },
  },
  tower_helpSpider: {
    name: '蜘蛛草帮手',
    plant: 'spider',
    brief: '战斗开始前，把敌方第五位拉到最前面，并使它更容易受伤',
    text: '#战斗开始#前，把敌方第五位拉到最前面，接下来它受到的伤害变为n倍，持续n次',
    numbers: { harmTimes: [2, 0.07], hits: [1, 0.27] },
  },
  tower_helpBBSeed: {
    name: '百变种子帮手',
    plant: 'bbseed',
    brief: '我方精灵用技能造成大量伤害时，永久获得攻击和生命',
    text: '我方精灵一次#技能#每造成n点伤害，就永久获得n攻击和n生命',
    numbers: { step: [24, -0.8], att: [1, 0.14], hp: [1, 0.14] },
  },
  tower_helpYouzi: {
    name: '柚子帮手',
    plant: 'youzi',
    brief: '备战结束时收走果壳，我方精灵攻击前再获得它们',
    text: '#备战结束#时，从后往前收走n个#果壳#，每个可以用n次：我方精灵攻击前获得果壳、n攻击和n生命',
    numbers: { shells: [2, 0.2], uses: [2, 0.14], att: [1, 0.7], hp: [1, 0.7] },
  },
  tower_helpAgave: {
    name: '龙舌兰帮手',
    plant: 'agave',
    brief: '备战结束时，最前面的精灵获得溅射，攻击也会波及目标身后的敌人',
    text: '#备战结束#时，最前面的n个精灵获得溅射：攻击时对目标身后的敌人造成自身攻击n%的伤害，最多n个，每个不超过n点',
    numbers: { units: [1, 0.27], percent: [30, 3], count: [1, 0.14], most: [12, 6] },
  },
} satisfies { readonly [K in PlantName]?: Facts };

const rows = Object.entries(helpers).map(([unit, facts]: [string, Facts]) => ({
  id: ActionPlant[unit as PlantName],
  facts,
}));

export const towerHelperSheet: readonly FightCardRow[] = rows.map(({ id, facts }) => ({
  FightCard1: id,
  Card: facts.name,
  FightCardSkill: -id,
  SkillID: ActionPlant[facts.plant],
}));

export const towerHelperSkillSheet: readonly FightCardSkillRow[] = rows.map(({ id, facts }) => {
  const numbersAt = (level: number): string =>
    Object.values(facts.numbers)
      .map((growth) => grown(growth, level))
      .join('|');
  return {
    SkillID: -id,
    Card: facts.name,
    CardInformation: facts.text,
    Information: facts.brief,
    SkillTime: 1,
    SuperType: 0,
    ...Object.fromEntries(
      Object.entries(perLevel('Lv', numbersAt)).flatMap(([name, numbers]) => [
        [`${name}Skill`, numbers],
        [`${name}SupSkill`, numbers],
      ]),
    ),
  } as FightCardSkillRow;
});
