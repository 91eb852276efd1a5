export { convallaria } from './convallaria';
export { crystalFlower } from './crystalFlower';
export { mandela } from './mandela';
export { seaweed } from './seaweed';
