import { ActionPlant } from '#src/enums/ActionPlant';
import type { BossSkillRow, WorldBossRow } from '#src/tables/rows/index';

interface Numbers {
  text?: string;
  /** Groups of numbers, one for each skill. */
  skills?: readonly (readonly number[])[];
  /** By how much the third skill's numbers rise with the rounds. */
  growth?: number;
}

/** The same in every column. */
function bossRow(
  bossid: number,
  cardname: string,
  [attack, health]: readonly [attack: number, health: number],
  { text = '', skills = [], growth = 0 }: Numbers = {},
): BossSkillRow {
  const columns = [1, 2, 3, 4, 5, 6, 7, 8].map((column) => [
    [`attackhp${column}`, `${attack}|${health}`],
    [`skillv${column}`, skills.map((group) => group.join('|')).join()],
  ]);
  return {
    bossid,
    cardname,
    skillinfo: text,
    superNum1: growth,
    ...Object.fromEntries(columns.flat()),
  } as BossSkillRow;
}

/** Those who have no place on the map. The health of the world's bosses is the event's affair: all players strike the same one. */
export const worldBossRows: readonly BossSkillRow[] = [
  bossRow(ActionPlant.boss_Nien, '年兽', [60, 0], {
    text: '上阵不足5个精灵时，全部消灭；每#击倒敌人#，攻击永久增加；第5回合起，#战斗开始#时投掷火球；多次#受伤#后，猛扑最前面的三个敌人',
    skills: [[6], [5, 20], [4, 10]],
  }),
  bossRow(ActionPlant.boss_GodOfWealth, '财神', [50, 0], {
    text: '上阵不足5个精灵时，全部消灭；偶数回合打乱敌方的站位，奇数回合首次#受伤#时化成金币；第5回合起，多次#攻击后#降下金币雨',
    skills: [[2, 10, 20, 5], [0], [4]],
    growth: 4,
  }),
  bossRow(ActionPlant.boss_GodOfWealth_GoldCoin, '小金币', [15, 60]),
  bossRow(ActionPlant.peakQualifierBoss, '试炼官', [20, 300], {
    text: '#战斗开始#时，用龙卷风扫过敌方全体，造成1点伤害并吹掉果壳',
  }),
];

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
