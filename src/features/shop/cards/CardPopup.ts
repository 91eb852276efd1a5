import { gg } from '#src/framework/gg';
import type { GoodsReward } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { GoodsCard } from '../mall/GoodsCard';
import { type CardOffer, cardFace, chooseBonus, sellCard } from './cardOffers';

/** Offers one card that pays every day, and gives its rewards. */
export abstract class CardPopup extends PopupPanel {
  static override readonly className: string = 'CardPopup';

  protected abstract readonly offer: CardOffer;
  private _bonus: GoodsReward | null = null;

  protected override fill(): void {
    gg.eventManager.on('TransskyUpdate', this._draw, this);
    // The shop sells the card, too, and may lie over this window.
    gg.eventManager.on('MoneyBuyChange', this._draw, this);
    this._draw();
  }

  private _draw(): void {
    this.$('_card', GoodsCard)!.draw(cardFace(this.offer, this._bonus));
  }

  _onBtChoose(): void {
    chooseBonus((bonus) => {
      this._bonus = bonus;
      if (this.isValid) this._draw();
    });
  }

  _onBtBuy(): Promise<void> {
    const counter = { bonus: this._bonus, choose: () => this._onBtChoose(), redraw: () => this._draw() };
    return sellCard(this.offer, counter, this);
  }
}
