import { topicOf } from '#engine';
import type { GamePlay } from '../GamePlay';
import type { NomalGamePlay } from '../NomalGamePlay';

/** In a topic, `this` is the whole panel. A topic writes only the fields that it names. */
export const topic = topicOf<NomalGamePlay, GamePlay>();
