import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Somebody who strikes the whole row stands in front of it. */
export const fireSpirit = bossSkill(['att', 'hp', 'spare1', 'spare2'], {
  at: [SkillTime.GameBeginPre],
  plan: (boss) => ({ summons: [boss.minion('towerMonsterYm')] }),
  *perform(boss, { summons }, { att, hp }) {
    yield boss.playFaGuangAni();
    yield* boss.ZhaoHuan(0, summons, {
      staysWhole: true,
      setup(spirit) {
        spirit.addTempData(hp, att);
        boss.addOtherBuff(spirit, 0);
      },
    });
  },
});
