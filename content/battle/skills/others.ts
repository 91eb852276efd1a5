import { type Skills, talentKinds } from './facts';

/** Plants without a school. */
export const others: Skills = {
  hg: {
    text: '队友#登场#时，使其+n攻击、+n生命，持续到战斗结束',
    numbers: { att: [1, 0.25], hp: [1, 0.4] },
    superNumbers: { att: [2, 0.5], hp: [2, 0.8] },
  },
  strawberry: {
    text: '己方#吃道具或罐头#时，使吃的精灵永久+n攻击、+n生命，每回合最多n次',
    numbers: { att: [1, 0.1], hp: [1, 0.1], uses: [2, 0.07] },
    superNumbers: { uses: [3, 0.14] },
    talent: {
      name: '香甜',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  jtg: {
    text: '#备战结束#时，如果还有阳光，自身永久+n攻击、+n生命',
    numbers: { att: [1, 0.15], hp: [1, 0.2] },
    superNumbers: { att: [2, 0.3], hp: [2, 0.4] },
    talent: {
      name: '向阳',
      kind: talentKinds.strengthInPercent,
      numbers: { att: [10, 20, 30], hp: [10, 20, 30] },
      text: '登场时，攻击增加生命的n%，生命增加攻击的n%',
    },
  },
  freeRefreshFruit: {
    text: '#备战开始#时，获得n次免费刷新，不累计',
    numbers: { times: [1, 0.14] },
    superNumbers: { times: [2, 0.14] },
    talent: {
      name: '尝鲜',
      kind: talentKinds.ownSkill,
      numbers: { att: [1, 1, 1], hp: [1, 2, 3] },
      text: '每次使用免费刷新时，自身永久+n攻击、+n生命',
    },
  },
  qiezi: {
    text: '#备战结束#时，己方每有一个超级精灵，自身永久+n攻击、+n生命',
    numbers: { att: [1, 0.15], hp: [1, 0.15] },
    superNumbers: { att: [2, 0.3], hp: [2, 0.3] },
    talent: {
      name: '紫气',
      kind: talentKinds.toughness,
      numbers: { percent: [2, 3, 5] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  bbseed: {
    text: '#出售#时，n个随机队友永久获得自身的属性，并再+n攻击、+n生命；自身最多n攻击、n生命',
    numbers: { count: 1, att: [2, 0.4], hp: [2, 0.4], mostAtt: [25, 3], mostHp: [25, 3] },
    superNumbers: { count: 2 },
    talent: {
      name: '容量',
      kind: talentKinds.ownSkill,
      numbers: { moreAtt: [5, 10, 20], moreHp: [5, 10, 20] },
      text: '自身的攻击上限+n，生命上限+n',
    },
  },
  parasiticgrass: {
    text: '从商店放到队友#身后或身上#时，与其合体，使其永久获得自身的属性；商店里的寄生草永久+n攻击、+n生命，最多累计n次',
    numbers: { att: [1, 0.1], hp: [2, 0.15], most: [3, 0.5] },
    superNumbers: { att: [2, 0.2], hp: [4, 0.3] },
    talent: {
      name: '共生',
      kind: talentKinds.ownSkill,
      numbers: { percent: [30, 40, 50] },
      text: [
        '自身或宿主首次阵亡时，长出一株有n%属性的寄生草',
        '自身或宿主首次阵亡时，长出一株有n%属性的寄生草；宿主获得果壳',
        '自身或宿主首次阵亡时，长出一株有n%属性的寄生草；宿主获得果壳，每场战斗后恢复',
      ],
    },
  },
  baoCai: {
    text: '#登场#时和化身#超级精灵#时，吸收商店里一个未冻结的随机精灵，永久获得其n%的属性',
    numbers: { percent: [40, 2] },
    superNumbers: { percent: [80, 4] },
    talent: {
      name: '卷心',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 3], hp: [2, 4, 8] },
      text: '登场时+n攻击、+n生命',
    },
  },
  gtg: {
    text: '任意一方有僵尸#登场#时，自身+n攻击、+n生命',
    numbers: { att: [3, 0.4], hp: [2, 0.4] },
    superNumbers: { att: [6, 0.8], hp: [4, 0.8] },
    talent: {
      name: '鬼气',
      kind: talentKinds.lifeSteal,
      numbers: { uses: [1, 2, 3], percent: [40, 50, 60] },
      text: '每场战斗前n次攻击后，恢复所造成伤害n%的生命',
    },
  },
  banana: {
    text: '#阵亡#时，香蕉皮滑过全场，所有精灵受到n点伤害',
    numbers: { harm: [3, 0.4] },
    superNumbers: { harm: [6, 0.8] },
    talent: {
      name: '滑稽',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  yingtao: {
    text: '#阵亡#时爆炸，对前后的精灵造成自身攻击n%的伤害，最多n点',
    numbers: { percent: [100, 5], most: [10, 2] },
    superNumbers: { percent: [200, 10], most: [20, 4] },
    talent: {
      name: '分寸',
      kind: talentKinds.ownSkill,
      numbers: { spared: [30, 60, 100] },
      text: '身后的队友受到的爆炸伤害减少n%',
    },
  },
  xiaonangua: {
    text: '#阵亡#时，召唤一个n攻击、n生命的南瓜僵尸',
    numbers: { att: [2, 0.4], hp: [2, 0.4] },
    superNumbers: { att: [4, 0.8], hp: [4, 0.8] },
    talent: {
      name: '南瓜派对',
      kind: talentKinds.summons,
      numbers: { att: [1, 2, 3], hp: [1, 2, 3] },
      text: '召唤的精灵+n攻击、+n生命',
    },
  },
  xrq: {
    text: '#阵亡#时，向m个随机敌人射出尖刺，各造成n点伤害',
    numbers: { harm: [3, 0.6] },
    count: [2, 3],
    talent: {
      name: '扎手',
      kind: talentKinds.toughness,
      numbers: { percent: [2, 3, 5] },
      text: '每回合受到的普通攻击伤害再减少n%',
    },
  },
  danangua: {
    text: '#阵亡#时，召唤两个n攻击、n生命的武士僵尸',
    numbers: { att: [4, 0.5], hp: [4, 0.5] },
    superNumbers: { att: [8, 1], hp: [8, 1] },
    talent: {
      name: '万圣夜',
      kind: talentKinds.summons,
      numbers: { att: [1, 2, 3], hp: [1, 2, 3] },
      text: '召唤的精灵+n攻击、+n生命',
    },
  },
  bamboo: {
    text: '#阵亡#时，召唤一只带果壳的熊猫，它有n攻击、n生命',
    numbers: { att: [2, 0.3], hp: [2, 0.4] },
    superNumbers: { att: [4, 0.6], hp: [4, 0.8] },
    talent: {
      name: '竹林',
      kind: talentKinds.summons,
      numbers: { att: [1, 2, 3], hp: [1, 2, 3] },
      text: '召唤的精灵+n攻击、+n生命',
    },
  },
  ningmeng: {
    text: '#阵亡#时，敌方队尾会出现一个n攻击、n生命的柠檬僵尸；对战首领时不会出现',
    numbers: { att: 1, hp: 1 },
    talent: {
      name: '酸劲',
      kind: talentKinds.strength,
      numbers: { att: [2, 4, 7], hp: [1, 2, 4] },
      text: '登场时+n攻击、+n生命',
    },
  },
  fruit: {
    text: '#阵亡#时，变成一个随机的普通精灵，最高n阶[，而且是超级精灵]',
    numbers: { rank: [3, 0.2] },
    talent: {
      name: '惊喜',
      kind: talentKinds.strength,
      numbers: { att: [1, 2, 4], hp: [2, 4, 7] },
      text: '登场时+n攻击、+n生命',
    },
  },
  spark: {
    text: '#阵亡#时，m道闪电传给随机队友，每道使其+n攻击、+n生命；队友阵亡时，闪电继续传递，每个队友最多n道',
    numbers: { att: [1, 0.14], hp: [1, 0.14], most: [4, 0.14] },
    count: [2, 4],
    talent: {
      name: '雷鸣',
      kind: talentKinds.ownSkill,
      numbers: { chance: [20, 35, 50], times: [2, 2, 2] },
      text: '闪电使队友的普通攻击有n%的机会造成n倍伤害，直到生效1次',
    },
  },
};
