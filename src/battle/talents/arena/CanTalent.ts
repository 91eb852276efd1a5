import type { FoodName } from '#src/battle/foods/Food';
import type { Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Gives a can of the talent's level; the unit that eats it carries the talent into the fight. */
export abstract class CanTalent extends ArenaTalent {
  protected abstract readonly can: FoodName;

  protected get isGiven(): boolean {
    return this.side.guanTouFoods.some((can) => can?.name === this.can);
  }

  /**
   * The talent is heard when it works, not when it gives its can. A player who comes back to the preparation may have
   * the can already.
   */
  override *use(): Steps {
    const isNew = !this.isGiven;
    const place = isNew ? this.side.putGT({ name: this.can, gtlv: this.state.level }) : -1;
    this.done();
    if (isNew) yield Math.max(this.glow(), place >= 0 ? this.battle.stage.can(place, this) : 0);
  }
}
