import { type Skills, talentKinds } from './facts';

/** All of them come with a shell, and get a new one before each preparation. */
export const shells: Skills = {
  nut: {
    text: '自带#果壳#；战斗中队友失去果壳时，自身+n攻击、+n生命',
    numbers: { att: [2, 0.2], hp: [1, 0.2] },
    superNumbers: { att: [4, 0.4], hp: [2, 0.4] },
    talent: {
      name: '坚硬',
      kind: talentKinds.toughness,
      numbers: { percent: [3, 4, 6] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  pineapple: {
    text: '自带#果壳#；战斗中失去果壳时，把所受伤害的n%掷向m个随机敌人，最多n点',
    numbers: { percent: [60, 3], most: [12, 2] },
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
    text: '自带#果壳#；首次#阵亡#时复活，攻击为原来的n%，生命为原来的m%',
    numbers: { percent: [50, 2] },
    count: [
      [50, 2],
      [80, 2],
    ],
    talent: {
      name: '糖壳',
      kind: talentKinds.shield,
      numbers: { shield: [1, 3, 5] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
};
