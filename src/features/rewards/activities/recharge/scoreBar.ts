/**
 * Returns how full the bar at the score `levels[i]` is, from 0 to 1. Each bar goes from the middle between the score
 * before and its own to the middle between its own and the next; the first begins at 0, and the last ends with its own
 * score.
 */
export function scoreBar(levels: readonly number[], i: number, score: number): number {
  const level = levels[i]!;
  const before = levels[i - 1] ?? 0;
  const next = levels[i + 1] ?? level;
  if (i === 0 && score <= level) return (score / level) * 0.5;
  const end = (level + next) / 2;
  if (score >= end) return 1;
  if (score >= level) return 0.5 + ((score - level) / (end - level)) * 0.5;
  const begin = (before + level) / 2;
  if (score < begin) return 0;
  return ((score - begin) / (level - begin)) * (i === levels.length - 1 ? 1 : 0.5);
}
