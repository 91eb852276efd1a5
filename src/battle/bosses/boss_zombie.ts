import { type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import type { ChallengeBossPlant } from './ChallengeBossPlant';
import { Follower } from './Follower';

/** A boss that its followers can bring back. */
export interface Returning extends ChallengeBossPlant {
  /** How often its followers can still bring it back in this fight. */
  ZHAOHUAN_TIME: number;
}

/** The last one that falls brings its boss back. */
export class boss_zombie extends Follower {
  override skillTime = [SkillTime.SelfDie];
  bossPlant: Returning | null = null;

  override plan(): Plan | null {
    const { bossPlant: boss } = this;
    if (!boss || boss.ZHAOHUAN_TIME <= 0 || this.team().length > 0) return null;
    return { summons: [boss.ownRecord], index: 2 };
  }

  override *perform({ index, summons }: Aim): Steps {
    const left = this.bossPlant!.ZHAOHUAN_TIME - 1;
    yield* this.ZhaoHuan(index, summons, {
      isRevival: true,
      setup: (boss) => {
        (boss as Returning).ZHAOHUAN_TIME = left;
      },
    });
  }
}
