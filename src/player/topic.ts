import type { UserMgr } from './UserMgr';

/** In a topic, `this` is the whole record. */
export const topic = <T extends object>(methods: T & ThisType<UserMgr>): T => methods;
