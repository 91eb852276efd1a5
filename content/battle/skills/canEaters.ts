import { type Skills, talentKinds } from './facts';

/** Plants whose skills have to do with cans, nearly all of them without a school. */
export const canEaters: Skills = {
  okra: {
    text: '战斗中每有m个队友#阵亡#或敌人被击败，下次备战开始时随机做n个罐头；它会做n种',
    numbers: { count: 1, kinds: [2, 0.27] },
    count: [3, 2],
    talent: {
      name: '拔丝',
      kind: talentKinds.lifeSteal,
      numbers: { uses: [1, 2, 3], percent: [40, 50, 60] },
      text: '每场战斗前n次攻击后，恢复所造成伤害n%的生命',
    },
  },
  Rluobo: {
    text: '己方#吃罐头#时，自身永久+n生命、+n攻击，每回合最多n次',
    numbers: { hp: [3, 0.4], att: [1, 0.25], uses: [2, 0.07] },
    superNumbers: { hp: [6, 0.8], att: [2, 0.5] },
    talent: {
      name: '胡萝卜素',
      kind: talentKinds.luck,
      numbers: { chance: [20, 35, 50], times: [2, 2, 2] },
      text: '普通攻击有n%的机会造成n倍伤害，每场战斗最多1次',
    },
  },
  Wluobo: {
    text: '每回合前n次#吃罐头#时，效果变为永久，并永久+n攻击、+n生命',
    numbers: { uses: [1, 0.14], att: [1, 0.25], hp: [2, 0.3] },
    superNumbers: { uses: [2, 0.14], att: [2, 0.5], hp: [4, 0.6] },
    talent: {
      name: '水嫩',
      kind: talentKinds.strength,
      numbers: { att: [1, 3, 5], hp: [2, 5, 9] },
      text: '登场时+n攻击、+n生命',
    },
  },
  dacong: {
    text: '队友#吃罐头#时，使其永久+n攻击、+n生命，每回合最多n次',
    numbers: { att: [3, 0.3], hp: [2, 0.3], uses: [3, 0.07] },
    superNumbers: { att: [6, 0.6], hp: [4, 0.6] },
    talent: {
      name: '葱香',
      kind: talentKinds.rage,
      numbers: { kills: [2, 2, 1], att: [2, 3, 3], hp: [1, 2, 2] },
      text: '每场战斗中每击败n个敌人，自身永久+n攻击、+n生命',
    },
  },
  broccoli: {
    text: '己方#吃罐头#时，m个随机菜系队友永久+n攻击、+n生命，每回合最多n次',
    numbers: { att: [1, 0.2], hp: [1, 0.2], uses: [2, 0.14] },
    count: [2, 3],
    talent: {
      name: '花球',
      kind: talentKinds.shieldForAll,
      numbers: { shield: [1, 2, 3] },
      text: '战斗开始时，己方全体分三次获得护盾，每次n点',
    },
  },
  gtMachine: {
    text: '队友#吃罐头#时，自己也吃一个，永久+n攻击、+n生命，每回合最多n次',
    numbers: { att: [2, 0.3], hp: [3, 0.35], uses: [3, 0.07] },
    superNumbers: { att: [4, 0.6], hp: [6, 0.7] },
    talent: {
      name: '流水线',
      kind: talentKinds.ownSkill,
      numbers: {
        shellAt: [3, 3, 3],
        splashAt: [0, 5, 5],
        percent: [0, 50, 70],
        units: [0, 1, 2],
        luckAt: [0, 0, 7],
        luck: [0, 0, 200],
      },
      text: [
        '每回合队友吃第3个罐头时，获得果壳',
        '每回合队友吃第3个罐头时，获得果壳；吃第5个时，再获得溅射：下次攻击波及身后1个敌人，造成50%伤害',
        '每回合队友吃第3个罐头时，获得果壳；吃第5个时，再获得溅射：下次攻击波及身后2个敌人，造成70%伤害；吃第7个时，下次伤害还会翻倍',
      ],
    },
  },
};
