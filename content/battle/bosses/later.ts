import type { Bosses } from './facts';

/** The bosses of the second half of the map, weakest first. */
export const later = {
  shirenhuaboss: {
    name: '食人花大嘴王',
    strength: [4, 23],
    text: '#战斗开始#时，吞掉敌方最前面的精灵，获得其全部攻击和生命；之后每交锋n次，再吞一个',
    numbers: { clashes: 4 },
    hard: { strength: [3, 19], numbers: { clashes: 3 } },
    lunatic: { strength: [2, 10], numbers: { clashes: 2 } },
  },
  boss_pineapple: {
    name: '菠萝刺头王',
    strength: [14, 80],
    text: '#受伤#时，轮流用所受攻击一半的伤害反击攻击者，或恢复n生命',
    numbers: { heal: 10 },
    hard: { strength: [18, 101], numbers: { heal: 16 } },
    lunatic: { strength: [22, 130], numbers: { heal: 28 } },
  },
  boss_yangtao: {
    name: '杨桃审判官',
    strength: [7, 180],
    text: '敌方上阵精灵不足5个时，#战斗开始#时全部被消灭；否则立刻清点他们的总攻击，之后每交锋n次再清点一次，高于自身生命时全部消灭',
    numbers: { clashes: 5 },
    hard: { strength: [6, 300], numbers: { clashes: 4 } },
    lunatic: {
      strength: [8, 340],

      text: '敌方上阵精灵不足5个时，#战斗开始#时全部被消灭；否则立刻清点他们的总攻击，之后每交锋n次再清点一次，高于自身生命时全部消灭；升星总数少于n也会被消灭',
      numbers: { clashes: 4, stars: 40 },
    },
  },
  boss_peanut: {
    name: '花生老大',
    strength: [16, 110],
    text: '每#受伤#n次，召唤一个n攻击、n生命的小花生，场上最多2个；小花生#死亡#时，对敌方全体共造成n点伤害',
    numbers: { hurts: 3, att: 8, hp: 14, harm: 15 },
    hard: {
      strength: [16, 115],

      text: '#战斗开始#时及每#受伤#n次，召唤一个n攻击、n生命的小花生，场上最多2个；小花生#死亡#时，对敌方全体共造成n点伤害',
      numbers: { hurts: 3, att: 9, hp: 16, harm: 20 },
    },
    lunatic: {
      strength: [15, 106],

      text: '#战斗开始#时及每#受伤#n次，召唤一个n攻击、n生命的小花生，场上最多2个；小花生#死亡#时，对敌方全体共造成n点伤害，自身增加同样多的攻击和生命',
      numbers: { hurts: 3, att: 12, hp: 20, harm: 22 },
    },
  },
  boss_mushroom: {
    name: '毒蘑菇教主',
    strength: [16, 114],
    text: '每#受伤#n次，让n个随机敌人中毒；累计中毒n次的精灵立刻倒下',
    numbers: { hurts: 2, victims: 2, deadly: 2 },
    hard: { strength: [17, 126], numbers: { hurts: 2, victims: 3, deadly: 2 } },
    lunatic: { strength: [26, 184], numbers: { hurts: 2, victims: 3, deadly: 2 } },
  },
  boss_papaya: {
    name: '木瓜暴脾气',
    strength: [17, 126],
    text: '#战斗开始#时，敌方全体沉默n次交锋，并受到n点伤害；生命高于60%时受到n倍伤害，高于30%时受到n倍伤害，低于10%时每次只受到n点伤害',
    numbers: { rounds: 3, harm: 6, fresh: 1.5, tired: 1.2, last: 5 },
    hard: { strength: [18, 132], numbers: { rounds: 4, harm: 9, fresh: 1.3, tired: 1.1, last: 5 } },
    lunatic: {
      strength: [26, 186],

      text: '#战斗开始#时，敌方全体沉默直到战斗结束，并受到n点伤害；生命高于60%时受到n倍伤害，高于30%时受到n倍伤害，低于10%时每次只受到n点伤害，并增加n攻击',
      numbers: { harm: 12, fresh: 1.3, tired: 1.1, last: 5, rage: 20 },
    },
  },
  boss_lianhua: {
    name: '莲花仙子',
    strength: [10, 62],
    text: '#战斗开始#时，迷惑最前面的敌人n次攻击，他的攻击由n个随机队友承受，此时自身每次最多受到n点伤害；被迷惑的敌人#死亡#时，迷惑下一个',
    numbers: { hits: 3, sharers: 2, most: 12 },
    hard: { strength: [13, 82], numbers: { hits: 3, sharers: 2, most: 18 } },
    lunatic: {
      strength: [12, 74],

      text: '#战斗开始#时，迷惑最前面的敌人n次攻击，他的攻击由n个随机队友承受，此时自身每次最多受到n点伤害；被迷惑的敌人#死亡#时，获得其攻击和生命，并迷惑下一个',
      numbers: { hits: 4, sharers: 2, most: 25 },
    },
  },
  boss_guazi: {
    name: '瓜子团长',
    strength: [11, 82],
    text: '自带果壳；第n次#受伤#或失去果壳时，分裂成5颗小瓜子，平分攻击和生命；小瓜子#死亡#时，把力量传给后一颗',
    numbers: { hurts: 3 },
    hard: {
      strength: [13, 93],

      text: '#战斗开始#时，分裂成n颗小瓜子，平分攻击和生命；小瓜子#死亡#时，把力量传给后一颗，最后面的一颗会唤来地狱瓜子团长',
      numbers: { seeds: 4 },
    },
    lunatic: {
      strength: [7, 49],

      text: '#战斗开始#时，分裂成n颗小瓜子，平分攻击和生命；小瓜子#死亡#时，把力量传给其他小瓜子，最后面的一颗如果坚持到底，会唤回瓜子团长',
      numbers: { seeds: 5 },
    },
  },
  boss_spider: {
    name: '蜘蛛草女王',
    strength: [16, 120],
    text: '#战斗开始#时，用网缠住n个随机敌人，他们受到n倍伤害',
    numbers: { count: 3, times: 1.5 },
    hard: {
      strength: [22, 165],

      text: '#战斗开始#时，把敌方最后面的n个精灵拉到最前面，造成n点伤害；他们受到n倍伤害，包括这次',
      numbers: { count: 2, harm: 8, times: 1.5 },
    },
    lunatic: {
      strength: [21, 153],

      text: '#战斗开始#时，把敌方最后面的n个精灵拉到最前面，造成n点伤害；敌方全体受到n倍伤害，包括这次；每次#攻击后#，自身获得n攻击',
      numbers: { count: 3, harm: 12, times: 1.5, att: 6 },
    },
  },
  boss_nepenthe: {
    name: '猪笼草贪吃王',
    strength: [14, 102],
    text: '每交锋n次，恢复n生命',
    numbers: { clashes: 2, heal: 15 },
    hard: {
      strength: [18, 122],

      text: '每交锋n次，恢复n生命；#击倒敌人#时，获得其n%的攻击和生命',
      numbers: { clashes: 2, heal: 15, percent: 20 },
    },
    lunatic: {
      strength: [18, 131],

      text: '每交锋n次，恢复n生命，并对敌方全体造成同样多的伤害；#击倒敌人#时，获得其n%的攻击和生命',
      numbers: { clashes: 2, heal: 15, percent: 30 },
    },
  },
  boss_seed: {
    name: '百变种子王',
    strength: [7, 51],
    text: '#战斗开始#时向敌人学习。每个果系：+n攻击、+n生命；壳系：每次最多受n点伤害；花系：每交锋n次，敌方全体受n点伤害；菜系：获得其攻击和生命；每个中立：复活一次。敌人不足5个时，+999攻击，每次只受1点伤害',
    numbers: { att: 3, hp: 10, most: 30, clashes: 3, harm: 6 },
    hard: { strength: [8, 61], numbers: { att: 5, hp: 15, most: 30, clashes: 3, harm: 9 } },
    lunatic: {
      strength: [11, 78],

      text: '#战斗开始#时向敌人学习。每个果系：+n攻击、+n生命；壳系：每次最多受n点伤害；花系：每交锋n次，敌方全体受n点伤害；亡灵系：每交锋n次，召唤自身n%强度的僵尸；菜系：获得其攻击和生命；每个中立：复活一次。敌人不足5个时，+999攻击，每次只受1点伤害',
      numbers: { att: 7, hp: 20, most: 30, clashes: 3, harm: 12, rest: 3, percent: 20 },
    },
  },
  boss_superSunFlower: {
    name: '超级向日葵王',
    strength: [15, 109],
    text: '每次备战给予n点阳光；#战斗开始#时，本回合每花费n点阳光，自身+n攻击、+n生命；花费不超过n点时，消灭敌方全体',
    numbers: { sunshine: 12, step: 4, att: 2, hp: 10, least: 3 },
    hard: {
      strength: [16, 121],

      text: '每次备战给予n点阳光；#战斗开始#时，本回合每花费n点阳光，自身+n攻击、+n生命；每花费n点阳光，对敌方全体造成n点伤害；花费不超过n点时，消灭敌方全体',
      numbers: { sunshine: 12, step: 4, att: 3, hp: 14, flare: 5, harm: 4, least: 5 },
    },
    lunatic: { strength: [18, 133], numbers: { sunshine: 14, step: 3, att: 4, hp: 18, flare: 4, harm: 6, least: 7 } },
  },
  boss_luobo: {
    name: '萝卜大祭司',
    strength: [11, 79],
    // Each form adds one more kind of totem. Text between two "&" is left out when its number is 0.
    text: '#战斗开始#时，升起n个图腾。&铁壁图腾：每次最多受到n点伤害；&&烈焰图腾：攻击波及身后敌人n%，&&并获得n攻击；&雷电图腾：每攻击n次，放出n点伤害的闪电，每跳跃一次减弱n%',
    numbers: { totems: 1, most: 0, splash: 0, att: 0, blows: 2, bolt: 14, fading: 25 },
    hard: { strength: [11, 74], numbers: { totems: 2, most: 0, splash: 50, att: 8, blows: 2, bolt: 18, fading: 25 } },
    lunatic: {
      strength: [7, 59],
      numbers: { totems: 3, most: 30, splash: 60, att: 14, blows: 2, bolt: 22, fading: 20 },
    },
  },
  boss_rluobo: {
    name: '红萝卜猛将',
    strength: [12, 91],
    text: '每交锋n次，对敌方全体造成n点伤害',
    numbers: { clashes: 2, harm: 12 },
    hard: {
      strength: [13, 104],

      text: '每交锋n次，对敌方全体造成n点伤害；每交锋n次，恢复n%的生命',
      numbers: { clashes: 2, harm: 16, rest: 3, percent: 10 },
    },
  },
  boss_tanhua: {
    name: '昙花月仙',
    strength: [11, 78],
    text: '#战斗开始#时，己方全体+n攻击、+n生命，敌方全体-n攻击、-n生命',
    numbers: { att: 10, hp: 10, attLoss: 4, hpLoss: 10 },
    hard: {
      strength: [8, 61],

      text: '#战斗开始#时，己方全体+n攻击、+n生命，敌方全体-n攻击、-n生命；然后化成灵芝小妖，并带来n个同伴，它们另有n攻击、n生命，每次受伤都多受n%的伤害；全部倒下后，昙花月仙归来',
      numbers: { att: 12, hp: 12, attLoss: 5, hpLoss: 10, minions: 2, minionAtt: 6, minionHp: 18, weakness: 20 },
    },
  },
  boss_okra: {
    name: '秋葵不倒翁',
    strength: [10, 64],
    text: '#死亡#时留下n个n攻击、n生命的毒蘑菇；毒蘑菇全部倒下后复活，每场战斗最多n次',
    numbers: { mushrooms: 1, att: 8, hp: 10, times: 1 },
    hard: {
      strength: [7, 44],

      text: '#死亡#时留下n个n攻击、n生命的毒蘑菇；毒蘑菇全部倒下后复活，每场战斗最多n次；攻击波及身后敌人n%，己方每击倒n个敌人，多波及n个',
      numbers: { mushrooms: 2, att: 10, hp: 14, times: 1, percent: 40, kills: 2, more: 1 },
    },
  },
  boss_burnfruits: {
    name: '燃烧果炎王',
    strength: [15, 105],
    text: '#战斗开始#时，召唤n攻击、n生命的幽冥小鬼，他每攻击n次，对敌方全体造成n点伤害',
    numbers: { att: 12, hp: 60, blows: 2, harm: 10 },
    hard: {
      strength: [10, 73],

      text: '#战斗开始#时，召唤n攻击、n生命的幽冥小鬼，他每攻击n次，对敌方全体造成n点伤害；己方每交锋n次，自身恢复n%的生命',
      numbers: { att: 18, hp: 90, blows: 2, harm: 14, rest: 3, percent: 10 },
    },
  },
} satisfies Bosses;
