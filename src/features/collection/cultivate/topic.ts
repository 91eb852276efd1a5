import type { CultivateMgr } from './CultivateMgr';

/** In a topic, `this` is the whole manager. */
export const topic = <T extends object>(methods: T & ThisType<CultivateMgr>): T => methods;
