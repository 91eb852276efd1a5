import type { boss_luobo } from './boss_luobo';
import { boss_totem } from './boss_totem';

/** The storm that multiplies the blows of its boss ends with it. */
export class boss_totem_wind extends boss_totem {
  protected override disarm(boss: boss_luobo): number {
    boss._windAddAtt = 0;
    return 0;
  }
}
