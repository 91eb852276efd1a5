import type { boss_luobo } from './boss_luobo';
import { boss_totem } from './boss_totem';

/** Limits what a single hit can take from its boss. */
export class boss_totem_iron extends boss_totem {
  protected override arm(boss: boss_luobo): number {
    this.sound('game/getDunEff');
    boss.attProtect = true;
    return boss.effect('shieldIn');
  }
  protected override disarm(boss: boss_luobo): number {
    this.sound('game/loseDunEff');
    boss.attProtect = false;
    return boss.effect('shieldOut');
  }
}
