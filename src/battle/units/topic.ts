import type { Plant } from './Plant';

/** In a topic, `this` is the whole unit. */
export const topic = <T extends object>(methods: T & ThisType<Plant>): T => methods;
