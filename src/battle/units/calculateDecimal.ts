/** A whole number of the same sign; only nothing becomes 0. */
export const calculateDecimal = (value: number): number =>
  value === 0 ? 0 : Math.sign(value) * Math.max(1, Math.round(Math.abs(value)));
