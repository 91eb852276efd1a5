import { ActionPlant } from '#src/enums/ActionPlant';
import type { BossSkillRow, WorldBossRow } from '#src/tables/rows/index';

/** Health is the event's affair: all players strike the same boss. */
const bossRow = (bossid: number, cardname: string, attack: number, health: number): BossSkillRow => {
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
};

export const worldBossRows: readonly BossSkillRow[] = [
  bossRow(ActionPlant.boss_Nien, '年兽', 50, 999_999),
  bossRow(ActionPlant.boss_GodOfWealth, '财神', 40, 999_999),
  bossRow(ActionPlant.boss_GodOfWealth_GoldCoin, '小金币', 5, 50),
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
