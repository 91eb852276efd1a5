import { type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import type { boss_luobo } from './boss_luobo';
import { Follower } from './Follower';

/** Stands where it was raised, and takes its power along when it falls. */
export abstract class boss_totem extends Follower {
  override skillTime = [SkillTime.SelfDie];
  override isTotem = true;
  fromPlant: boss_luobo | null = null;

  /** Gives the boss the power of this totem. Returns how many seconds that is shown. */
  protected arm(_boss: boss_luobo): number {
    return 0;
  }
  protected disarm(_boss: boss_luobo): number {
    return 0;
  }

  override *onPlantZhanHuan(): Steps {
    const { stage } = this.battle;
    stage.vanish(this, 0);
    this.sound('game/zhaoHuanY');
    this.effect('bossTotemEff');
    yield 0.33;
    stage.appear(this, this.x);
    const { fromPlant: boss } = this;
    if (!boss || boss.isDie) return;
    yield this.arm(boss);
    boss.refreshUI();
  }

  override plan(): Plan | null {
    const { fromPlant: boss } = this;
    return boss && !boss.isDie ? { targets: [boss] } : null;
  }
  override *perform(_aim: Aim): Steps {
    const boss = this.fromPlant!;
    yield this.disarm(boss);
    boss.refreshUI();
  }
}
