import type { PeakBattleMgr } from './PeakBattleMgr';

/** In a topic, `this` is the whole manager. */
export const topic = <T extends object>(methods: T & ThisType<PeakBattleMgr>): T => methods;
