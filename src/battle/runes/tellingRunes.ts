import { OrangeRune } from './OrangeRune';

/** Tells its plant one number. */
abstract class TellingRune extends OrangeRune {
  get value(): number {
    return this.numbers[0] ?? 0;
  }
}

/** The percentage by which the partner of its wearer is hurt less. */
export class baiwuchangRune extends TellingRune {}
/** The percentage of its strength that those whom it calls get. */
export class heiwuchangRune extends TellingRune {}
/** The percentage of what it holds off that heals it. */
export class jqhRune extends TellingRune {}
/** More seeds than without it. */
export class lianpengRune extends TellingRune {}
/** The percentage by which it is hurt less without its shell. */
export class yeziRune extends TellingRune {}
