import { type Skills, talentKinds } from './facts';

/** Plants that come with a shell, and get a new one before each preparation. */
export const shells: Skills = {
  nut: {
    text: '自带#果壳#；战斗中队友失去果壳时，自身+n攻击、+n生命',
    numbers: { att: [1, 0.1], hp: [1, 0.1] },
    superNumbers: { att: [2, 0.2], hp: [2, 0.2] },
    talent: {
      name: '坚硬',
      kind: talentKinds.toughness,
      numbers: { percent: [3, 4, 6] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  pineapple: {
    text: '自带#果壳#；战斗中失去果壳时，把所受伤害的n%掷向m个随机敌人，最多n点',
    numbers: { percent: [15, 1.5], most: [3, 0.8] },
    count: [2, 3],
    talent: {
      name: '倒刺',
      kind: talentKinds.splash,
      numbers: { attacks: [-1, -1, -1], percent: [30, 50, 70], units: [1, 1, 2], most: [0, 0, 0] },
      text: ['攻击时溅射身后1个敌人30%伤害', '攻击时溅射身后1个敌人50%伤害', '攻击时溅射身后2个敌人70%伤害'],
    },
  },
  longan: {
    text: '自带#果壳#；战斗中失去果壳时，n个壳系队友获得果壳，并+n生命、+n攻击，每场战斗最多n次',
    numbers: { count: [2, 0.07], hp: [2, 0.2], att: [1, 0.2], times: 2 },
    superNumbers: { count: 3, hp: [4, 0.4], att: [2, 0.4] },
    talent: {
      name: '龙息',
      kind: talentKinds.strength,
      numbers: { att: [2, 4, 7], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  chestnut: {
    text: '自带#果壳#；首次#阵亡#时复活，有n%的基础攻击、m%的基础生命',
    numbers: { percent: [40, 2] },
    count: [
      [40, 2],
      [70, 2],
    ],
    talent: {
      name: '糖壳',
      kind: talentKinds.shield,
      numbers: { shield: [1, 3, 5] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  walnut: {
    text: '自带#果壳#；#备战结束#时，n个随机壳系精灵永久+n攻击、+n生命；己方壳系精灵每多m个，再发动n次',
    numbers: { count: 1, att: [1, 0.14], hp: [1, 0.2], more: 1 },
    count: [3, 2],
    talent: {
      name: '厚壳',
      kind: talentKinds.toughness,
      numbers: { percent: [2, 3, 5] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  youzi: {
    text: '自带#果壳#；战斗中己方#失去果壳#时，所有壳系精灵永久+n攻击、+n生命，每场战斗最多n次',
    numbers: { att: [1, 0.07], hp: [1, 0.1], times: [1, 0.07] },
    superNumbers: { att: [2, 0.14], hp: [2, 0.2] },
    talent: {
      name: '清香',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [2, 4, 8] },
      text: '登场时+n攻击、+n生命',
    },
  },
  yezi: {
    text: '自带#果壳#；战斗中失去果壳时，自身永久+n攻击、+n生命，每场战斗最多n次；#受伤#后重新获得果壳，每场战斗最多n次',
    numbers: { att: [1, 0.14], hp: [1, 0.14], gains: 1, shells: [1, 0.07] },
    superNumbers: { att: [2, 0.28], hp: [2, 0.4] },
    talent: {
      name: '椰林',
      kind: talentKinds.ownSkill,
      numbers: { mates: [1, 1, 2], percent: [15, 30, 45] },
      text: '重新获得果壳时，n个随机壳系队友也获得果壳；首次失去果壳后，到再次受伤为止，受到的普通攻击伤害减少n%',
    },
  },
  liulian: {
    text: '自带#果壳#；有果壳时，攻击+n',
    numbers: { att: [4, 0.7] },
    superNumbers: { att: [8, 1.4] },
    talent: {
      name: '尖刺',
      kind: talentKinds.luck,
      numbers: { chance: [20, 35, 50], times: [2, 2, 2] },
      text: '普通攻击有n%的机会造成n倍伤害，每场战斗最多1次',
    },
  },
  liZhi: {
    text: '自带#果壳#；每有m个队友#阵亡#，己方最前方的精灵获得果壳，自身在最前方时无效，每场战斗最多n次',
    numbers: { times: [2, 0.14] },
    count: [2, 1],
    talent: {
      name: '甜心',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [2, 4, 7] },
      text: '登场时+n攻击、+n生命',
    },
  },
  guazi: {
    text: '自带#果壳#；#出售#时，一个随机壳系队友永久获得自身基础攻击和生命的n%',
    numbers: { percent: [60, 4] },
    superNumbers: { percent: [120, 8] },
    talent: {
      name: '饱满',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  jianguo: {
    text: '自带#果壳#；#阵亡#时，m个没有果壳的随机队友获得果壳，并+n攻击',
    numbers: { att: [1, 0.07] },
    count: [1, 2],
    talent: {
      name: '硬壳',
      kind: talentKinds.toughness,
      numbers: { percent: [2, 3, 5] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  peanut: {
    text:
      '自带#果壳#；#阵亡#时，每3点攻击召唤一个n攻击、n生命的花生小兵，最多n个；' +
      '每有一个没有位置，壳系队友+n生命、+n攻击',
    numbers: { att: [1, 0.2], hp: [1, 0.2], most: [1, 0.14], moreHp: [1, 0.14], moreAtt: [1, 0.14] },
    superNumbers: { att: [2, 0.4], hp: [2, 0.4], most: [2, 0.14] },
    talent: {
      name: '好兵',
      kind: talentKinds.summons,
      numbers: { att: [1, 1, 2], hp: [1, 2, 3] },
      text: '召唤的精灵+n攻击、+n生命',
    },
  },
  boatfruited: {
    text: '自带#果壳#；#战斗开始#时，发出吼声，对所有敌人各造成n点伤害',
    numbers: { harm: [1, 0.1] },
    superNumbers: { harm: [2, 0.2] },
    talent: {
      name: '回响',
      kind: talentKinds.ownSkill,
      numbers: { hp: [1, 1, 2], att: [0, 1, 1] },
      text: [
        '自身的技能每命中一次，永久+n生命',
        '自身的技能每命中一次，永久+n生命、+n攻击',
        '自身的技能每命中一次，永久+n生命、+n攻击',
      ],
    },
  },
  papaya: {
    text: '自带#果壳#；#战斗开始#时，炮轰对位及附近的n个敌人，各造成n点伤害，并使其沉默n回合，首领不会沉默',
    numbers: { count: [2, 0.07], harm: [2, 0.4], rounds: [1, 0.07] },
    superNumbers: { count: [3, 0.07], harm: [4, 0.8] },
    talent: {
      name: '船长',
      kind: talentKinds.lifeSteal,
      numbers: { uses: [1, 2, 3], percent: [40, 50, 60] },
      text: '每场战斗前n次攻击后，恢复所造成伤害n%的生命',
    },
  },
};
