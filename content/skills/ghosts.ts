import { type Skills, talentKinds } from './facts';

export const ghosts: Skills = {
  mandela: {
    text: '#备战结束#时，己方和商店里的所有亡灵系精灵永久+n攻击',
    numbers: { att: [1, 0.15] },
    superNumbers: { att: [2, 0.3] },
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
    text: '#战斗开始#时，n个随机亡灵系队友获得一次复活的机会，复活后有原来n%的生命',
    numbers: { count: [1, 0.07], percent: [30, 3] },
    superNumbers: { count: [2, 0.07] },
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
    count: [2, 4],
    talent: {
      name: '风铃',
      kind: talentKinds.ownSkill,
      numbers: { shield: [1, 1, 2], most: [5, 10, 20] },
      text: '每次发动技能时，护盾永久+n，最多n点；备战结束时与队友共享护盾',
    },
  },
};
