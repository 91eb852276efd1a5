import { type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import type { boss_bamboo } from './boss_bamboo';
import { Follower } from './Follower';

/** A shadow of `boss_bamboo`. When the last one has fallen, the boss is back as it was. */
export class boss_bamboo_fs extends Follower {
  override skillTime = [SkillTime.SelfDie];
  boss: boss_bamboo | null = null;

  override plan(): Plan | null {
    const { boss } = this;
    if (!boss || boss.isRelifeBoss || this.team().some((unit) => unit instanceof boss_bamboo_fs)) return null;
    boss.isRelifeBoss = true;
    return { summons: [{ ...boss.ownRecord, baseData: boss.tempVal }], index: 2 };
  }

  override *perform({ index, summons }: Aim): Steps {
    const { hurtTime } = this.boss!;
    yield* this.ZhaoHuan(index, summons, {
      isRevival: true,
      setup: (boss) => {
        (boss as boss_bamboo).hurtTime = hurtTime;
      },
    });
  }
}
