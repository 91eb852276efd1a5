import type { boss_luobo } from './boss_luobo';
import { boss_totem } from './boss_totem';

/** Lets lightning follow the blows of its boss. */
export class boss_totem_lighting extends boss_totem {
  protected override arm(boss: boss_luobo): number {
    this.sound('fruit/totem_lighting');
    boss.lightingState = true;
    boss.playSkillSkeAni();
    return boss.effect('bossTotemLightingEff');
  }
  protected override disarm(boss: boss_luobo): number {
    boss.lightingState = false;
    return 0;
  }
}
