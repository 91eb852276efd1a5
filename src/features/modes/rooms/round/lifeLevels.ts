import type { BoxStyle } from '#engine';
import { boxes, color } from '#src/ui/kit/look';

/** The fewest lives of each level; below the last one, a player is out. */
const levels = [26, 15, 5, 1];

/** The fewer lives are left, the redder their plate. */
export const lifeStyles: readonly BoxStyle[] = [color.green, 0x8fae1f, 0xef8a2b, color.red, 0x8a8f99].map((fill) => ({
  ...boxes.health,
  fill,
  radius: 12,
}));

export const lifeLevel = (lives: number): number => {
  const level = levels.findIndex((least) => lives >= least);
  return level < 0 ? levels.length : level;
};
