import { topicOf } from '#engine';
import type { CultivateMgr } from './CultivateMgr';
import type { CultivateState } from './CultivateState';

/** In a topic, `this` is the whole manager. It writes only those of its fields that it names. */
export const topic = topicOf<CultivateMgr, CultivateState>();
