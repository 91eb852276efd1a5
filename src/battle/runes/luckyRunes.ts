import { LuckyRune } from './OrangeRune';

/** Multiplies what a vegetable gains when somebody eats a can. */
export class broccoliRune extends LuckyRune {}
/** Multiplies the attack that its death leaves to the ghosts. */
export class lucidumRune extends LuckyRune {}
/** Multiplies what a fruit takes from a plant of the shop. */
export class pearRune extends LuckyRune {}
/** Multiplies what the ghosts gain from each death skill. */
export class piphyllumRune extends LuckyRune {}
/** Both multiply what a shell gains. */
export class walnutRune extends LuckyRune {}
export class youziRune extends LuckyRune {}
