import { type Skills, talentKinds } from './facts';

export const fruits: Skills = {
  apple: {
    text: '没有技能，但是#果系#精灵的好伙伴',
    numbers: {},
    talent: {
      name: '甜头',
      kind: talentKinds.ownSkill,
      numbers: { chance: [40, 60, 60], sunshine: [1, 1, 2] },
      text: '#出售#时，有n%的机会多获得n点阳光',
    },
  },
  juzi: {
    text: '#备战结束#时，前后相邻的队友永久+n攻击、+n生命',
    numbers: { att: [1, 0.1], hp: [1, 0.15] },
    superNumbers: { att: [2, 0.2], hp: [2, 0.3] },
    talent: {
      name: '饱满',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  ganzhe: {
    text: '#备战结束#时，其他果系队友永久+n攻击[、+n生命]',
    numbers: { att: 1, hp: 0 },
    superNumbers: { hp: 1 },
    talent: {
      name: '扎根',
      kind: talentKinds.toughness,
      numbers: { percent: [2, 3, 5] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  grape: {
    text: '#登场和备战开始#时，获得n次免费道具；己方#吃道具#时，自身永久+n攻击、+n生命，每回合最多n次',
    numbers: { free: [1, 0.07], att: [1, 0.1], hp: [1, 0.1], uses: [1, 0.14] },
    superNumbers: { att: [2, 0.2], hp: [2, 0.2] },
    talent: {
      name: '一串',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  rsg: {
    text: '#受伤#后，身后的队友+n攻击、+n生命',
    numbers: { att: [1, 0.2], hp: [1, 0.2] },
    superNumbers: { att: [2, 0.4], hp: [2, 0.4] },
    talent: {
      name: '长寿',
      kind: talentKinds.shield,
      numbers: { shield: [1, 2, 4] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  blueberry: {
    text: '#备战结束#时，n个随机果系队友永久+n攻击',
    numbers: { count: [2, 0.07], att: [1, 0.15] },
    superNumbers: { att: [2, 0.3] },
    talent: {
      name: '多汁',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 3], hp: [2, 4, 8] },
      text: '登场时+n攻击、+n生命',
    },
  },
  pear: {
    text: '#备战结束#时，己方果系精灵各自随机吸收商店里一个未冻结的精灵，永久获得其n%的攻击和生命，各至少1点',
    numbers: { percent: [8, 0.5] },
    superNumbers: { percent: [16, 1] },
    talent: {
      name: '号令',
      kind: talentKinds.shop,
      numbers: { att: [1, 1, 2], hp: [1, 2, 3] },
      text: '在场时，商店里的精灵+n攻击、+n生命',
    },
  },
  mht: {
    text: '果系队友每#攻击#m次，自身+n攻击、+n生命',
    numbers: { att: [3, 0.4], hp: [3, 0.4] },
    count: [3, 2],
    talent: {
      name: '金箍',
      kind: talentKinds.luck,
      numbers: { chance: [20, 35, 50], times: [2, 2, 2] },
      text: '普通攻击有n%的机会造成n倍伤害，每场战斗最多1次',
    },
  },
  taozi: {
    text: '果系队友#登场或合成#时，自身永久+n攻击、+n生命，每回合最多n次',
    numbers: { att: [1, 0.1], hp: [1, 0.1], uses: [3, 0.14] },
    superNumbers: { att: [2, 0.2], hp: [2, 0.2] },
    talent: {
      name: '讨伐',
      kind: talentKinds.rage,
      numbers: { kills: [2, 2, 1], att: [1, 2, 2], hp: [1, 2, 2] },
      text: '每场战斗中每击败n个敌人，自身永久+n攻击、+n生命',
    },
  },
  bale: {
    text: '果系队友#登场或合成#时，吸收商店里一个随机精灵，永久获得其n%的属性，每回合最多n次',
    numbers: { percent: [40, 2], uses: [2, 0.14] },
    superNumbers: { percent: [80, 4] },
    talent: {
      name: '道骨',
      kind: talentKinds.strengthInPercent,
      numbers: { att: [10, 20, 30], hp: [10, 20, 30] },
      text: '登场时，攻击增加生命的n%，生命增加攻击的n%',
    },
  },
  pitaya: {
    text: '#战斗开始#时，飞上天空喷火，对所有敌人各造成n点伤害',
    numbers: { harm: [1, 0.15] },
    superNumbers: { harm: [2, 0.3] },
    talent: {
      name: '龙焰',
      kind: talentKinds.ownSkill,
      numbers: { percent: [5, 10, 15] },
      text: '火焰额外造成敌人当前生命n%的伤害，对首领无效',
    },
  },
};
