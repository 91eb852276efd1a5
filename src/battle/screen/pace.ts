import { director } from '#engine';

/**
 * How much longer things are seen than the battle's speed leaves them: in fast fights numbers and effects would be gone
 * before anybody has read them.
 */
export const lingering = (): number => Math.sqrt(Math.max(1, director.speed));
