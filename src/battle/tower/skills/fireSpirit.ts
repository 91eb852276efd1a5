import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

/** Calls a fire spirit that stands in front of it and strikes the whole enemy row. */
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
