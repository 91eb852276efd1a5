export { baiwuchang } from './baiwuchang';
export { burnfruits } from './burnfruits';
export { convallaria } from './convallaria';
export { crystalFlower } from './crystalFlower';
export { heiwuchang } from './heiwuchang';
export { mandela } from './mandela';
export { piphyllum } from './piphyllum';
export { seaweed } from './seaweed';
