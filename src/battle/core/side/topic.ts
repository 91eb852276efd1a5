import type { playerMgr } from './playerMgr';

/** In a topic, `this` is the whole side. */
export const topic = <T extends object>(methods: T & ThisType<playerMgr>): T => methods;
