import { type Plan, SkillTime } from '#src/battle/units/kit';
import { bossSkill } from '../BossSkill';
import type { TowerBossPlant } from '../TowerBossPlant';

/** Where a boss stands on its floor. */
const OWN_PLACE = 2;

const mushrooms = (boss: TowerBossPlant, count: number): Plan => ({
  summons: Array.from({ length: count }, () => ({ name: 'towerMonsterMushroom', eatNum: 0, cultivateLV: 1 })),
  index: boss.place,
});

/** Leaves mushrooms when it dies. Once they have fallen, a double comes, up to `lives` times; it leaves some, too. */
export const revival = bossSkill(['count', 'att', 'hp', 'lives'], {
  at: [SkillTime.SelfDie, SkillTime.TeamOneDie],
  plan(boss, { count, lives }, { skillTime, trigger }) {
    if (boss.isClone()) return null;
    if (skillTime === SkillTime.SelfDie || trigger?.plantType === boss.plantType) return mushrooms(boss, count);
    if (boss._relifeTime >= lives || boss.team().length > 0) return null;
    boss._relifeTime++;
    return { summons: [{ name: boss.name, eatNum: 0, cultivateLV: 1 }], index: OWN_PLACE, isTalent: true };
  },
  *perform(boss, { index, isTalent: isDouble, summons }, { att, hp }) {
    if (isDouble) {
      yield* boss.ZhaoHuan(index, summons, { isRevival: true });
      return;
    }
    yield* boss.ZhaoHuan(index, summons, {
      setup(mushroom, place) {
        mushroom.addTempData(hp, att);
        boss.addOtherBuff(mushroom, place);
      },
    });
  },
});
