import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Every few exchanges its attack grows. */
export const growth = bossSkill(['every', 'att'], {
  at: [SkillTime.AttackOver],
  plan: (boss, { every, att }) => (boss._attTime % every === 0 ? { targets: [boss], att } : null),
  *perform(boss, { att }) {
    yield boss.playFaGuangAni();
    boss.gain(0, att);
  },
});
