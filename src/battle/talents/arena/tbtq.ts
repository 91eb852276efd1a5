import type { Plant } from '../kit';
import { Gift } from './Gift';

/** Gives each unit of the row a shield. */
export class tbtq extends Gift {
  protected override readonly look = 'shieldIn';
  protected override receivers(): readonly Plant[] {
    return this.battle.getAlivePlants(this.isLeft);
  }
  /** It is heard, but doesn't glow. */
  protected override act(): number {
    this.battle.stage.sound('talent/tbtq');
    return 0;
  }
  protected override give(unit: Plant): number {
    unit.updateProtecHP(this.numbers[0] ?? 0);
    return 0.3;
  }
}
