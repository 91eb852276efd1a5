import { type Skills, talentKinds } from './facts';

/** Plants that make cans. A can has the numbers of its plant's skill. */
export const vegetables: Skills = {
  tomato: {
    text: '#登场、合成和备战开始#时，做一个番茄罐头：下场战斗+n攻击',
    numbers: { att: [3, 0.5] },
    superNumbers: { att: [6, 1] },
    talent: {
      name: '熟透',
      kind: talentKinds.strength,
      numbers: { att: [1, 3, 6], hp: [1, 1, 2] },
      text: '登场时+n攻击、+n生命',
    },
  },
  potato: {
    text: '#登场、合成和备战开始#时，做一个土豆罐头：下场战斗+n生命',
    numbers: { hp: [4, 0.6] },
    superNumbers: { hp: [8, 1.2] },
    talent: {
      name: '厚皮',
      kind: talentKinds.toughness,
      numbers: { percent: [3, 4, 6] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  spinach: {
    text: '#登场、合成和备战开始#时，做一个菠菜罐头：下场战斗+n攻击、+n生命，己方每有一个菜系精灵再各+m',
    numbers: { att: [2, 0.35], hp: [2, 0.35] },
    count: [1, 2],
    talent: {
      name: '铁质',
      kind: talentKinds.ownSkill,
      numbers: { att: [1, 1, 2], hp: [1, 2, 2] },
      text: '吃下菠菜罐头的精灵，还会永久+n攻击、+n生命',
    },
  },
  dasuan: {
    text: '#登场、合成和备战开始#时，做一个大蒜罐头：下场战斗+n攻击、+n生命，并获得#果壳#',
    numbers: { att: [1, 0.2], hp: [1, 0.2] },
    superNumbers: { att: [3, 0.5], hp: [3, 0.5] },
    talent: {
      name: '呛鼻',
      kind: talentKinds.wither,
      numbers: { att: [10, 15, 20], hp: [5, 10, 15] },
      text: '首次攻击时，使敌人的攻击减少n%、生命减少n%，对首领无效',
    },
  },
  beet: {
    text: '#登场、合成和化身超级精灵#时，向m个随机菜系队友投出罐头，使其永久+n攻击、+n生命',
    numbers: { att: [1, 0.2], hp: [2, 0.25] },
    count: [2, 3],
    talent: {
      name: '甜心',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  yangcong: {
    text: '#登场、合成和备战开始#时，做一个洋葱罐头：下场战斗+n攻击、+n生命',
    numbers: { att: [4, 0.6], hp: [4, 0.6] },
    superNumbers: { att: [8, 1.2], hp: [8, 1.2] },
    talent: {
      name: '层层叠叠',
      kind: talentKinds.shield,
      numbers: { shield: [1, 2, 4] },
      text: '战斗开始时，分三次获得护盾，每次n点',
    },
  },
  cabbage: {
    text: '#备战开始和刷新商店#时，复制商店里未冻结的n阶及以下菜系精灵的罐头；己方吃菜系罐头时，使吃的精灵永久+n攻击、+n生命，每回合最多n次',
    numbers: { rank: [3, 0.2], att: [1, 0.2], hp: [1, 0.2], uses: [2, 0.07] },
    superNumbers: { att: [2, 0.2], hp: [2, 0.2] },
    talent: {
      name: '菜心',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 3], hp: [2, 4, 8] },
      text: '登场时+n攻击、+n生命',
    },
  },
  agave: {
    text: '#登场、合成和备战开始#时，做一个龙舌兰罐头：菜系精灵吃下后，下场战斗中攻击会溅射n%的伤害，波及身后n个敌人，逐个减少n%，最多n点，并永久+n攻击',
    numbers: { percent: [50, 2], count: [1, 0.14], less: 10, most: [20, 4], att: [2, 0.2] },
    superNumbers: { percent: [80, 3], count: [2, 0.14], att: [4, 0.4] },
    talent: {
      name: '烈酒',
      kind: talentKinds.luck,
      numbers: { chance: [20, 35, 50], times: [2, 2, 2] },
      text: '普通攻击有n%的机会造成n倍伤害，每场战斗最多1次',
    },
  },
};
