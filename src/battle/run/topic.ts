import type { GameMgr } from './GameMgr';

/** In a topic, `this` is the whole run hub. */
export const topic = <T extends object>(methods: T & ThisType<GameMgr>): T => methods;
