import { Component, Label, type Node, Sprite } from '#engine';
import type { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import type { Price } from '#src/framework/data/prices';
import { clearPicture, loadIconSprite } from '#src/framework/loading/pictures';
import { captionWidth } from '../kit/buttons';
import { paintButton } from '../kit/fill';
import type { ButtonTone } from '../kit/look';

/**
 * What a price button says: the price, or why there is none. `item` is paid with, `locked` tells what opens it;
 * `picture` then stands in place of the lock.
 */
export type Offer =
  | Price
  | 'claim'
  | 'exchange'
  | 'go'
  | 'taken'
  | 'soldOut'
  | { item: EAwardType; num: number }
  | { locked: string; picture?: string };

interface Look {
  tone: ButtonTone;
  caption: string;
  /** Path of the picture before the caption. */
  picture?: string;
  /** Whether a red point shows that something waits for the player. */
  isRed?: boolean;
}

const looks = {
  free: { tone: 'green', caption: '免费', isRed: true },
  claim: { tone: 'green', caption: '领取', isRed: true },
  exchange: { tone: 'green', caption: '兑换' },
  go: { tone: 'blue', caption: '前往' },
  taken: { tone: 'gray', caption: '已领取' },
  soldOut: { tone: 'gray', caption: '已售罄' },
} as const satisfies Record<string, Look>;

const symbol = (name: string): string => `resComm/textures/symbol/${name}`;

function lookOf(offer: Offer): Look {
  if (typeof offer === 'string') return looks[offer];
  if ('yuan' in offer) return { tone: 'green', caption: `￥${offer.yuan}` };
  if ('locked' in offer) return { tone: 'gray', caption: offer.locked, picture: offer.picture ?? symbol('lock') };
  if ('video' in offer) return { tone: 'yellow', caption: '免费', picture: symbol('video') };
  if ('item' in offer)
    return { tone: 'green', caption: String(offer.num), picture: `resIconPic/award_item/itemaward${offer.item}` };
  const picture = `resComm/textures/currency/${Ecurrency[offer.currency]}`;
  return { tone: 'green', caption: String(offer.num), picture };
}

/** The button below goods: `priceButton` of the kit. It can be pressed in every state, so that the panel can say why not. */
export class PriceButton extends Component {
  static override readonly className: string = 'PriceButton';
  static override readonly settings: readonly string[] = ['font', 'offer'];

  font = 0;
  private _offer: Offer | null = null;
  private _shown: string | undefined;

  get offer(): Offer | null {
    return this._offer;
  }
  set offer(offer: Offer | null) {
    if (offer) this.show(offer);
  }

  /** Shows an offer, with `caption` in place of the usual one. */
  show(offer: Offer, caption?: string): void {
    this._offer = offer;
    const look = lookOf(offer);
    const { node } = this;
    paintButton(node, look.tone);
    const label = this._write(caption ?? look.caption);
    node.need('red').active = look.isRed ?? false;
    this._picture(look.picture, label);
  }

  private _write(caption: string): Node {
    const label = this.node.need('label');
    const text = label.needComponent(Label);
    text.text = caption;
    return label;
  }

  /** Puts the picture right before the caption, however short that is. */
  private _picture(path: string | undefined, label: Node): void {
    const icon = this.node.need('icon');
    const sprite = icon.needComponent(Sprite);
    icon.active = path !== undefined;
    const room = this.node.width - 28;
    const shift = path ? icon.width / 2 + 3 : 0;
    label.width = room - shift * 2;
    label.x = shift;
    icon.x = -Math.min(label.width, captionWidth(label.needComponent(Label).text, this.font)) / 2 - 3;
    // The old picture would name a wrong price until the new one is loaded.
    if (path !== this._shown) clearPicture(sprite);
    this._shown = path;
    if (path) void loadIconSprite(sprite, path);
  }
}
