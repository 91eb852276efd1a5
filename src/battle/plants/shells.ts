export { chestnut } from './chestnut';
export { longan } from './longan';
export { nut } from './nut';
export { pineapple } from './pineapple';
