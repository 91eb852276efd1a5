import { type Skills, talentKinds } from './facts';

export const ghosts: Skills = {
  mandela: {
    text: '#备战结束#时，己方和商店里的所有亡灵系精灵永久+n攻击',
    numbers: { att: [2, 0.1] },
    superNumbers: { att: [3, 0.2] },
    talent: {
      name: '夜曲',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [2, 4, 7] },
      text: '登场时+n攻击、+n生命',
    },
  },
  seaweed: {
    text: '亡灵系队友#阵亡#时，缠住m个随机敌人，各造成n点伤害，每场战斗最多n次',
    numbers: { harm: [4, 0.6], times: 3 },
    count: [2, 3],
    talent: {
      name: '深海',
      kind: talentKinds.lifeSteal,
      numbers: { uses: [1, 2, 3], percent: [40, 50, 60] },
      text: '每场战斗前n次攻击后，恢复所造成伤害n%的生命',
    },
  },
  crystalFlower: {
    text: '#战斗开始#时，n个随机亡灵系队友获得一次复活的机会，复活后有基础攻击和n%的基础生命',
    numbers: { count: [1, 0.14], percent: [60, 5] },
    superNumbers: { count: [2, 0.14] },
    talent: {
      name: '幽光',
      kind: talentKinds.shield,
      numbers: { shield: [1, 2, 4] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  convallaria: {
    text: '自身#攻击#时，使一个随机队友的#阵亡#技能发动n次，每场战斗最多m次',
    numbers: { calls: [1, 0.07] },
    count: [1, 3],
    talent: {
      name: '风铃',
      kind: talentKinds.ownSkill,
      numbers: { shield: [1, 1, 2], most: [5, 10, 20] },
      text: '每次发动技能时，护盾永久+n，最多n点；备战结束时与队友共享护盾，直到自身被出售',
    },
  },
  baiwuchang: {
    text: '每有n个亡灵系队友#阵亡#，所有亡灵系精灵永久+n生命，商店里的也一样，每场战斗最多n次',
    numbers: { deaths: 2, hp: [1, 0.2], times: [2, 0.07] },
    superNumbers: { hp: [2, 0.4] },
    talent: {
      name: '引魂',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [3, 6, 10] },
      text: '登场时+n攻击、+n生命',
    },
  },
  heiwuchang: {
    text: '#受伤#后，若有空位，召唤n个随机亡灵系精灵，每场战斗最多n次[，召唤的都是超级精灵]',
    numbers: { count: [1, 0.07], times: [2, 0.07] },
    talent: {
      name: '锁链',
      kind: talentKinds.summons,
      numbers: { att: [1, 2, 3], hp: [1, 2, 3] },
      text: '召唤的精灵+n攻击、+n生命',
    },
  },
  piphyllum: {
    text: '队友发动#阵亡#技能时，场上的亡灵系精灵永久+n攻击、+n生命，每场战斗最多n次',
    numbers: { att: [1, 0.2], hp: [1, 0.3], times: [2, 0.14] },
    superNumbers: { att: [2, 0.4], hp: [2, 0.6] },
    talent: {
      name: '月下',
      kind: talentKinds.strengthInPercent,
      numbers: { att: [10, 20, 30], hp: [10, 20, 30] },
      text: '登场时，攻击增加生命的n%，生命增加攻击的n%',
    },
  },
  burnfruits: {
    text:
      '#战斗开始#时，灼烧最强的敌人，造成n点伤害，每点火力再加n点，它若非首领，受到的亡灵系伤害变为n%；' +
      '有空位时，首次#攻击#召唤小鬼，每点火力使其有n攻击、n生命；一场战斗中队友每发动n次#阵亡#技能，火力永久+n，最多m点',
    numbers: {
      harm: [4, 0.5],
      harmMore: [1, 0.14],
      weakness: 130,
      att: [1, 0.07],
      hp: [1, 0.14],
      events: 3,
      growth: 1,
    },
    count: [
      [5, 0.34],
      [10, 0.67],
    ],
    talent: {
      name: '余烬',
      kind: talentKinds.ownSkill,
      numbers: { percent: [30, 50, 80] },
      text: '小鬼倒下时，自身获得它n%的攻击和生命',
    },
  },
  lucidum: {
    text: '#阵亡#时，所有亡灵系精灵永久+n攻击，商店里的也一样，每场战斗最多n次',
    numbers: { att: [1, 0.14], times: [1, 0.07] },
    superNumbers: { att: [2, 0.28] },
    talent: {
      name: '灵气',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [2, 4, 7] },
      text: '登场时+n攻击、+n生命',
    },
  },
  pansy: {
    text: '#阵亡#时，以基础属性复活n个先于自身阵亡的亡灵系队友[，复活的都是超级精灵]',
    numbers: { count: [1, 0.14] },
    superNumbers: { count: [2, 0.14] },
    talent: {
      name: '三魂',
      kind: talentKinds.shield,
      numbers: { shield: [1, 3, 5] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
};
