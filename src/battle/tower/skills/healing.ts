import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Every few exchanges it regains a part of the health with which it began the fight. */
export const healing = bossSkill(['every', 'percent'], {
  at: [SkillTime.AttackOver],
  plan: (boss, { every, percent }) =>
    boss._attTime % every === 0
      ? { targets: [boss], hp: Math.floor((boss.beginFightHpAndAtt.hp * percent) / 100) }
      : null,
  *perform(boss, { hp }) {
    yield 0;
    boss.gain(hp, 0);
  },
});
