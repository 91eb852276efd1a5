import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import type { boss_zombie, Returning } from './boss_zombie';
import { challenger } from './ChallengeBossPlant';

/** Leaves followers behind, which can bring it back. */
export class boss_danangua extends challenger(['zombies', 'att', 'hp', 'times']) implements Returning {
  override skillTime = [SkillTime.SelfDie, SkillTime.GameBegin];
  override size = 1.9;
  ZHAOHUAN_TIME = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    const { zombies, att, hp, times } = this.s;
    if (skillTime === SkillTime.SelfDie) {
      const zombie = { name: 'boss_zombie', cultivateLV: 1, baseData: { hp, att } } as const;
      return this.leave(Array.from({ length: zombies }, () => zombie));
    }
    this.ZHAOHUAN_TIME = times;
    return null;
  }

  override *perform({ index, summons }: Aim): Steps {
    yield* this.ZhaoHuan(index, summons, {
      setup: (zombie) => {
        (zombie as boss_zombie).bossPlant = this;
      },
    });
  }

  override *onPlantZhanHuan(): Steps {
    yield this.battle.stage.skeleton(this, 'rebirth', 1, 1.3);
  }
}
