import { Button, type NodeSpec, use } from '#engine';
import { type Offer, PriceButton } from '../widgets/PriceButton';
import { box, icon, type Place, text } from './basic';
import { redPoint } from './buttons';
import { buttonShade, buttonStyles, textSize } from './look';

export interface PriceButtonOptions extends Place {
  size?: readonly [width: number, height: number];
  font?: number;
  /** What the button shows at first. Without an offer it stays empty until the panel sets one. */
  offer?: Offer;
}

/**
 * What goods cost, and the button that buys them: `this.$('_btBuy', PriceButton)!.offer = { yuan: 6 }`, or `'free'`,
 * `'claim'`, `'taken'`, `'soldOut'`, `{ locked: '300奖杯解锁' }` and so on.
 */
export function priceButton(name: string, options: PriceButtonOptions = {}): NodeSpec {
  const { size = [200, 62], font = textSize.big, offer, ...place } = options;
  const [width, height] = size;
  const mark = Math.min(38, height - 20);
  const extra = [use(Button), use(PriceButton, offer ? { font, offer } : { font }), ...(place.extra ?? [])];
  return box(name, buttonStyles.green, { ...place, size, extra }, [
    icon('icon', '', { size: [mark, mark], at: [0, 1] }),
    text('label', '', { font, box: [width - 28, height - 14], at: [0, 1], edge: buttonShade.green }),
    redPoint({ at: [width / 2 - 6, height / 2 - 6], active: false }),
  ]);
}
