import { ActionPlant } from '#src/enums/ActionPlant';
import type { BossSkillRow, WorldBossRow } from '#src/tables/rows/index';

interface Numbers {
  /** The texts, one for each skill; "n" marks the skill's numbers in turn. */
  texts?: readonly string[];
  /** Groups of numbers, one for each skill. */
  skills?: readonly (readonly number[])[];
  /** By how much the damage of the coin rain rises with each round. */
  growth?: number;
}

/** A row that has the same numbers in every column. */
function bossRow(
  bossid: number,
  cardname: string,
  [attack, health]: readonly [attack: number, health: number],
  { texts = [], skills = [], growth = 0 }: Numbers = {},
): BossSkillRow {
  const columns = [1, 2, 3, 4, 5, 6, 7, 8].map((column) => [
    [`attackhp${column}`, `${attack}|${health}`],
    [`skillv${column}`, skills.map((group) => group.join('|')).join()],
  ]);
  return {
    bossid,
    cardname,
    skillinfo: texts.join('|'),
    superNum1: growth,
    ...Object.fromEntries(columns.flat()),
  } as BossSkillRow;
}

/** Bosses without a place on the map. The event keeps a world boss's health, since all players strike the same one. */
export const worldBossRows: readonly BossSkillRow[] = [
  bossRow(ActionPlant.boss_Nien, '年兽', [60, 0], {
    texts: [
      '上阵不足5个精灵时，全部消灭；每#击倒敌人#，攻击永久增加n点',
      '第5回合起，#战斗开始#时投掷n个火球，每个造成n点伤害',
      '每#受伤#n次，猛扑最前面的三个敌人，外加其生命n%的伤害',
    ],
    skills: [[6], [5, 20], [4, 10]],
  }),
  bossRow(ActionPlant.boss_GodOfWealth, '财神', [50, 0], {
    texts: [
      '第5回合起，每#攻击#n次降下金币雨，对敌方全体造成n到n点伤害，外加其生命的n%，逐回合增强',
      '上阵不足5个精灵时，全部消灭；偶数回合#战斗开始#时打乱敌方的站位',
      '奇数回合首次#受伤#时化成n枚金币（对金币的伤害不计），全部倒下后重新现身',
    ],
    skills: [[2, 10, 20, 5], [0], [4]],
    growth: 4,
  }),
  bossRow(ActionPlant.boss_GodOfWealth_GoldCoin, '小金币', [15, 60]),
  bossRow(ActionPlant.peakQualifierBoss, '试炼官', [20, 300], {
    texts: ['#战斗开始#时，用龙卷风扫过敌方全体，造成1点伤害并吹掉果壳'],
  }),
];

/** A time window of a world boss. `ID` names the boss's pictures, so it is the same in all windows of a boss. */
function windowOf(ID: number, cardid: number, Bosstime: string, skills: readonly (readonly [string, string])[]) {
  const [name, icon] = [0, 1].map((part) => [0, 1, 2, 3].map((i) => skills[i]?.[part] ?? '')) as [string[], string[]];
  return {
    ID,
    cardid,
    Bosstime,
    BossskillNum: skills.length,
    SkillName1: name[0]!,
    SkillName2: name[1]!,
    SkillName3: name[2]!,
    SkillName4: name[3]!,
    icon1: icon[0]!,
    icon2: icon[1]!,
    icon3: icon[2]!,
    icon4: icon[3]!,
  };
}

const nien = (time: string): WorldBossRow =>
  windowOf(1, ActionPlant.boss_Nien, time, [
    ['饕餮盛宴', 'feast'],
    ['烈焰爆竹', 'fireBalls'],
    ['猛兽扑击', 'pounce'],
  ]);
const godOfWealth = (time: string): WorldBossRow =>
  windowOf(2, ActionPlant.boss_GodOfWealth, time, [
    ['金币雨', 'coinRain'],
    ['财运流转', 'shuffle'],
    ['散财聚宝', 'coins'],
  ]);

/**
 * The time windows are spread over the day, so that players who only come in the morning or at night meet a boss as
 * well.
 */
export const worldBossSheet: readonly WorldBossRow[] = [
  nien('07:30-09:30'),
  godOfWealth('12:00-14:00'),
  nien('18:00-20:00'),
  godOfWealth('21:00-23:00'),
];
