import { topicOf } from '#engine';
import type { TowerGameMgr } from './TowerGameMgr';
import type { TowerState } from './TowerState';

/** In a topic, `this` is the whole manager. It writes only those of its fields that it names. */
export const topic = topicOf<TowerGameMgr, TowerState>();
