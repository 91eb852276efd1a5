/** Rounds to a whole number of the same sign; only 0 becomes 0. */
export const calculateDecimal = (value: number): number =>
  value === 0 ? 0 : Math.sign(value) * Math.max(1, Math.round(Math.abs(value)));
