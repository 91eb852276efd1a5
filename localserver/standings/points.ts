import type { Pass } from './passes';

/**
 * Raises a pass whose levels are earned bit by bit; `needs` are the points from each level to the next. At the last
 * level, further points are only added up.
 */
export function addPoints(pass: Pass, needs: readonly number[], points: number): void {
  pass.points += points;
  for (let need = needs[pass.level]; need && pass.points >= need; need = needs[pass.level]) {
    pass.points -= need;
    pass.level++;
  }
}
