import { topicOf } from '#engine';
import type { UserMgr } from './UserMgr';
import type { UserState } from './UserState';

/** In a topic, `this` is the whole record. A topic writes only the fields that it names. */
export const topic = topicOf<UserMgr, UserState>();
