import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Strikes all enemies before the fight. */
export const blow = bossSkill(['harm'], {
  at: [SkillTime.GameBeginPre],
  plan: (boss, { harm }) => ({ targets: boss.foes(), harm }),
  *perform(boss, { harm }) {
    boss.playSkillSkeAni();
    yield 0.2;
    yield* boss.attackAll(harm);
  },
});
