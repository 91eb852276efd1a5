import type { MainUI } from './MainUI';

/** In a topic, `this` is the whole lobby. */
export const topic = <T extends object>(methods: T & ThisType<MainUI>): T => methods;
