export { agave } from './agave';
export { beet } from './beet';
export { cabbage } from './cabbage';
export { dasuan } from './dasuan';
export { potato } from './potato';
export { spinach } from './spinach';
export { tomato } from './tomato';
export { yangcong } from './yangcong';
