import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

const ALWAYS = 999_999;

/** Has a shield that comes back, behind which its blows become deadly. When it is badly hurt, its blows heal it. */
export const poisonShield = bossSkill(['pause', 'shield', 'att', 'poisonAfter', 'weak', 'drinks'], {
  at: [SkillTime.GameBeginPre, SkillTime.AttackOver, SkillTime.SelfHunt],
  plan(boss, { drinks, pause, poisonAfter, shield, weak }, { skillTime }) {
    if (skillTime === SkillTime.GameBeginPre) {
      boss._skill_1000029_dun_attCount = -1;
      return { targets: [boss], times: shield };
    }
    const isWeak = boss.getHp() < (boss.beginFightHpAndAtt.hp * weak) / 100;
    const state = { foodSkillTime: FoodSkillTime.PlantAttOver, foodState: FoodType.suckBlood } as const;
    if (isWeak) boss.setBuffState(BuffType.Temp, { ...state, parameter: [ALWAYS, drinks] });
    else boss._removeBuffState(FoodType.suckBlood, BuffType.Temp);
    if (boss.getProtectHP() <= 0) boss.removeZhongDuBuff(true);
    if (skillTime === SkillTime.SelfHunt) return null;
    if (boss.getProtectHP() > 0) boss._skill_1000029_zhongdu_attCount++;
    else boss._skill_1000029_dun_attCount++;
    const isBack = boss._skill_1000029_dun_attCount >= pause;
    const isDeadly = (isBack || boss.getProtectHP() > 0) && boss._skill_1000029_zhongdu_attCount >= poisonAfter;
    if (isBack) boss._skill_1000029_dun_attCount = -1;
    if (isDeadly) boss._skill_1000029_zhongdu_attCount = 0;
    return isBack || isDeadly ? { targets: [boss], times: isBack ? shield : 0, isTalent: isDeadly } : null;
  },
  *perform(boss, { isTalent: isDeadly, times }) {
    if (times > 0) {
      boss.updateProtecHP(times);
      yield boss.effect('shieldIn');
    }
    if (isDeadly) yield boss.addZhongDuBuff(true, false);
  },
});
