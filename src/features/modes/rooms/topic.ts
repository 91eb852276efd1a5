import type { PVPMgr } from './PVPMgr';

/** In a topic, `this` is the whole manager. */
export const topic = <T extends object>(methods: T & ThisType<PVPMgr>): T => methods;
