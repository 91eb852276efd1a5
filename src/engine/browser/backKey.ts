import { director } from '../core/Director';
import { findWayOut, pressWayOut } from '../touch/WayOut';

/**
 * Number of extra history entries. Each press of the back key uses one up, also while the page is too busy to react;
 * one press more would leave the page.
 */
const STEPS = 3;
/** A player who has just come home may have pressed the key once too often; only later presses leave the page. */
const REST_MS = 1000;
/**
 * The extra entries are only given up this long after the player came home: moving in the history cancels a reload that
 * has just begun, and by then nobody reloads any more.
 */
const SETTLED_MS = 5000;
/** How often to check whether the player is at home, which is too much work for every frame. */
const LOOK_MS = 200;
/** A move in the history that hasn't come after so many checks won't come any more: another press has cancelled it. */
const MOVE_LOOKS = 5;
/** Once the page has begun to reload, the history is left alone for so many checks. */
const RELOAD_LOOKS = 50;
/** A way that leads out of the page, beyond its first entry. */
const OUT = -1;

/**
 * The back key of a phone and the browser's back arrow leave a window or a screen of the game. They only leave the page
 * once the player has been at home for a while, with nothing left to close.
 */
export function followBackKey(isAtHome: () => boolean): void {
  // The key goes back through extra history entries instead of leaving the page. Each entry stores its number.
  const here = (): number => Number(history.state) || 0;
  let step = here();
  let top = step;
  /** The entry to which the page itself is moving; null while it isn't. */
  let goal: number | null = null;
  let waits = 0;
  let isTouched = false;
  let cameHome: number | null = null;
  let lookedAt = -LOOK_MS;

  const look = (): void => {
    lookedAt = performance.now();
    cameHome = isAtHome() && !findWayOut() ? (cameHome ?? lookedAt) : null;
  };
  const hasRested = (ms: number): boolean => cameHome !== null && lookedAt - cameHome >= ms;
  const move = (to: number): void => {
    goal = to;
    waits = MOVE_LOOKS;
    history.go(Math.max(to, 0) - step);
  };
  const leave = (): void => {
    if (step > 0) move(OUT);
    else history.back();
  };

  // Browsers skip history entries that were added without a touch.
  window.addEventListener('pointerup', () => {
    isTouched = true;
  });
  window.addEventListener('beforeunload', () => {
    waits = RELOAD_LOOKS;
  });
  window.addEventListener('popstate', () => {
    const isKey = here() < step && (goal === null || goal >= step);
    const isLeaving = goal === OUT;
    step = here();
    goal = null;
    waits = 0;
    if (isKey) {
      look();
      if (hasRested(REST_MS)) leave();
      else {
        pressWayOut();
        // Returns to the last extra entry at once: otherwise the next presses would leave the page.
        move(top);
      }
    } else if (isLeaving) leave();
  });
  director.on('draw', () => {
    if (performance.now() - lookedAt < LOOK_MS) return;
    look();
    if (waits > 0) {
      waits--;
      return;
    }
    goal = null;
    if (hasRested(REST_MS)) {
      if (step > 0 && hasRested(SETTLED_MS)) move(0);
    } else if (step < top) move(top);
    else if (cameHome === null && isTouched) {
      while (top < STEPS) history.pushState(++top, '');
      step = top;
    }
  });
}
