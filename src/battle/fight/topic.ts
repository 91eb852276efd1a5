import { topicOf } from '#engine';
import type { FightState } from './FightState';
import type { GameFighting } from './GameFighting';

/** In a topic, `this` is the whole panel. It writes only those of its fields that it names. */
export const topic = topicOf<GameFighting, FightState>();
