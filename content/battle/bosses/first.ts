import type { Bosses } from './facts';

const fullRow = '敌方上阵精灵不足5个时，#战斗开始#时全部被消灭；';
/** `fullRow` for bosses that don't count swallowed units. */
const fullOnSight = '敌方场上精灵不足5个（被吞下的不算），#战斗开始#时全部被消灭；';

/** The bosses of the first half of the map, in the order of their places. */
export const first = {
  yangcongboss: {
    name: '洋葱大王',
    strength: [13, 91],
    text: '#受伤#时，自身获得n攻击',
    numbers: { att: 2 },
    hard: { text: '#受伤#时，自身获得n攻击和n生命', numbers: { att: 3, hp: 3 } },
    lunatic: { numbers: { att: 5, hp: 6 } },
  },
  xrqboss: {
    name: '仙人球霸王',
    strength: [13, 81],
    text: '#受伤#时，对敌方全体造成n点伤害；#死亡#时滚过敌方全体，造成n点伤害',
    numbers: { harm: 1, roll: 5 },
    hard: { numbers: { harm: 2, roll: 8 } },
    lunatic: {
      text: '#战斗开始#时，对敌方全体造成n点伤害；#受伤#时造成n点伤害；#死亡#时滚过敌方全体，造成n点伤害',
      numbers: { opening: 6, harm: 3, roll: 14 },
    },
  },
  boss_dlj: {
    name: '灯笼椒毒王',
    strength: [29, 18],
    text: '自带#中毒#，普通攻击直接击倒敌人；#死亡#时炸成5个辣椒',
    numbers: {},
    hard: {
      text: '自带#中毒#，普通攻击直接击倒敌人；#死亡#时炸成5个n攻击、n生命的辣椒',
      numbers: { att: 8, hp: 4 },
    },
    lunatic: {
      text: '自带#中毒#，普通攻击直接击倒敌人；#死亡#时炸成5个n攻击、n生命、带果壳并能复活一次的辣椒',
      numbers: { att: 8, hp: 4 },
    },
  },
  boss_danangua: {
    name: '大南瓜国王',
    strength: [11, 45],
    text: '#死亡#时召唤n个n攻击、n生命的南瓜跟班；跟班全部倒下时让它复活，每场战斗最多n次',
    numbers: { zombies: 2, att: 6, hp: 10, times: 1 },
    hard: { numbers: { zombies: 3, att: 8, hp: 12, times: 1 } },
    lunatic: { numbers: { zombies: 3, att: 12, hp: 20, times: 2 } },
  },
  copyboss: {
    name: '模仿果大师',
    strength: [26, 180],
    text: '#战斗开始#时，如果敌方上阵5个精灵，就变成他们的样子',
    numbers: {},
  },
  lianpengboss: {
    name: '莲蓬炮王',
    strength: [13, 87],
    text: '#战斗开始#时，发射n颗莲子，每颗对随机敌人造成n点伤害',
    numbers: { shots: 4, harm: 5 },
    hard: { numbers: { shots: 3, harm: 12 } },
    lunatic: {
      text: '#战斗开始#时，敌方全体只保留n%的攻击和生命，再发射n颗莲子，每颗对随机敌人造成n点伤害',
      numbers: { percent: 70, shots: 6, harm: 10 },
    },
  },
  boss_pitaya: {
    name: '火龙果龙王',
    strength: [12, 85],
    text: '#战斗开始#时，对敌方全体造成n点伤害并点燃他们；每次#攻击后#，燃烧的敌人受到n点伤害',
    numbers: { harm: 3, burn: 1 },
    hard: { numbers: { harm: 5, burn: 2 } },
    lunatic: { numbers: { harm: 8, burn: 3 } },
  },
  jqhboss: {
    name: '机器花铁霸',
    strength: [17, 67],
    text: '每次最多受到n点伤害，暴击另算',
    numbers: { most: 12 },
    hard: { numbers: { most: 12 } },
    lunatic: { numbers: { most: 12 } },
  },
  boss_bah: {
    name: '彼岸花女巫',
    strength: [13, 100],
    text: '每受到n次普通攻击，把敌方最前面的精灵变成僵尸：n个n攻击、n生命的彼岸僵尸',
    numbers: { hits: 3, victims: 1, att: 8, hp: 10 },
    hard: { numbers: { hits: 3, victims: 1, att: 8, hp: 10 } },
    lunatic: { numbers: { hits: 2, victims: 1, att: 10, hp: 10 } },
  },
  boss_blockMG: {
    name: '黑玫瑰女王',
    strength: [12, 94],
    text: `${fullRow}#击倒敌人#时，对敌方全体造成n点伤害，倒下的精灵变成攻击和生命各n的僵尸`,
    numbers: { harm: 3, strength: 12 },
    hard: { numbers: { harm: 4, strength: 12 } },
    lunatic: {
      text: `${fullRow}#击倒敌人#时，对敌方全体造成n点伤害，倒下的精灵变成攻击和生命各n的僵尸；每受到n次普通攻击也会出手`,
      numbers: { harm: 6, strength: 16, hits: 4 },
    },
  },
  boss_Wluobo: {
    name: '白萝卜巨力王',
    strength: [14, 82],
    text: '#战斗开始#时，对敌方全体造成n点伤害；每受到n次普通攻击，轮流获得溅射（对身后n个敌人造成n%攻击的伤害）和果壳',
    numbers: { harm: 4, hits: 2, behind: 2, percent: 40 },
    hard: { numbers: { harm: 6, hits: 2, behind: 3, percent: 50 } },
    lunatic: { numbers: { harm: 9, hits: 2, behind: 4, percent: 60 } },
  },
  boss_bwh: {
    name: '霸王花女王',
    strength: [13, 86],
    text: `${fullOnSight}否则咬伤最前面的n个敌人，各造成n点伤害；每次#攻击后#，从每个流血的敌人吸取n点生命`,
    numbers: { bites: 2, harm: 6, drain: 3 },
    hard: { numbers: { bites: 3, harm: 8, drain: 4 } },
    lunatic: { numbers: { bites: 4, harm: 12, drain: 6 } },
  },
  baleboss: {
    name: '芭乐大胃王',
    strength: [7, 48],
    text: `${fullOnSight}否则吞掉最前面的n个敌人，获得其基础属性；每#受伤#n次，对敌方全体造成n点伤害`,
    numbers: { swallows: 1, hurts: 4, harm: 4 },
    hard: { numbers: { swallows: 1, hurts: 3, harm: 6 } },
    lunatic: { numbers: { swallows: 2, hurts: 3, harm: 8 } },
  },
  pitayaboss: {
    name: '冰焰火龙果',
    strength: [12, 83],
    text: '#战斗开始#时，对敌方全体造成n点伤害并冰冻n个；每#攻击#n次，再冰冻n个敌人；冰冻持续n次攻击',
    numbers: { harm: 3, first: 1, attacks: 3, later: 1, rounds: 2 },
    hard: { numbers: { harm: 5, first: 1, attacks: 2, later: 1, rounds: 2 } },
    lunatic: { numbers: { harm: 8, first: 2, attacks: 2, later: 1, rounds: 3 } },
  },
  sparkboss: {
    name: '闪电草雷王',
    strength: [14, 99],
    text: '#战斗开始#时，放出n道闪电，每道造成n点伤害；每失去n点生命，再放出同样多的闪电',
    numbers: { bolts: 1, harm: 5, loss: 20 },
    hard: { numbers: { bolts: 2, harm: 6, loss: 30 } },
    lunatic: { numbers: { bolts: 2, harm: 9, loss: 30 } },
  },
  boss_bamboo: {
    name: '竹影大侠',
    strength: [15, 69],
    text: '首次#受伤#时，分成3个n生命、n攻击、带果壳的竹影；竹影全部倒下后恢复原样',
    numbers: { hp: 8, att: 6 },
    hard: {
      text: '首次#受伤#时，分成3个n生命、n攻击、带果壳的竹影；竹影全部倒下后恢复原样；生命低于30%时受伤，再分成n个',
      numbers: { hp: 12, att: 8, shadows: 1 },
    },
    lunatic: { numbers: { hp: 16, att: 12, shadows: 2 } },
  },
  yeziboss: {
    name: '椰子铁壳王',
    strength: [15, 81],
    text: '自带铁壳：每次只受到n点伤害（暴击另算），承受n次后破碎；生命低于一半时，再长出一次',
    numbers: { harm: 8, blows: 3 },
    hard: { numbers: { harm: 9, blows: 4 } },
    lunatic: { numbers: { harm: 10, blows: 5 } },
  },
} satisfies Bosses;
