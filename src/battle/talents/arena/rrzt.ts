import type { Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Gives sunshine at once. */
export class rrzt extends ArenaTalent {
  override *use(): Steps {
    const [count = 0] = this.numbers;
    this.done();
    yield Math.max(this.act(), this.earn(count));
  }
}
