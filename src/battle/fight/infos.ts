import { topic } from './topic';

/** Tells about what the player touches. */
export const infos = topic({
  hideAllInfoWin(): void {},
});
