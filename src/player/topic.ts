import { topicOf } from '#engine';
import type { UserMgr } from './UserMgr';
import type { UserState } from './UserState';

/** In a topic, `this` is the whole record. It writes only those of its fields that it names. */
export const topic = topicOf<UserMgr, UserState>();
