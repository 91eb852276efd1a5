import type { boss_luobo } from './boss_luobo';
import { boss_totem } from './boss_totem';

/** Limits what a single hit can take from its boss. */
export class boss_totem_iron extends boss_totem {
  protected override arm(boss: boss_luobo): number {
    boss.attProtect = true;
    return boss._showGuoKe();
  }
  protected override disarm(boss: boss_luobo): number {
    boss.attProtect = false;
    return boss.effect('shieldOut');
  }
}
