import type { FoodName } from '#src/battle/foods/Food';
import type { Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Brings a can at its own level; whoever eats it carries the talent into the fight. */
export abstract class CanTalent extends ArenaTalent {
  protected abstract readonly can: FoodName;

  override *use(): Steps {
    const { stage } = this.battle;
    const place = this.side.putGT({ name: this.can, gtlv: this.state.level });
    this.done();
    if (place >= 0) yield Math.max(this.act(), stage.can(place, this));
  }
}
