import { topicOf } from '#engine';
import type { GameMgr } from './GameMgr';
import type { GameState } from './GameState';

/** In a topic, `this` is the whole run hub. It writes only those of its fields that it names. */
export const topic = topicOf<GameMgr, GameState>();
