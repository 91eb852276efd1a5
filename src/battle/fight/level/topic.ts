import { topicOf } from '#engine';
import type { GameFighting } from '../GameFighting';
import type { GameFighting_Level } from '../GameFighting_Level';

/** In a topic of the adventure's fight, `this` is the whole panel. A topic writes only the fields that it names. */
export const levelTopic = topicOf<GameFighting_Level, GameFighting>();
