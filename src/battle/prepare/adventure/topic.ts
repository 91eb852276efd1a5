import type { NomalGamePlay } from '../NomalGamePlay';

/** In a topic, `this` is the whole panel. */
export const topic = <T extends object>(methods: T & ThisType<NomalGamePlay>): T => methods;
