import { services } from '#engine';

const NOTICED_MS = 800;

/**
 * Whether something that has come by itself at this real time (`services.wall.now()`) is so new that a tap on it is still
 * meant for what was there before.
 */
export const isTooNew = (since: number): boolean => Math.abs(services.wall.now() - since) < NOTICED_MS;
