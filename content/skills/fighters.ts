import { type Skills, talentKinds } from './facts';

/** Plants without a school that act in fights. */
export const fighters: Skills = {
  corn: {
    text: '蔬系队友#击败#敌人时，向一个随机敌人发射玉米，造成n点伤害',
    numbers: { harm: [5, 0.7] },
    superNumbers: { harm: [10, 1.4] },
    talent: {
      name: '连发',
      kind: talentKinds.ownSkill,
      numbers: { more: [1, 2, 3] },
      text: '每次再多发射n发',
    },
  },
  jzg: {
    text: '#受伤#后，对m个随机敌人各造成n点伤害',
    numbers: { harm: [1, 0.3] },
    count: [1, 2],
    talent: {
      name: '韧劲',
      kind: talentKinds.strength,
      numbers: { att: [1, 1, 2], hp: [2, 4, 7] },
      text: '登场时+n攻击、+n生命',
    },
  },
  wandou: {
    text: '队友#阵亡#时，向m个随机敌人发射豌豆，各造成n点伤害',
    numbers: { harm: [2, 0.4] },
    count: [1, 2],
    talent: {
      name: '豆荚',
      kind: talentKinds.toughness,
      numbers: { percent: [10, 15, 20] },
      text: '受到的普通攻击伤害减少n%',
    },
  },
  bah: {
    text: '队友#阵亡#时，在原地唤起一个僵尸，攻击和生命为队友的n%，每场战斗最多n次',
    numbers: { percent: [30, 2], times: [2, 0.07] },
    superNumbers: { percent: [60, 4] },
    talent: {
      name: '引路',
      kind: talentKinds.summons,
      numbers: { att: [1, 2, 3], hp: [1, 2, 3] },
      text: '召唤的精灵+n攻击、+n生命',
    },
  },
};
