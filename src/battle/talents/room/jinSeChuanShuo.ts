import type { Plant } from '#src/battle/units/Plant';
import { RoomTalent } from './RoomTalent';

/** Makes the chosen unit super, once in a match. */
export class jinSeChuanShuo extends RoomTalent {
  protected override readonly isOnce = true;

  override choices(): readonly Plant[] {
    return this.battle.getAlivePlants(this.isLeft).filter((unit) => !unit.isSuperPlant());
  }
  override refusal(): string | null {
    return this.isReady ? null : '天赋已经发动过了!';
  }
  override use(unit?: Plant): null {
    this.state.uses++;
    this.act();
    if (unit && !unit.isSuperPlant()) unit.levelUpToTop();
    return null;
  }
}
