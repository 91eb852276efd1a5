import { SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';

const FIRST_BEHIND = 2;

/** Thunder comes over the enemies, then totems rise behind it. */
export const thunder = bossSkill(['harm', 'totems', 'hp', 'att'], {
  at: [SkillTime.GameBeginPre],
  plan: (boss, { harm, totems }) => ({
    targets: boss.foes(),
    harm,
    summons: Array.from({ length: totems }, () => boss.minion('towerMonsterTotem')),
  }),
  *perform(boss, { harm, summons }, { att, hp }) {
    boss.playSkillSkeAni();
    yield 0.2;
    const { clock, stage } = boss.battle;
    const show = (): void => {
      stage.effect('bossTotemLightingEff1', null, { isLeft: !boss.isLeft });
      clock.after(0.21, () => boss.storm('towerThunderEff', 0.21));
    };
    yield* boss.attackAll(harm, { hitDelay: 0.59, show });
    for (const [i, record] of summons.entries()) {
      yield boss.playFaGuangAni();
      yield* boss.ZhaoHuan(boss.place + FIRST_BEHIND + i, [record], {
        staysWhole: true,
        setup(totem) {
          totem.addTempData(hp, att);
          boss.addOtherBuff(totem, 0);
        },
      });
    }
  },
});
