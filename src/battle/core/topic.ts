import type { Battle } from './Battle';

/** In a topic, `this` is the whole battle. */
export const topic = <T extends object>(methods: T & ThisType<Battle>): T => methods;
