import { OrangeRune } from './OrangeRune';

/** Now and then its wearer swallows more plants of the shop. The rune sets the part of their strength that it gains. */
export class baleRune extends OrangeRune {
  more(): { count: number; share: number } {
    const [chance = 0, share = 0, count = 0] = this.numbers;
    return { share, count: this.checkProbability(chance) ? count : 0 };
  }
}
