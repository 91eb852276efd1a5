import type { GamePlay } from './GamePlay';

/** In a topic, `this` is the whole panel. */
export const topic = <T extends object>(methods: T & ThisType<GamePlay>): T => methods;
