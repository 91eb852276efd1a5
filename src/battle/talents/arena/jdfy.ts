import type { Plant } from '../kit';
import { Gift } from './Gift';

/** Gives some units a shell. */
export class jdfy extends Gift {
  protected override readonly look = 'talentShellEff';
  protected override give(unit: Plant): number {
    return unit.addGuoKeBuff({ isLent: true });
  }
}
