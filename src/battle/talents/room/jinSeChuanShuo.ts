import type { Plant } from '#src/battle/units/Plant';
import { RoomTalent } from './RoomTalent';

/** Makes the chosen unit super, once in a match. */
export class jinSeChuanShuo extends RoomTalent {
  protected override readonly isOnce = true;

  override refusal(): string | null {
    return this.state.uses > 0 ? '天赋已经发动过了!' : null;
  }
  override use(unit?: Plant): null {
    this.state.uses++;
    if (unit && !unit.isSuperPlant()) unit.levelUpToTop();
    return null;
  }
}
