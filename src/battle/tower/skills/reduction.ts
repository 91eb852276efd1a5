import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** The boss loses less health to blows. */
export const reduction = bossSkill(['less'], {
  at: [SkillTime.GameBeginPre],
  plan: (boss, { less }) => ({ targets: [boss], times: less }),
  *perform(boss, { times }) {
    boss.setSelfHurtSub(times);
    yield 0;
  },
});
