import { LaterTalent } from './LaterTalent';

/** Sunshine for the fight of this round, more of it for a lost one. */
export class sfby extends LaterTalent {
  protected override amount(): number {
    const [won = 0, lost = 0] = this.numbers;
    const [result] = this.state.facts;
    return result === undefined ? 0 : ([lost, won][result] ?? 0);
  }
}
