import type { Steps } from '#src/battle/core/steps';
import type { Plant } from './Plant';

/** How far a web pulls a unit from this place in a second. */
export const pullFrom = (place: number): number => [500, 700, 900, 1100][place] ?? 1300;

/** A web pulls a unit to the front of its row, where it also gets the turn of the one who stood there. */
export function* pull(unit: Plant, front: Plant, height = 0): Steps {
  const { battle, isLeft, x } = unit;
  const { x: frontX } = front;
  const speed = pullFrom(unit.place);
  const side = battle.side(isLeft);
  side.swapInFight(unit, front.place);
  side.fixGamebeginpre_Gamebegin_arr(unit, front);
  yield Math.max(battle.stage.slide(unit, frontX, speed, height), battle.stage.slide(front, x, speed));
}
