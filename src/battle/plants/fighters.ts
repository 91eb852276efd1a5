export { bah } from './bah';
export { corn } from './corn';
export { jzg } from './jzg';
export { wandou } from './wandou';
