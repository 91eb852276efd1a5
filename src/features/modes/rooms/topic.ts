import { topicOf } from '#engine';
import type { PVPMgr } from './PVPMgr';
import type { PvpState } from './PvpState';

/** In a topic, `this` is the whole manager. It writes only those of its fields that it names. */
export const topic = topicOf<PVPMgr, PvpState>();
