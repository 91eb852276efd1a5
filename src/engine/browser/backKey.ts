import { director } from '../core/Director';
import { pressWayOut } from '../touch/WayOut';

/** What the page's history remembers of a player who isn't at home. */
const AWAY = 'away';
/** Moving in the history calls off a reload that has just begun. Nobody reloads so long after he came home. */
const SETTLED_MS = 5000;

/**
 * The back key of a phone, and the browser's own arrow, leave a window or a page of the game. Only while the player
 * is at home they leave the page, as everywhere.
 */
export function followBackKey(isAtHome: () => boolean): void {
  // One more step in the history, which the key takes back in the page's stead.
  const isOnStep = (): boolean => history.state === AWAY;
  let hasStep = isOnStep();
  let isMoving = false;
  let isTouched = false;
  // Browsers pass over steps that no touch has led to.
  window.addEventListener('pointerup', () => {
    isTouched = true;
  });
  let cameHome: number | null = null;
  window.addEventListener('beforeunload', () => {
    isMoving = true;
  });
  window.addEventListener('popstate', () => {
    const isKey = !isMoving && !isOnStep();
    isMoving = false;
    if (!isKey) return;
    if (isAtHome()) history.back();
    else pressWayOut();
  });
  director.on('draw', () => {
    const isHome = isAtHome();
    cameHome = isHome ? (cameHome ?? performance.now()) : null;
    if (isMoving || isHome !== isOnStep()) return;
    if (cameHome !== null && performance.now() - cameHome < SETTLED_MS) return;
    if (isOnStep() || hasStep) {
      isMoving = true;
      history.go(isOnStep() ? -1 : 1);
    } else if (isTouched) {
      history.pushState(AWAY, '');
      hasStep = true;
    }
  });
}
