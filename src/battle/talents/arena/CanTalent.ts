import type { Steps } from '#src/battle/core/steps';
import type { FoodName } from '#src/battle/foods/Food';
import { ArenaTalent } from './ArenaTalent';

/** Brings a can, which takes the talent's numbers along into the fight. */
export abstract class CanTalent extends ArenaTalent {
  protected abstract readonly can: FoodName;

  override *use(): Steps {
    const place = this.side.putGT({ name: this.can, param: this.numbers });
    this.state.uses++;
    if (place >= 0) yield this.battle.stage.can(place);
  }
}
