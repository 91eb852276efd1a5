import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { BossSkillRow, FightCardRow, LevelRobotRow, WorldBossRow } from '#src/tables/rows/index';

/** The challenge bosses, weakest first. */
const challengers = {
  yangcongboss: '洋葱大王',
  xrqboss: '仙人球霸王',
  boss_dlj: '灯笼椒毒王',
  boss_danangua: '大南瓜国王',
  copyboss: '模仿果大师',
  lianpengboss: '莲蓬炮王',
  boss_pitaya: '火龙果龙王',
  jqhboss: '机器花铁霸',
  boss_bah: '彼岸花女巫',
  boss_blockMG: '黑玫瑰女王',
  boss_Wluobo: '白萝卜巨力王',
  boss_bwh: '霸王花女王',
  baleboss: '芭乐大胃王',
  pitayaboss: '冰焰火龙果',
  sparkboss: '闪电草雷王',
  boss_bamboo: '竹影大侠',
  yeziboss: '椰子铁壳王',
  shirenhuaboss: '食人花大嘴王',
  boss_pineapple: '菠萝刺头王',
  boss_yangtao: '杨桃审判官',
  boss_peanut: '花生老大',
  boss_mushroom: '毒蘑菇教主',
  boss_papaya: '木瓜暴脾气',
  boss_lianhua: '莲花仙子',
  boss_guazi: '瓜子团长',
  boss_spider: '蜘蛛草女王',
  boss_nepenthe: '猪笼草贪吃王',
  boss_seed: '百变种子王',
  boss_superSunFlower: '超级向日葵王',
  boss_luobo: '萝卜大祭司',
  boss_rluobo: '红萝卜猛将',
  boss_tanhua: '昙花月仙',
  boss_okra: '秋葵不倒翁',
  boss_burnfruits: '燃烧果炎王',
} satisfies Partial<Record<PlantName, string>>;

/** Most bosses also come in two worse forms. */
const difficulties = [
  { ending: '', prefix: '', strength: 1 },
  { ending: '_hard', prefix: '困难·', strength: 2 },
  { ending: '_lunatic', prefix: '地狱·', strength: 4 },
];

const ANY_SCHOOL = 100;

const bosses = difficulties.flatMap(({ ending, prefix, strength }, difficulty) =>
  Object.entries(challengers).flatMap(([unit, name], i) => {
    const id = ActionPlant[`${unit}${ending}` as PlantName] as number | undefined;
    return id === undefined
      ? []
      : [
          {
            id,
            difficulty,
            name: prefix + name,
            place: i + 1,
            attack: (10 + 4 * i) * strength,
            hp: (60 + 30 * i) * strength,
          },
        ];
  }),
);

/** The same numbers whatever the player's school; what a school changes comes with the bosses' skills. */
function bossRow(bossid: number, cardname: string, attack: number, health: number): BossSkillRow {
  const strength = `${attack}|${health}`;
  return {
    bossid,
    cardname,
    skillinfo: '',
    superNum1: 0,
    attackhp1: strength,
    attackhp2: strength,
    attackhp3: strength,
    attackhp4: strength,
    attackhp5: strength,
    attackhp6: strength,
    attackhp7: strength,
    attackhp8: strength,
    skillv1: '',
    skillv2: '',
    skillv3: '',
    skillv4: '',
    skillv5: '',
    skillv6: '',
    skillv7: '',
    skillv8: '',
  };
}

export const bossSheet: readonly BossSkillRow[] = [
  ...bosses.map((boss) => bossRow(boss.id, boss.name, boss.attack, boss.hp)),
  bossRow(ActionPlant.boss_Nien, '年兽', 50, 999_999),
  bossRow(ActionPlant.boss_GodOfWealth, '财神', 40, 999_999),
  bossRow(ActionPlant.boss_GodOfWealth_GoldCoin, '小金币', 5, 50),
];

/** One main level for each boss, all on the first map. */
export const bossLevelSheet: readonly LevelRobotRow[] = bosses.map(({ id, name, difficulty, place }) => ({
  ID: (difficulty + 1) * 1000 + place,
  mapNum: 1,
  challenge: difficulty + 1,
  belong: place,
  checkpoint: place,
  checkpointName: `第${place}关`,
  bossName: name,
  skill: id,
  condition: ANY_SCHOOL,
  reward: `1|1|${20 * (difficulty + 1)};1|2|${200 * (difficulty + 1)}`,
}));

const noSkills = {
  BossskillNum: 0,
  SkillName1: '',
  SkillName2: '',
  SkillName3: '',
  SkillName4: '',
  icon1: '',
  icon2: '',
  icon3: '',
  icon4: '',
};

export const worldBossSheet: readonly WorldBossRow[] = [
  { ID: 1, cardid: ActionPlant.boss_Nien, Bosstime: '12:00-14:00', ...noSkills },
  { ID: 2, cardid: ActionPlant.boss_GodOfWealth, Bosstime: '19:00-21:00', ...noSkills },
];

const towerHelpers = {
  tower_helpPear: ['鸭梨帮手', ActionPlant.pear],
  tower_helpSunFlower: ['向日葵帮手', ActionPlant.sunFlower],
  tower_helpLianPeng: ['莲蓬帮手', ActionPlant.lianpeng],
  tower_helpPitaya: ['火龙果帮手', ActionPlant.pitaya],
  tower_helpPapaya: ['木瓜帮手', ActionPlant.papaya],
  tower_helpGtMachine: ['罐头机帮手', ActionPlant.gtMachine],
  tower_helpBurnfruits: ['燃烧果帮手', ActionPlant.burnfruits],
  tower_helpSpider: ['蜘蛛草帮手', ActionPlant.spider],
  tower_helpBBSeed: ['百变种子帮手', ActionPlant.bbseed],
  tower_helpYouzi: ['柚子帮手', ActionPlant.youzi],
  tower_helpAgave: ['龙舌兰帮手', ActionPlant.agave],
} satisfies Partial<Record<PlantName, [name: string, plant: ActionPlant]>>;

export const towerHelperSheet: readonly FightCardRow[] = Object.entries(towerHelpers).map(([unit, [Card, SkillID]]) => {
  const id = ActionPlant[unit as PlantName];
  return { FightCard1: id, Card, FightCardSkill: -id, SkillID };
});
