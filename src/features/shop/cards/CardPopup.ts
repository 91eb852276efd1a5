import { gg } from '#src/framework/gg';
import type { GoodsReward } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { GoodsCard } from '../mall/GoodsCard';
import { type CardOffer, cardFace, chooseBonus, sellCard } from './cardOffers';

/** Offers one card that pays every day, and gives its rewards. */
export abstract class CardPopup extends PopupPanel {
  static override readonly className: string = 'CardPopup';

  protected abstract readonly offer: CardOffer;
  /** What the player has chosen to get with the card. */
  protected bonus: GoodsReward | null = null;

  protected override fill(): void {
    gg.eventManager.on('TransskyUpdate', this.draw, this);
    // The shop sells the card, too, and may lie over this window.
    gg.eventManager.on('MoneyBuyChange', this.draw, this);
    this.draw();
  }

  protected draw(): void {
    this.$('_card', GoodsCard)!.draw(cardFace(this.offer, this.bonus));
  }

  _onBtChoose(): void {
    chooseBonus((bonus) => {
      this.bonus = bonus;
      if (this.isValid) this.draw();
    });
  }

  _onBtBuy(): Promise<void> {
    const counter = { bonus: this.bonus, choose: () => this._onBtChoose(), redraw: () => this.draw() };
    return sellCard(this.offer, counter, this);
  }
}
