import { type Skills, talentKinds } from './facts';

/** Plants without a school that act in fights. */
export const fighters: Skills = {
  corn: {
    text: '菜系队友#击败#敌人时，向一个随机敌人发射玉米，造成n点伤害',
    numbers: { harm: [2, 0.3] },
    superNumbers: { harm: [4, 0.6] },
    talent: {
      name: '连发',
      kind: talentKinds.ownSkill,
      numbers: { more: [1, 2, 3] },
      text: '每次再多发射n发',
    },
  },
  jzg: {
    text: '#受伤#后，对m个随机敌人各造成n点伤害',
    numbers: { harm: [2, 0.4] },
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
    text: '队友#阵亡#时，在原地唤起一个僵尸，有队友基础攻击和生命的n%，每场战斗最多n次',
    numbers: { percent: [30, 2], times: [2, 0.07] },
    superNumbers: { percent: [60, 4] },
    talent: {
      name: '引路',
      kind: talentKinds.summons,
      numbers: { att: [1, 2, 3], hp: [1, 2, 3] },
      text: '召唤的精灵+n攻击、+n生命',
    },
  },
  waterMelon: {
    text: '攻击时溅射身后的敌人，造成自身攻击n%的伤害；瓜汁也会溅到身后m个队友，各造成1点伤害',
    numbers: { percent: [40, 3] },
    count: [1, 2],
    talent: {
      name: '多汁',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 3], hp: [2, 4, 8] },
      text: '登场时+n攻击、+n生命',
    },
  },
  yangtao: {
    text: '果系精灵使己方永久变强时，自身永久+n攻击、+n生命，每回合最多n次',
    numbers: { att: [1, 0.15], hp: [1, 0.15], uses: [3, 0.14] },
    superNumbers: { att: [2, 0.3], hp: [2, 0.3] },
    talent: {
      name: '星光',
      kind: talentKinds.ownSkill,
      numbers: { times: [1.1, 1.15, 1.25] },
      text: '战斗开始时，攻击和生命变为n倍',
    },
  },
  spider: {
    text: '战斗开始前，把对位的敌人拉到最前方，它受到的伤害变为n倍，持续n次，对首领无效',
    numbers: { harmTimes: 2, hits: [1, 0.14] },
    superNumbers: { harmTimes: 3 },
    talent: {
      name: '毒牙',
      kind: talentKinds.wither,
      numbers: { att: [5, 10, 15], hp: [5, 10, 15] },
      text: '首次攻击时，使敌人的攻击减少n%、生命减少n%，对首领无效',
    },
  },
  dlj: {
    text: '每有n个队友#阵亡#，己方最前面的n个精灵获得#毒#和n生命，下一次攻击直接击倒敌人，对首领无效，每场战斗最多m次',
    numbers: { deaths: 2, count: [1, 0.07], hp: [2, 0.5] },
    count: [1, 2],
    talent: {
      name: '火辣',
      kind: talentKinds.strength,
      numbers: { att: [2, 4, 6], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  mushroom: {
    text: '#阵亡#时，毒倒击败自己的敌人，每场战斗最多n次，对首领无效',
    numbers: { kills: 1 },
    superNumbers: { kills: 2 },
    talent: {
      name: '孢子',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 3], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  pepper: {
    text: '自带#毒#，攻击直接击倒敌人，对首领无效；从第n次受到攻击起，击倒敌人后毒就用完',
    numbers: { blows: [2, 0.14] },
    superNumbers: { blows: [4, 0.2] },
    talent: {
      name: '辣劲',
      kind: talentKinds.strength,
      numbers: { att: [1, 1, 2], hp: [2, 4, 8] },
      text: '登场时+n攻击、+n生命',
    },
  },
  syc: {
    text: '让喇叭花、猫尾草等也能响应不在身前的队友#攻击#，并使攻击的队友永久+n攻击、+n生命，每场战斗最多n次',
    numbers: { att: [1, 0.07], hp: [1, 0.14], times: [2, 0.14] },
    superNumbers: { att: [2, 0.14], hp: [2, 0.28] },
    talent: {
      name: '幸运',
      kind: talentKinds.shop,
      numbers: { att: [0, 1, 1], hp: [1, 1, 2] },
      text: ['在场时，商店里的精灵+1生命', '在场时，商店里的精灵+n攻击、+n生命', '在场时，商店里的精灵+n攻击、+n生命'],
    },
  },
  mwc: {
    text: '身前的队友#攻击#时，掷骰子送出一个祝福：+n生命和+n攻击，或这次攻击溅射n%伤害，或+n攻击',
    numbers: { hp: [2, 0.3], att: [1, 0.3], percent: [50, 3], more: [2, 0.4] },
    superNumbers: { hp: [4, 0.6], att: [2, 0.6], percent: [100, 6], more: [4, 0.8] },
    talent: {
      name: '六面骰',
      kind: talentKinds.ownSkill,
      numbers: {},
      text: ['骰子上多出祝福：复活', '骰子上多出祝福：复活、果壳', '骰子上多出祝福：复活、果壳、毒'],
    },
  },
  jqh: {
    text: '#战斗开始#时进入防御姿态，接下来受到的n次伤害，每次最多n点，#毒#除外',
    numbers: { hits: [2, 0.14], most: 5 },
    superNumbers: { hits: [3, 0.2], most: 3 },
    talent: {
      name: '合金',
      kind: talentKinds.shield,
      numbers: { shield: [2, 4, 7] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  blockMG: {
    text: '每场战斗中，使n个队友的#阵亡#技能再发动m次',
    numbers: { mates: [1, 0.14] },
    count: [1, 2],
    talent: {
      name: '黑刺',
      kind: talentKinds.ownSkill,
      numbers: { charges: [1, 2, 3] },
      text: '每场战斗抵挡n次超过自身生命的伤害',
    },
  },
  copy: {
    text: '#登场、移动和战斗开始#时，变成身前的果系精灵，拥有它的技能，每回合最多变化m次',
    numbers: {},
    count: [1, 2],
    talent: {
      name: '百面',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
};
