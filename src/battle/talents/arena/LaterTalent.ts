import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Brings sunshine at the beginning of the round after it was picked. */
export abstract class LaterTalent extends ArenaTalent {
  protected abstract amount(): number;

  override get isOver(): boolean {
    return this.state.uses > 0 || this.age > 1;
  }
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.BeginBeiZhan && this.age === 1 && !this.isOver ? this._payOut() : null;
  }
  private *_payOut(): Steps {
    const amount = this.amount();
    this.done();
    if (amount > 0) yield Math.max(this.act(), this.earn(amount));
  }
}
