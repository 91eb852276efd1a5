import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Every few enemies that it has killed bring a pepper to its side. */
export const pepperOnKill = bossSkill(['kills', 'att', 'hp'], {
  at: [SkillTime.KilledEnemy],
  plan: (boss, { kills }, { trigger }) =>
    trigger === boss && boss._killNum % kills === 0 ? { summons: [boss.minion('towerMonsterPepper')] } : null,
  *perform(boss, { summons }, { att, hp }) {
    yield* boss.ZhaoHuan(0, summons, {
      staysWhole: true,
      setup(pepper) {
        pepper.addTempData(hp, att);
        boss.addOtherBuff(pepper, 0);
      },
    });
  },
});
