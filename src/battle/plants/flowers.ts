export { baihe } from './baihe';
export { bwh } from './bwh';
export { lbh } from './lbh';
export { lotus } from './lotus';
export { pugongying } from './pugongying';
export { violet } from './violet';
export { whiteMG } from './whiteMG';
export { yinghua } from './yinghua';
