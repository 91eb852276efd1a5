export { boss_danangua } from './boss_danangua';
export { boss_zombie } from './boss_zombie';
