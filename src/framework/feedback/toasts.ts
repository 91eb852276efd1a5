import { type Component, type ConcreteComponentClass, director, tween } from '#engine';
import type { Ecurrency } from '#src/enums/Ecurrency';
import { loadBundleConfig } from '../loading/loadByPath';
import { prefabs } from '../loading/prefabs';
import { Noticec } from '../notice/Noticec';
import { NoticeItem } from '../notice/NoticeItem';
import { findCanvas, makeNode } from './canvas';

/**
 * Seconds in which another message would lie on top of the last one. Counted by `director.realTime`, like the floating
 * of messages.
 */
const TOAST_GAP = 0.7;
const ITEM_GAP = 0.8;

/** Loads toasts ahead, as they may have to tell of a lost network. */
export const preloadToasts = (): void => void loadBundleConfig(prefabs.notice, 'prefab');

/** Short messages that float away. Those that come too close together wait for their turn. */
export function makeToasts() {
  let lastToastTime = Number.NEGATIVE_INFINITY;
  /** The last message that had to wait; it isn't repeated right after itself. */
  let lastSt = '';

  /** Whether a message may be shown now; false within `gap` seconds after the last one. */
  const takeTurn = (gap: number): boolean => {
    if (director.realTime - lastToastTime < gap) return false;
    lastToastTime = director.realTime;
    return true;
  };

  const toast = (text: string, highlight?: string, hasWaited = false): void => {
    if (takeTurn(TOAST_GAP)) {
      if (hasWaited) lastSt = text;
      void float('notice', Noticec, (tip) => tip.initData(text, highlight));
    } else if (text !== lastSt) {
      later(0.7, () => toast(text, undefined, true));
    }
  };

  /** Shows a message, whose parts between pairs of "#" are highlighted. */
  const showToast = (text: string, highlight?: string): void => toast(text, highlight);

  /** Shows how much of a currency was gained or spent. */
  const showToastItem = (amount: number, currency: Ecurrency): void => {
    if (takeTurn(ITEM_GAP)) void float('noticeItem', NoticeItem, (tip) => tip.initData(currency, amount));
    else later(0.5, () => showToastItem(amount, currency));
  };

  return { showToast, showToastItem };
}

function later(seconds: number, call: () => void): void {
  const canvas = findCanvas();
  if (canvas) tween(canvas).delay(seconds).call(call).inRealTime().start();
}

async function float<T extends Component>(
  name: 'notice' | 'noticeItem',
  kind: ConcreteComponentClass<T>,
  fill: (tip: T) => void,
): Promise<void> {
  const node = await makeNode(prefabs[name]);
  const canvas = findCanvas();
  if (!node || !canvas) return;
  canvas.addChild(node);
  fill(node.needComponent(kind));
}
