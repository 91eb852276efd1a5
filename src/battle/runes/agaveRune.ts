import { LuckyRune } from './OrangeRune';

/** Multiplies the splash that the agave's cans give to others. */
export class agaveRune extends LuckyRune {}
