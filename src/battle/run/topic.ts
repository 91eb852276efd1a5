import { topicOf } from '#engine';
import type { GameMgr } from './GameMgr';
import type { GameState } from './GameState';

/** In a topic, `this` is the whole run hub. A topic writes only the fields that it names. */
export const topic = topicOf<GameMgr, GameState>();
