/** Opponents: one plant, with the health and attack that it has gained. Any two plants beat the weak one. */
export const WEAK = '21|0|1|0|0';
export const STRONG = '3|0|1|99|99';
