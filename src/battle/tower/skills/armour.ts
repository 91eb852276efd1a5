import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Comes in armour, which stops a part of each hit and breaks layer by layer. What is lost makes it stronger. */
export const armour = bossSkill(['layers', 'stops', 'loses', 'step', 'att'], {
  at: [SkillTime.GameBeginPre, SkillTime.AttackOver, SkillTime.SkillHurt],
  plan(boss, { layers, loses, step, att }, { skillTime }) {
    if (skillTime === SkillTime.GameBeginPre) return { targets: [boss], times: layers, isTalent: true };
    if (skillTime === SkillTime.AttackOver) boss.loseArmour(loses);
    const steps = Math.floor(boss._skill_1000025_loseMthjCount / step);
    if (!(steps > 0)) return null;
    boss._skill_1000025_loseMthjCount -= steps * step;
    return { targets: [boss], att: steps * att };
  },
  *perform(boss, { att, isTalent: isOpening, times }) {
    if (!isOpening) {
      yield boss.gain(0, att);
      return;
    }
    yield boss.playSkillSkeAni();
    boss.effect('shieldIn');
    boss.mthj_count = times;
  },
});
