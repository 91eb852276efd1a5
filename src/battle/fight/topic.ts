import { topicOf } from '#engine';
import type { FightState } from './FightState';
import type { GameFighting } from './GameFighting';

/** In a topic, `this` is the whole panel. A topic writes only the fields that it names. */
export const topic = topicOf<GameFighting, FightState>();
