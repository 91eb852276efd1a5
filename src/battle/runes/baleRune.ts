import { OrangeRune } from './OrangeRune';

/** Now and then more plants of the shop follow the first one, each with another share of its strength. */
export class baleRune extends OrangeRune {
  more(): { count: number; share: number } {
    const [chance = 0, share = 0, count = 0] = this.numbers;
    return { share, count: this.checkProbability(chance) ? count : 0 };
  }
}
