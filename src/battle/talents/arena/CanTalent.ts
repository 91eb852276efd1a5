import type { FoodName } from '#src/battle/foods/Food';
import type { Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Gives a can of the talent's level; the unit that eats it carries the talent into the fight. */
export abstract class CanTalent extends ArenaTalent {
  protected abstract readonly can: FoodName;
  /** False if only the can is seen, and not where it comes from. */
  protected readonly glows: boolean = true;

  protected get isGiven(): boolean {
    return this.side.guanTouFoods.some((can) => can?.name === this.can);
  }

  /** A player who comes back to the preparation may have the can already. */
  override *use(): Steps {
    const { stage } = this.battle;
    const place = this.isGiven ? -1 : this.side.putGT({ name: this.can, gtlv: this.state.level });
    this.done();
    if (place >= 0) yield Math.max(this.act(), stage.can(place, this));
  }
  /** The talent is heard when it works, not when it gives its can. */
  protected override act(): number {
    return this.glows ? this.battle.stage.talent(this.isLeft) : 0;
  }
}
