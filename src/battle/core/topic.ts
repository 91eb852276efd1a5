import { topicOf } from '#engine';
import type { Battle } from './Battle';
import type { BattleState } from './BattleState';

/** In a topic, `this` is the whole battle. A topic writes only the fields that it names. */
export const topic = topicOf<Battle, BattleState>();
