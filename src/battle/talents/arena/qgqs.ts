import { LaterTalent } from './LaterTalent';

/** Sunshine from the rival: his own preparation takes it from him. */
export class qgqs extends LaterTalent {
  protected override amount(): number {
    return this.numbers[0] ?? 0;
  }
}
