import { type Node, type NodeSpec, stopTweens, tween } from '#engine';
import { changeHearts, heartCells } from '#src/battle/fight/level/hearts';
import { box } from '#src/ui/kit/basic';
import { boxes } from '#src/ui/kit/look';

/** Seconds in which the row comes and goes. */
const FADE = 0.2;
/** Seconds for which the row is seen, and for how much longer with each heart that breaks or fills. */
const READING = 1.1;
const CHANGING = 0.3;

/** The player's lives after a round, above the board. */
export const lifeRow: NodeSpec = box('lifeRow', boxes.pill, { size: [780, 86], at: [-20, 216], active: false }, [
  heartCells('hearts'),
]);

/** Shows the hearts as before the last round, and lets those break that it has cost. A negative `lost` fills hearts. */
export function tellLives(row: Node, left: number, lost: number): void {
  hideLives(row);
  Object.assign(row, { active: true, opacity: 0, scale: 0.8 });
  changeHearts(row.need('hearts'), left + lost, left);
  tween(row)
    .to(FADE, { opacity: 255, scale: 1 })
    .delay(READING + CHANGING * Math.abs(lost))
    .to(FADE, { opacity: 0 })
    .call(() => hideLives(row))
    .start();
}

/** Hides the row at once. */
export function hideLives(row: Node): void {
  stopTweens(row);
  stopTweens(row.need('hearts'));
  row.active = false;
}
