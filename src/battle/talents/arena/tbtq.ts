import type { Plant } from '../kit';
import { Gift } from './Gift';

/** Gives each unit of the row a shield. */
export class tbtq extends Gift {
  protected override readonly look = 'shieldIn';
  protected override readonly glows = false;

  protected override receivers(): readonly Plant[] {
    return this.battle.getAlivePlants(this.isLeft);
  }
  protected override give(unit: Plant): number {
    unit.updateProtecHP(this.numbers[0] ?? 0);
    return 0.3;
  }
}
