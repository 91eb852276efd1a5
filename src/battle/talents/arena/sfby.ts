import { LaterTalent } from './LaterTalent';

/** Gives sunshine for the fight of this round, and more of it if the fight wasn't won. */
export class sfby extends LaterTalent {
  protected override amount(): number {
    const [won = 0, lost = 0] = this.numbers;
    const [result] = this.state.facts;
    return result === undefined ? 0 : ([lost, won][result] ?? 0);
  }
}
