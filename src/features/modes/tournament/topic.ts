import { topicOf } from '#engine';
import type { PeakBattleMgr } from './PeakBattleMgr';
import type { PeakState } from './PeakState';

/** In a topic, `this` is the whole manager. It writes only those of its fields that it names. */
export const topic = topicOf<PeakBattleMgr, PeakState>();
