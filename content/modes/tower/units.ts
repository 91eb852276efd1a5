import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { SkillTime as T } from '#src/enums/skill';
import type { TowerBossRow, TowerBossSkillRow } from '#src/tables/server/index';

interface Facts {
  name: string;
  strength: readonly [attack: number, health: number];
  /** One line a skill; "n" marks the numbers in turn, "#" the words to colour. */
  text: string;
  numbers: readonly number[];
}

interface BossFacts extends Facts {
  /** The game's number for the boss's skill. */
  skill: number;
  /** The monsters into which the boss splits. */
  pieces?: readonly PlantName[];
  /** The helper that is good against the boss. */
  helper: PlantName;
}

const opening = [T.GameBeginPre];
const opponents = [T.AttackOver];
const falling = [T.GameBeginPre, T.TeamOneDie];

/** The moments at which each skill acts, by the skill's number. */
const moments: Readonly<Record<number, readonly T[]>> = {
  1: opening,
  2: opponents,
  3: opponents,
  4: falling,
  5: falling,
  6: [T.KilledEnemy],
  7: opening,
  8: [T.GameBeginPre, T.KilledEnemy],
  9: opening,
  10: [T.SelfDie, T.TeamOneDie],
  11: opening,
  12: opponents,
  13: [T.GameBeginPre, T.AttackOver],
  14: [T.GameBeginPre, T.AttackOver],
  15: falling,
  16: falling,
  17: [T.GameBeginPre, T.SelfDie, T.TeamOneDie],
  18: [T.GameBeginPre, T.SelfDie, T.TeamOneDie],
  19: [T.GameBeginPre, T.AttackOver, T.TeamOneDie],
  20: [T.GameBeginPre, T.AttackOver, T.KilledEnemy],
  21: opening,
  22: opening,
  23: [T.GameBeginPre, T.AttackOver],
  24: [T.GameBeginPre, T.KilledEnemy, T.KilledByTeamMate],
  25: [T.GameBeginPre, T.AttackOver, T.SkillHurt],
  26: [T.GameBeginPre, T.AttackOver],
  27: [T.GameBeginPre, T.AttackOver],
  28: [T.GameBeginPre, T.Attack, T.AttackOver],
  29: [T.GameBeginPre, T.AttackOver, T.SelfHunt],
  30: [T.Attack],
};

/** The tower's bosses in the order in which they come: three for each big level. */
export const towerBosses = {
  towerBossBale: {
    name: '芭乐魔将',
    skill: 1,
    strength: [20, 150],
    helper: 'tower_helpPear',
    text: '#战斗开始#时，对所有敌人造成n点伤害',
    numbers: [8],
  },
  towerBossViolet: {
    name: '紫罗兰魔药师',
    skill: 2,
    strength: [18, 150],
    helper: 'tower_helpLianPeng',
    text: '每经过n次#交锋#，获得n攻击',
    numbers: [2, 8],
  },
  towerBossPapaya: {
    name: '木瓜叉将',
    skill: 3,
    strength: [20, 130],
    helper: 'tower_helpPitaya',
    text: '每经过n次#交锋#，恢复n%的初始生命',
    numbers: [3, 12],
  },
  towerBossRluobo: {
    name: '红萝卜剑士',
    skill: 6,
    strength: [26, 190],
    helper: 'tower_helpLianPeng',
    text: '自己每击败n个敌人，召唤一个带#毒#的魔辣椒，额外获得n攻击和n生命',
    numbers: [2, 4, 10],
  },
  towerBossYouzi: {
    name: '柚子盾将',
    skill: 7,
    strength: [24, 170],
    helper: 'tower_helpLianPeng',
    text: '受到的#普通攻击#伤害减少n点',
    numbers: [6],
  },
  towerBossPansy: {
    name: '三色堇变脸王',
    skill: 12,
    strength: [24, 180],
    helper: 'tower_helpPear',
    text: '每经过n次#交锋#，获得n攻击；|每经过n次#交锋#，恢复n%的初始生命',
    numbers: [2, 6, 3, 8],
  },
  towerBossWalnut: {
    name: '核桃硬汉',
    skill: 4,
    strength: [16, 95],
    helper: 'tower_helpLianPeng',
    text: '#战斗开始#时分裂成三只花妖；它们全部倒下后，以初始的攻击和生命归来',
    numbers: [],
    pieces: ['towerMonsterSlhy_226', 'towerMonsterSlhy_227', 'towerMonsterSlhy_228'],
  },
  towerBossLongan: {
    name: '龙眼三眼怪',
    skill: 5,
    strength: [12, 70],
    helper: 'tower_helpPitaya',
    text: '#战斗开始#时分裂成三叶草小妖和两个幽冥战士；它们全部倒下后，以初始的攻击和生命归来',
    numbers: [],
    pieces: ['towerMonsterSyc', 'towerMonsterYmzs_222', 'towerMonsterYmzs_223'],
  },
  towerBossWluobo: {
    name: '白萝卜拳王',
    skill: 8,
    strength: [21, 160],
    helper: 'tower_helpYouzi',
    text: '攻击时#溅射#目标身后的1个敌人，造成自身攻击n%的伤害；每击败n个敌人，多溅射n个',
    numbers: [50, 2, 1],
  },
  towerBossCorn: {
    name: '玉米爆破手',
    skill: 9,
    strength: [27, 200],
    helper: 'tower_helpPapaya',
    text: '#战斗开始#时，召唤一团幽冥鬼火挡在前面，额外获得n攻击和n生命',
    numbers: [6, 30],
  },
  towerBossDaCong: {
    name: '大葱剑客',
    skill: 10,
    strength: [16, 95],
    helper: 'tower_helpPear',
    text: '#阵亡#时留下n个魔蘑菇，各额外获得n攻击和n生命；它们全部倒下后复活，每场战斗最多n次',
    numbers: [1, 4, 8, 1],
  },
  towerBossHeiwuchang: {
    name: '黑无常',
    skill: 13,
    strength: [24, 185],
    helper: 'tower_helpYouzi',
    text: '#战斗开始#时，对所有敌人造成n点伤害；|每经过n次#交锋#，恢复n%的初始生命',
    numbers: [16, 3, 10],
  },
  towerBossConvallaria: {
    name: '铃兰摇铃使',
    skill: 11,
    strength: [22, 170],
    helper: 'tower_helpLianPeng',
    text: '#战斗开始#时，己方获得n攻击和n生命，所有敌人失去n攻击和n生命',
    numbers: [8, 30, 8, 12],
  },
  towerBossPiphyllum: {
    name: '昙花夜影',
    skill: 14,
    strength: [26, 200],
    helper: 'tower_helpLianPeng',
    text: '受到的#普通攻击#伤害减少n点；|每经过n次#交锋#，获得n攻击',
    numbers: [10, 2, 10],
  },
  towerBossBlockMG: {
    name: '黑玫瑰刺客',
    skill: 15,
    strength: [18, 115],
    helper: 'tower_helpPitaya',
    text: '#战斗开始#时，对所有敌人造成n点伤害；|然后分裂成三只花妖；它们全部倒下后，以初始的攻击和生命归来',
    numbers: [8],
    pieces: ['towerMonsterSlhy_226', 'towerMonsterSlhy_227', 'towerMonsterSlhy_228'],
  },
  towerBossLianHua: {
    name: '莲花魔童',
    skill: 16,
    strength: [19, 114],
    helper: 'tower_helpPitaya',
    text: '#战斗开始#时分裂成两只花妖和幽冥战士；它们全部倒下后归来；|分裂后，己方获得n攻击和n生命，所有敌人失去n攻击和n生命',
    numbers: [3, 6, 3, 5],
    pieces: ['towerMonsterSlhy_226', 'towerMonsterYmzs_222', 'towerMonsterSlhy_227'],
  },
  towerBossBah: {
    name: '彼岸花引路人',
    skill: 17,
    strength: [16, 101],
    helper: 'tower_helpBurnfruits',
    text: '#战斗开始#时，对所有敌人造成n点伤害；|#阵亡#时留下n个魔蘑菇，各额外获得n攻击和n生命；它们全部倒下后复活，最多n次',
    numbers: [12, 1, 4, 8, 1],
  },
  towerBossQsh: {
    name: '七色花画师',
    skill: 19,
    strength: [14, 92],
    helper: 'tower_helpAgave',
    text: '每经过n次#交锋#，获得n攻击；|#战斗开始#时分裂成两只花妖和三叶草小妖；它们全部倒下后归来；|己方获得n攻击和n生命，所有敌人失去n攻击和n生命',
    numbers: [2, 8, 3, 6, 3, 5],
    pieces: ['towerMonsterSlhy_226', 'towerMonsterSlhy_228', 'towerMonsterSyc'],
  },
  towerBossYezi: {
    name: '椰子船长',
    skill: 18,
    strength: [16, 101],
    helper: 'tower_helpBurnfruits',
    text: '#战斗开始#时，对所有敌人造成n点伤害；|#阵亡#时留下n个魔蘑菇，各额外获得n攻击和n生命；它们全部倒下后复活，最多n次；|己方获得n攻击和n生命，所有敌人失去n攻击和n生命',
    numbers: [10, 1, 4, 6, 1, 4, 8, 3, 6],
  },
  towerBossQiuKui: {
    name: '秋葵刀客',
    skill: 20,
    strength: [30, 216],
    helper: 'tower_helpYouzi',
    text: '#溅射#目标身后的1个敌人，造成自身攻击n%的伤害；每击败n个敌人，多溅射n个；|召唤一团幽冥鬼火，额外获得n攻击和n生命；它每n次交锋，对所有敌人造成n点伤害；|每经过n次#交锋#，恢复n%的初始生命',
    numbers: [50, 2, 1, 10, 40, 2, 4, 3, 8],
  },
  towerBossYouzi2: {
    name: '柚子魔王',
    skill: 21,
    strength: [19, 158],
    helper: 'tower_helpBurnfruits',
    text: '普通攻击#带毒#，直接击倒敌人；#战斗开始#时，熔岩对所有敌人造成n点伤害',
    numbers: [20],
  },
  towerBossWluobo2: {
    name: '白萝卜魔王',
    skill: 22,
    strength: [23, 167],
    helper: 'tower_helpAgave',
    text: '#战斗开始#时，雷电对所有敌人造成n点伤害，并竖起n个回春图腾，各额外获得n生命和n攻击',
    numbers: [20, 2, 40, 10],
  },
  towerBossHeiwuchang2: {
    name: '黑无常大人',
    skill: 23,
    strength: [25, 194],
    helper: 'tower_helpYouzi',
    text: '每n次#交锋#，被击中的敌人获得1层#死亡印记#；每n层造成n点伤害，满n层时引爆，对所有敌人造成n点伤害；攻击溅射身后三个敌人，造成自身攻击n%、n%、n%的伤害',
    numbers: [1, 2, 12, 4, 18, 50, 40, 30],
  },
  towerBossPitaya: {
    name: '火龙果魔龙',
    skill: 24,
    strength: [36, 286],
    helper: 'tower_helpBurnfruits',
    text: '#战斗开始#时，烧掉所有敌人n%的生命，并分给他们共n层#火印#；每层使受到的普通攻击多n点伤害；阵亡者把火印传给队友',
    numbers: [20, 7, 5],
  },
  towerBossBroccoli: {
    name: '西兰花铁甲王',
    skill: 25,
    strength: [45, 320],
    helper: 'tower_helpLianPeng',
    text: '披着n层#铁甲#，每层使受到的伤害减少n点；每次受击失去n层，每失去n层就获得n攻击',
    numbers: [8, 5, 1, 2, 10],
  },
  towerBossBlackMG: {
    name: '黑玫瑰魔后',
    skill: 26,
    strength: [24, 155],
    helper: 'tower_helpBurnfruits',
    text: '#战斗开始#时，对所有敌人造成n点伤害，最强的敌人先变成只有n%攻击和n%生命的小绵羊；阵亡后以n%攻击和n%生命#复活#一次，之后每n次交锋再变一只',
    numbers: [16, 30, 30, 60, 50, 3],
  },
  towerBossGTMachine: {
    name: '罐头机轰炸王',
    skill: 27,
    strength: [35, 277],
    helper: 'tower_helpLianPeng',
    text: '#战斗开始#时，对所有敌人造成n点伤害；每n次#交锋#，把积攒的伤害的n%射向每个敌人；每n次交锋，恢复当前生命的n%',
    numbers: [20, 3, 20, 4, 12],
  },
  towerBossSuperSunFlower: {
    name: '烈日向日葵',
    skill: 28,
    strength: [28, 216],
    helper: 'tower_helpYouzi',
    text: '本大层每花掉n点#阳光#，它就获得n攻击和n生命；#战斗开始#时，对所有敌人造成n点伤害；第n次交锋起，每3次交锋再造成n点，每花掉n点阳光多n点',
    numbers: [20, 2, 10, 20, 4, 12, 40, 2],
  },
  towerBossYezi2: {
    name: '椰子毒船长',
    skill: 29,
    strength: [28, 216],
    helper: 'tower_helpPitaya',
    text: '#护盾#破裂n次交锋后重新获得n点护盾；有护盾时多n攻击，再经过n次交锋带上#毒#；生命低于n%时，攻击吸取n%的伤害',
    numbers: [2, 80, 15, 2, 40, 50],
  },
  towerBossJqh: {
    name: '机器花魔王',
    skill: 30,
    strength: [47, 451],
    helper: 'tower_helpAgave',
    text: '每次#攻击#前召唤n个南瓜僵尸，各有n攻击和n生命，自己失去n%的生命；失去生命的n%分给每个僵尸；他们轮流吸取n%的伤害，或多造成目标生命n%的伤害；只剩1点生命时不再召唤',
    numbers: [2, 11, 16, 35, 4, 28, 6],
  },
} satisfies { readonly [K in PlantName]?: BossFacts };

/** Monsters that stand on the floors, or that bosses summon. */
export const towerMonsters = {
  towerMonsterSyc: { name: '三叶草小妖', strength: [12, 50], text: '攻击溅射身后的敌人，造成n%的伤害', numbers: [50] },
  towerMonsterYmzs_222: {
    name: '幽冥战士·剑',
    strength: [10, 60],
    text: '队友每次交锋后，对所有敌人造成n点伤害',
    numbers: [2],
  },
  towerMonsterYmzs_223: {
    name: '幽冥战士·斧',
    strength: [14, 50],
    text: '队友每次交锋后，对所有敌人造成n点伤害',
    numbers: [2],
  },
  towerMonsterYmzs_224: {
    name: '幽冥战士·弓',
    strength: [18, 60],
    text: '队友每次交锋后，对所有敌人造成n点伤害',
    numbers: [3],
  },
  towerMonsterYmzs_225: {
    name: '幽冥战士·锤',
    strength: [22, 60],
    text: '队友每次交锋后，对所有敌人造成n点伤害',
    numbers: [3],
  },
  towerMonsterSlhy_226: { name: '花妖·粉', strength: [12, 80], text: '每次受伤后，受到的伤害增加n%', numbers: [20] },
  towerMonsterSlhy_227: { name: '花妖·橙', strength: [14, 80], text: '每次受伤后，受到的伤害增加n%', numbers: [20] },
  towerMonsterSlhy_228: { name: '花妖·绿', strength: [16, 90], text: '每次受伤后，受到的伤害增加n%', numbers: [15] },
  towerMonsterSlhy_229: { name: '花妖·蓝', strength: [20, 100], text: '每次受伤后，受到的伤害增加n%', numbers: [15] },
  towerMonsterSlhy_230: { name: '花妖·紫', strength: [24, 110], text: '每次受伤后，受到的伤害增加n%', numbers: [10] },
  towerMonsterYm: { name: '幽冥鬼火', strength: [8, 40], text: '每n次交锋，对所有敌人造成n点伤害', numbers: [2, 4] },
  towerMonsterPepper: { name: '魔辣椒', strength: [6, 10], text: '自带毒，最多n次攻击直接击倒敌人', numbers: [1] },
  towerMonsterMushroom: { name: '魔蘑菇', strength: [6, 20], text: '阵亡时毒倒击败它的敌人，最多n次', numbers: [1] },
  towerMonsterTotem: {
    name: '回春图腾',
    strength: [6, 40],
    text: '首领每n次交锋恢复n%的初始生命；图腾每次受伤后，受到的伤害增加n%；每恢复n次，首领带上毒',
    numbers: [3, 8, 20, 2],
  },
  towerMonsterZombie: { name: '南瓜僵尸', strength: [1, 1], text: '由首领召唤', numbers: [] },
} satisfies { readonly [K in PlantName]?: Facts };

/** What the tower's page says of a skill, in a few words. */
const [blast, growth, healing, splits, revives, halo] = [
  '开场轰击',
  '越战越勇',
  '战斗恢复',
  '分裂归来',
  '死后复活',
  '强弱光环',
];
const lines: Readonly<Record<number, readonly string[]>> = {
  1: [blast],
  2: [growth],
  3: [healing],
  4: [splits],
  5: [splits],
  6: ['召唤魔辣椒'],
  7: ['减免伤害'],
  8: ['溅射扩散'],
  9: ['召唤鬼火'],
  10: [revives],
  11: [halo],
  12: [growth, healing],
  13: [blast, healing],
  14: ['减免伤害', growth],
  15: [blast, splits],
  16: [splits, halo],
  17: [blast, revives],
  18: [blast, revives, halo],
  19: [growth, splits, halo],
  20: ['溅射扩散', '召唤鬼火', healing],
  21: ['剧毒攻击', '熔岩喷发'],
  22: ['雷电风暴', '回春图腾'],
  23: ['死亡印记', '溅射攻击'],
  24: ['火印蔓延'],
  25: ['层层铁甲', growth],
  26: ['变羊魔法', revives],
  27: ['蓄能反击', healing],
  28: ['阳光之力'],
  29: ['护盾剧毒', '吸取生命'],
  30: ['召唤僵尸'],
};

const FIRST_SKILL = 1_000_000;

const boss = ([unit, facts]: [string, BossFacts]) => ({
  row: {
    bossId: ActionPlant[unit as PlantName],
    bossSkillId: String(-FIRST_SKILL - facts.skill),
    cardName: facts.name,
    star: ActionPlant[facts.helper],
  },
  facts,
  pieces: facts.pieces ?? [],
  skillTime: moments[facts.skill]!.join(','),
  short: lines[facts.skill]!.join('|'),
});

const monster = ([unit, facts]: [string, Facts]) => {
  const bossId = ActionPlant[unit as PlantName];
  const row = { bossId, bossSkillId: String(bossId), cardName: facts.name, star: 0 };
  return { row, facts, pieces: [], skillTime: '', short: facts.name };
};

const units = [...Object.entries(towerBosses).map(boss), ...Object.entries(towerMonsters).map(monster)];

export const towerBossConfig: readonly TowerBossRow[] = units.map(({ row }) => row);

export const towerBossSkillConfig: readonly TowerBossSkillRow[] = units.map(
  ({ facts, pieces, row, short, skillTime }) => ({
    skillId: row.bossSkillId,
    skill0: short,
    skill1: facts.text,
    skill2: pieces.map((name) => ActionPlant[name]).join('|'),
    skill3: pieces.length > 0 ? '1' : '0',
    skillLv1: facts.numbers.join('|'),
    skillTime,
    attackHp1: facts.strength.join('|'),
  }),
);
