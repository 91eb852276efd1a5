import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Its blows are deadly from the start, and lava comes over the enemies. */
export const lava = bossSkill(['harm'], {
  at: [SkillTime.GameBeginPre],
  plan: (boss, { harm }) => ({ targets: boss.foes(), harm }),
  *perform(boss, { harm }) {
    boss.addZhongDuBuff();
    boss.playSkillSkeAni();
    yield 0.2;
    yield* boss.attackAll(harm, { hitDelay: 1.17, show: () => boss.storm('towerLavaEff', 0.67) });
  },
});
