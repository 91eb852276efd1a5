import type { TowerGameMgr } from './TowerGameMgr';

/** In a topic, `this` is the whole manager. */
export const topic = <T extends object>(methods: T & ThisType<TowerGameMgr>): T => methods;
