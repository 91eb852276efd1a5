import { topicOf } from '#engine';
import type { playerMgr } from './playerMgr';
import type { SideState } from './SideState';

/** In a topic, `this` is the whole side. A topic writes only the fields that it names. */
export const topic = topicOf<playerMgr, SideState>();
