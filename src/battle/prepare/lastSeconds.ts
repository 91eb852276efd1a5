import { type Label, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { color } from '#src/ui/kit/look';

const LAST = 5;
const HURRIED = 0xffb09a;

/** Lets a countdown pulse and sound in its last seconds. `left` is in seconds. */
export function warnOfEnd(countDown: Label, left: number): void {
  const isLast = left > 0 && left <= LAST;
  countDown.color = isLast ? HURRIED : color.white;
  if (!isLast) return;
  gg.audioMgr?.playEffect('pvp/pvp_daojishi');
  tween(countDown.node).to(0.1, { scale: 1.4 }, 'sineOut').to(0.25, { scale: 1 }, 'backOut').start();
}
