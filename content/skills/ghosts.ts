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
};
