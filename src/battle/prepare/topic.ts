import { topicOf } from '#engine';
import type { GamePlay } from './GamePlay';
import type { PrepareState } from './PrepareState';

/** In a topic, `this` is the whole panel. A topic writes only the fields that it names. */
export const topic = topicOf<GamePlay, PrepareState>();
