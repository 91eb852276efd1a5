import type { GameFighting } from './GameFighting';

/** In a topic, `this` is the whole panel. */
export const topic = <T extends object>(methods: T & ThisType<GameFighting>): T => methods;
