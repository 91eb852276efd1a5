import { type Skills, talentKinds } from './facts';

export const flowers: Skills = {
  superSunFlower: {
    text: '花系精灵从商店#登场或合成#时，获得n点阳光，自身登场除外，每回合最多n次',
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
    numbers: { att: [3, 0.4], hp: [3, 0.4] },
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
    numbers: { att: [1, 0.1], gains: [3, 0.2], bites: 2, percent: [45, 2] },
    superNumbers: { att: [2, 0.2], bites: 3 },
    talent: {
      name: '利齿',
      kind: talentKinds.luck,
      numbers: { chance: [20, 35, 50], times: [2, 2, 2] },
      text: '普通攻击有n%的机会造成n倍伤害，每场战斗最多1次',
    },
  },
  baihe: {
    text: '花系队友#阵亡#时，向m个随机敌人抛出花瓣，各造成n点伤害，每场战斗最多n次',
    numbers: { harm: [7, 1.1], times: [3, 0.1] },
    count: [2, 3],
    talent: {
      name: '花之怨',
      kind: talentKinds.grudge,
      numbers: { damage: [6, 5, 4], att: [1, 1, 1], hp: [1, 1, 2] },
      text: '技能每造成n点伤害，自身+n攻击、+n生命',
    },
  },
  lbh: {
    text: '身前的队友#攻击#时，对生命最低的敌人造成n点伤害',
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
    numbers: { att: [2, 0.25], hp: [3, 0.3], times: 3 },
    superNumbers: { att: [4, 0.5], hp: [6, 0.6] },
    talent: {
      name: '静水',
      kind: talentKinds.shield,
      numbers: { shield: [1, 2, 4] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  violet: {
    text: '花系队友的技能每命中n次，其他花系队友+n攻击、+n生命，每场战斗最多m次',
    numbers: { hits: 2, att: [4, 0.4], hp: [4, 0.4] },
    count: [3, 5],
    talent: {
      name: '花期',
      kind: talentKinds.ownSkill,
      numbers: { sunshine: [1, 1, 2], times: [2, 3, 3] },
      text: '花系队友加入或合成时，获得n点阳光，每回合最多n次',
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
  hxc: {
    text: '身前的队友#攻击#时，使其+n攻击、+n生命',
    numbers: { att: [3, 0.25], hp: [3, 0.3] },
    superNumbers: { att: [5, 0.5], hp: [5, 0.6] },
    talent: {
      name: '害羞',
      kind: talentKinds.toughness,
      numbers: { percent: [2, 3, 5] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  sunFlower: {
    text: '#备战开始#时，获得n点阳光，有n%的机会再获得n点',
    numbers: { sunshine: 1, chance: [20, 2], more: 1 },
    superNumbers: { sunshine: 2 },
    talent: {
      name: '晴天',
      kind: talentKinds.ownSkill,
      numbers: { att: [1, 2, 3], hp: [1, 2, 4] },
      text: '多获得阳光时，自身永久+n攻击、+n生命',
    },
  },
  redMG: {
    text: '#战斗开始#时，刺向生命最高的敌人，造成双方生命差n%的伤害，最多n点，对首领无效',
    numbers: { percent: [70, 2], most: [10, 2] },
    superNumbers: { percent: [100, 3], most: [20, 4] },
    talent: {
      name: '红刺',
      kind: talentKinds.ownSkill,
      numbers: { limit: [10, 6, 1], health: [10, 6, 1] },
      text: '自身生命超过n点时，只按n点计算生命差',
    },
  },
  qsh: {
    text: '#备战结束#时，己方每有一种派系，自身永久+n攻击、+n生命，最多计算m种',
    numbers: { att: [3, 0.1], hp: [3, 0.14] },
    count: [2, 4],
    talent: {
      name: '彩虹',
      kind: talentKinds.strength,
      numbers: { att: [2, 4, 7], hp: [2, 4, 7] },
      text: '登场时+n攻击、+n生命',
    },
  },
  youlan: {
    text: '花系队友被#出售#时，自身永久获得其基础攻击和生命的n%，每回合最多n次',
    numbers: { percent: [60, 5], uses: [1, 0.14] },
    superNumbers: { percent: [120, 10] },
    talent: {
      name: '幽香',
      kind: talentKinds.shield,
      numbers: { shield: [1, 3, 5] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  nepenthe: {
    text: '#登场#或本回合每有m个花系队友从商店加入时，一个随机花系队友永久+n攻击、+n生命，每回合最多n次',
    numbers: { att: [3, 0.6], hp: [3, 0.6], uses: [2, 0.14] },
    count: [2, 1],
    talent: {
      name: '蜜汁',
      kind: talentKinds.lifeSteal,
      numbers: { uses: [1, 2, 3], percent: [40, 50, 60] },
      text: '每场战斗前n次攻击后，恢复所造成伤害n%的生命',
    },
  },
  lianhua: {
    text: '#阵亡#时，花瓣雨落在所有敌人身上，各造成n点伤害',
    numbers: { harm: [2, 0.35] },
    superNumbers: { harm: [4, 0.7] },
    talent: {
      name: '重生',
      kind: talentKinds.ownSkill,
      numbers: { strikes: [1, 2, 3] },
      text: '自身攻击后，也会落下n次花瓣雨',
    },
  },
  lianpeng: {
    text: '自带5颗莲子，花系精灵从商店#登场或合成#时再+n，最多m颗；#战斗开始#时射出所有莲子，每颗对随机敌人造成n点伤害',
    numbers: { seeds: 1, harm: [2, 0.15] },
    count: [
      [8, 0.34],
      [12, 0.67],
    ],
    talent: {
      name: '多子',
      kind: talentKinds.ownSkill,
      numbers: { more: [1, 2, 3] },
      text: '每次多获得n颗莲子',
    },
  },
  shirenhua: {
    text: '#战斗开始#时，吞下身前的队友，获得其n%的属性，最多n攻击、n生命；#阵亡#时将其放出，它有原来m%的生命',
    numbers: { percent: [60, 3], mostAtt: [10, 2], mostHp: [10, 2] },
    count: [
      [50, 2],
      [80, 1.34],
    ],
    talent: {
      name: '胃口',
      kind: talentKinds.strengthInPercent,
      numbers: { att: [10, 20, 30], hp: [10, 20, 30] },
      text: '登场时，攻击增加生命的n%，生命增加攻击的n%',
    },
  },
};
