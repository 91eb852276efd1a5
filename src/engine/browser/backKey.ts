import { director } from '../core/Director';
import { findWayOut, pressWayOut } from '../touch/WayOut';

/** Each press takes one, also while the page is too busy to answer; one more would leave it. */
const STEPS = 3;
/** Who has just come home may have pressed the key once too often. */
const REST_MS = 1000;
/** Moving in the history calls off a reload that has just begun. Nobody reloads so long after he came home. */
const SETTLED_MS = 5000;
/** Too much work for every frame. */
const LOOK_MS = 200;
/** After so many looks a move in the history won't come any more: another press has called it off. */
const MOVE_LOOKS = 5;
/** The same of a reload. */
const RELOAD_LOOKS = 50;

/**
 * The back key of a phone, and the browser's own arrow, leave a window or a page of the game. Only where the player
 * rests at home, with nothing left to close, they leave the page, as everywhere.
 */
export function followBackKey(isAtHome: () => boolean): void {
  // More steps in the history, which the key takes back in the page's stead. Each remembers its number.
  const here = (): number => Number(history.state) || 0;
  let step = here();
  let top = step;
  let waits = 0;
  let isGoingDown = false;
  let isLeaving = false;
  let isTouched = false;
  let cameHome: number | null = null;
  let lookedAt = -LOOK_MS;

  const look = (): void => {
    lookedAt = performance.now();
    cameHome = isAtHome() && !findWayOut() ? (cameHome ?? lookedAt) : null;
  };
  const hasRested = (ms: number): boolean => cameHome !== null && lookedAt - cameHome >= ms;
  const move = (to: number): void => {
    isGoingDown = to < step;
    waits = MOVE_LOOKS;
    history.go(to - step);
  };

  // Browsers pass over steps that no touch has led to.
  window.addEventListener('pointerup', () => {
    isTouched = true;
  });
  window.addEventListener('beforeunload', () => {
    waits = RELOAD_LOOKS;
  });
  window.addEventListener('popstate', () => {
    const isKey = here() < step && !isGoingDown;
    step = here();
    isGoingDown = false;
    waits = 0;
    if (isKey) {
      look();
      isLeaving = hasRested(REST_MS);
      if (!isLeaving) pressWayOut();
    }
    if (!isLeaving) {
      // At once: without the steps, the next presses would leave the page.
      if (isKey) move(top);
    } else if (step > 0) move(0);
    else {
      isLeaving = false;
      history.back();
    }
  });
  director.on('draw', () => {
    if (performance.now() - lookedAt < LOOK_MS) return;
    look();
    if (waits > 0) {
      waits--;
      return;
    }
    isGoingDown = false;
    isLeaving = false;
    if (hasRested(REST_MS)) {
      if (step > 0 && hasRested(SETTLED_MS)) move(0);
    } else if (step < top) move(top);
    else if (cameHome === null && isTouched) {
      while (top < STEPS) history.pushState(++top, '');
      step = top;
    }
  });
}
