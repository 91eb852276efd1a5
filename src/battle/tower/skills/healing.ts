import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Every few exchanges it gets a part of its first health. */
export const healing = bossSkill(['every', 'percent'], {
  at: [SkillTime.AttackOver],
  plan: (boss, { every, percent }) =>
    boss._attTime % every === 0
      ? { targets: [boss], hp: Math.floor((boss.beginFightHpAndAtt.hp * percent) / 100) }
      : null,
  *perform(boss, { hp }) {
    yield boss.playFaGuangAni();
    boss.gain(hp, 0);
  },
});
