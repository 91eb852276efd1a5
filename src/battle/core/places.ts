import type { Plant } from '#src/battle/units/Plant';
import { PLACE_WIDTH } from './lengths';
import { topic } from './topic';

/** Where units stand on the screen: the rows face each other, the front units in the middle. */
export const places = topic({
  /** The x at which units of a place stand; `place` 0 is the front. */
  xOfPlace(place: number, isLeft: boolean): number {
    return isLeft ? -PLACE_WIDTH * place : PLACE_WIDTH * (place + 1);
  },

  /** The x at which a living unit of the row stands once the gaps are closed. */
  placeOf(unit: Plant): number {
    let place = 0;
    for (const other of this.getAllPlants(unit.isLeft)) {
      if (!other || other.isDie) continue;
      place = other.fixedPlace ?? place;
      if (other === unit) break;
      place++;
    }
    return this.xOfPlace(place, unit.isLeft);
  },

  /** Closes the gaps between the living units. Returns the seconds until all have arrived; `yield` them to wait. */
  closeUp(isLeft: boolean): number {
    let place = 0;
    let seconds = 0;
    for (const unit of this.getAllPlants(isLeft)) {
      if (!unit || unit.isDie) continue;
      place = unit.fixedPlace ?? place;
      const x = this.xOfPlace(place, isLeft);
      if (unit.x !== x && !unit.staysPut) seconds = Math.max(seconds, this.stage.slide(unit, x));
      place++;
    }
    return seconds;
  },

  closeUpBoth(): number {
    return Math.max(this.closeUp(true), this.closeUp(false));
  },
});
