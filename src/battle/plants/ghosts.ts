export { mandela } from './mandela';
export { seaweed } from './seaweed';
