import type { Plant, Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Seconds until its light leaves for the unit, and those of the flight. */
const [GLOW, FLIGHT] = [0.63, 0.37];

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
    if (unit && !unit.isSuperPlant()) unit.levelUpToTop(false);
    // The unit is super already, so the run can be stored before the light has reached it.
    if (unit) this.battle.clock.run(this._shineOn(unit));
    return null;
  }
  private *_shineOn(unit: Plant): Steps {
    yield this.send([unit], () => 0, { delay: GLOW, seconds: FLIGHT });
  }
}
