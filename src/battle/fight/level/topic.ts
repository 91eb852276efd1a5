import type { GameFighting_Level } from '../GameFighting_Level';

/** In a topic of the adventure's fight, `this` is its panel. */
export const levelTopic = <T extends object>(methods: T & ThisType<GameFighting_Level>): T => methods;
