import { LaterTalent } from './LaterTalent';

/** Gives sunshine for each enemy that falls in this round. */
export class ygss extends LaterTalent {
  protected override amount(): number {
    const [each = 0, most = 0] = this.numbers;
    const [kills = 0] = this.state.facts;
    return Math.min(each * kills, most);
  }
}
