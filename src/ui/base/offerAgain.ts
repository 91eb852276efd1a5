import { gg } from '#src/framework/gg';
import type { BaseClass } from './BaseClass';

type Asking = Pick<BaseClass, '$'> & { _onBtAgain(): unknown };

/** Shows or hides the button that repeats an unanswered request. Once the server is back, the page asks by itself. */
export function offerAgain(page: Asking, isMissed: boolean): void {
  page.$('_btAgain')!.active = isMissed;
  if (isMissed) gg.eventManager.onOnce('ServerIsBack', page._onBtAgain, page);
  else gg.eventManager.off('ServerIsBack', page._onBtAgain, page);
}
