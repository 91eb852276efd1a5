export type * from './bosses';
export type * from './levels';
export type * from './plants';
export type * from './player';
export type * from './runs';
