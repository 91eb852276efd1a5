import type { FoodName } from '#src/battle/foods/Food';
import { type BattleEvent, SkillTime, type Steps } from '../kit';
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
    const place = this.isGiven ? -1 : this.side.putGT({ name: this.can, gtlv: this.state.level });
    if (this.isGiven) this.done();
    if (place >= 0) yield Math.max(this.glow(), this.battle.stage.can(place, this));
  }
  /** Vegetables may have taken all places before the talent was picked: its can comes when one of theirs is eaten. */
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.SelfEatGT && !this.isOver ? this.use() : null;
  }
}
