export { mandela } from './mandela';
