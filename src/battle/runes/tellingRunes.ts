import { OrangeRune } from './OrangeRune';

/** Does nothing but tell its wearer's skill one number. */
abstract class TellingRune extends OrangeRune {
  get value(): number {
    return this.numbers[0] ?? 0;
  }
}

/** The percentage by which the partner of its wearer is hurt less. */
export class baiwuchangRune extends TellingRune {}
/** The percentage of its strength that the units it calls get. */
export class heiwuchangRune extends TellingRune {}
/** The percentage of the damage held off by its wearer that heals the wearer. */
export class jqhRune extends TellingRune {}
/** How many more seeds its wearer can hold. */
export class lianpengRune extends TellingRune {}
/** The percentage by which its wearer is hurt less without its shell. */
export class yeziRune extends TellingRune {}
