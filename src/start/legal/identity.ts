// Only the end of the name is checked: what stands before it may be a family name in other letters.
const NAME = /[\u4e00-\u9fa5\uf900-\ufa2d·s]{2,10}$/;

const MONTH = '(0[1-9]|1[0-2])';
const DAY = '([012][1-9]|10|20|30|31)';
const LONG_NUMBER = new RegExp(`^[1-9]\\d{5}(18|19|20)\\d{2}${MONTH}${DAY}\\d{3}[\\dXx]$`);
const SHORT_NUMBER = new RegExp(`^[1-9]\\d{5}\\d{2}${MONTH}${DAY}\\d{2}[\\dXx]$`);

export const isRealName = (name: string): boolean => NAME.test(name);

/**
 * Whether a text has the form of an identity card's number, new or old. Only the server knows whether the number
 * exists.
 */
export const isIdentityNumber = (number: string): boolean => LONG_NUMBER.test(number) || SHORT_NUMBER.test(number);
