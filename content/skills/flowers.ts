import { type Skills, talentKinds } from './facts';

export const flowers: Skills = {
  superSunFlower: {
    text: '花系精灵从商店#登场或合成#时，获得n点阳光，每回合最多n次',
    numbers: { sunshine: 1, uses: [2, 0.14] },
    superNumbers: { sunshine: 2 },
    talent: {
      name: '多产',
      kind: talentKinds.ownSkill,
      numbers: { chance: [20, 35, 50] },
      text: '花系精灵从商店登场或合成时，有n%的机会多获得1点阳光',
    },
  },
  yinghua: {
    text: '队友#阵亡#时，自身+n攻击、+n生命',
    numbers: { att: [2, 0.25], hp: [2, 0.25] },
    superNumbers: { att: [4, 0.5], hp: [4, 0.5] },
    talent: {
      name: '落樱',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [2, 4, 8] },
      text: '登场时+n攻击、+n生命',
    },
  },
  bwh: {
    text: '获得#阳光#时，攻击永久+n，每回合最多n次；#战斗开始#时，撕咬n个敌人，造成自身攻击n%的伤害',
    numbers: { att: [1, 0.1], gains: [3, 0.2], bites: 2, percent: [50, 3] },
    superNumbers: { att: [2, 0.2], bites: 3 },
    talent: {
      name: '利齿',
      kind: talentKinds.luck,
      numbers: { chance: [20, 35, 50], times: [2, 2, 2] },
      text: '普通攻击有n%的机会造成n倍伤害',
    },
  },
  baihe: {
    text: '花系队友#阵亡#时，向m个随机敌人抛出花瓣，各造成n点伤害，每场战斗最多n次',
    numbers: { harm: [4, 0.5], times: [2, 0.1] },
    count: [2, 3],
    talent: {
      name: '花之怨',
      kind: talentKinds.grudge,
      numbers: { damage: [6, 5, 4], att: [1, 1, 1], hp: [1, 1, 2] },
      text: '技能每造成n点伤害，自身+n攻击、+n生命',
    },
  },
  lbh: {
    text: '前方队友#攻击#时，对生命最低的敌人造成n点伤害',
    numbers: { harm: [2, 0.35] },
    superNumbers: { harm: [4, 0.7] },
    talent: {
      name: '高音',
      kind: talentKinds.strengthInPercent,
      numbers: { att: [10, 20, 30], hp: [10, 20, 30] },
      text: '登场时，攻击增加生命的n%，生命增加攻击的n%',
    },
  },
  whiteMG: {
    text: '#战斗开始#时，向对位的敌人掷出飞轮，造成n点伤害',
    numbers: { harm: [4, 0.8] },
    superNumbers: { harm: [8, 1.6] },
    talent: {
      name: '白刺',
      kind: talentKinds.lifeSteal,
      numbers: { uses: [1, 2, 3], percent: [40, 50, 60] },
      text: '每场战斗前n次攻击后，恢复所造成伤害n%的生命',
    },
  },
  lotus: {
    text: '自身#攻击后#，其他花系队友永久+n攻击、+n生命，每场战斗最多n次',
    numbers: { att: [1, 0.1], hp: [1, 0.15], times: 2 },
    superNumbers: { att: [2, 0.2], hp: [2, 0.3] },
    talent: {
      name: '静水',
      kind: talentKinds.shield,
      numbers: { shield: [1, 2, 4] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  violet: {
    text: '花系队友的技能每命中n次，其他花系队友+n攻击、+n生命，每场战斗最多m次',
    numbers: { hits: 3, att: [1, 0.15], hp: [2, 0.2] },
    count: [3, 5],
    talent: {
      name: '花期',
      kind: talentKinds.ownSkill,
      numbers: { sunshine: [1, 1, 2], times: [2, 3, 3] },
      text: '花系队友加入时，获得n点阳光，每回合最多n次',
    },
  },
  pugongying: {
    text: '#阵亡#时，m个随机队友+n攻击、+n生命',
    numbers: { att: [2, 0.25], hp: [2, 0.25] },
    count: [2, 3],
    talent: {
      name: '轻絮',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
};
