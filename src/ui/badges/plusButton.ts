import { type Node, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { CLICK_SOUND } from '../base/BaseClass';

/**
 * Calls `act` when the badge is touched anywhere, because the plus sign alone is too small to hit. Returns a function
 * to call when the badge is switched off.
 */
export function listenToPlus(badge: Node, plus: Node, act: () => void): () => void {
  const rest = plus.scale;
  badge.off('touchStart');
  badge.on('touchStart', (touch) => {
    touch.stop();
    stopTweens(plus);
    plus.scale = rest;
    tween(plus)
      .to(0.1, { scale: rest + 0.2 })
      .to(0.1, { scale: rest })
      .start();
    gg.audioMgr?.playEffect(CLICK_SOUND);
    act();
  });
  return () => {
    badge.off('touchStart');
    stopTweens(plus);
    plus.scale = rest;
  };
}
