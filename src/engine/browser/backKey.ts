import { director } from '../core/Director';
import { findWayOut, pressWayOut } from '../touch/WayOut';

/** What the page's history remembers of a player who isn't at home. */
const AWAY = 'away';
/** Who has just come home may have pressed the key once too often. */
const REST_MS = 1000;
/** Moving in the history calls off a reload that has just begun. Nobody reloads so long after he came home. */
const SETTLED_MS = 5000;
/** Too much work for every frame. */
const LOOK_MS = 200;

/**
 * The back key of a phone, and the browser's own arrow, leave a window or a page of the game. Only where the player
 * rests at home, with nothing left to close, they leave the page, as everywhere.
 */
export function followBackKey(isAtHome: () => boolean): void {
  // One more step in the history, which the key takes back in the page's stead.
  const isOnStep = (): boolean => history.state === AWAY;
  let hasStep = isOnStep();
  let isMoving = false;
  let isTouched = false;
  let cameHome: number | null = null;
  let lookedAt = -LOOK_MS;

  const look = (): void => {
    lookedAt = performance.now();
    cameHome = isAtHome() && !findWayOut() ? (cameHome ?? lookedAt) : null;
  };
  const hasRested = (ms: number): boolean => cameHome !== null && lookedAt - cameHome >= ms;
  const move = (steps: number): void => {
    isMoving = true;
    history.go(steps);
  };

  // Browsers pass over steps that no touch has led to.
  window.addEventListener('pointerup', () => {
    isTouched = true;
  });
  window.addEventListener('beforeunload', () => {
    isMoving = true;
  });
  window.addEventListener('popstate', () => {
    const isKey = !isMoving && !isOnStep();
    isMoving = false;
    if (!isKey) return;
    look();
    if (hasRested(REST_MS)) {
      history.back();
      return;
    }
    pressWayOut();
    // At once: without the step, the next press would leave the page.
    move(1);
  });
  director.on('draw', () => {
    if (performance.now() - lookedAt < LOOK_MS) return;
    look();
    if (isMoving) return;
    if (isOnStep()) {
      if (hasRested(SETTLED_MS)) move(-1);
    } else if (cameHome === null && hasStep) move(1);
    else if (cameHome === null && isTouched) {
      history.pushState(AWAY, '');
      hasStep = true;
    }
  });
}
