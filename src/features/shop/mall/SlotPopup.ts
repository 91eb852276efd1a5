import { Button } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { upper } from '#src/upper/index';

/** Something of the random shop that the player looks at. */
export interface SlotData {
  slot: RandomShopSlot;
  /** `done` runs once it is the player's. */
  buy(done: () => void): Promise<void>;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    mallPayPlanted: SlotData;
    mallPayPlant: SlotData;
    mallPayProp: SlotData;
  }
}

/** Describes something of the random shop, and sells it. */
export abstract class SlotPopup extends PopupPanel<SlotData> {
  static override readonly className: string = 'SlotPopup';

  private _data: SlotData | undefined;

  protected abstract draw(slot: RandomShopSlot): void;

  protected override fill(data: SlotData | undefined): void {
    this._data = data;
    if (!data) return;
    const { payNum: num, payType, rewardState } = data.slot;
    const price = { currency: payType === 1 ? Ecurrency.JB : Ecurrency.Jewel, num };
    this.$('_btBuy', Button)!.interactable = !rewardState;
    if (rewardState) this.$('_btBuy', PriceButton)!.show('soldOut', '已购买');
    else this.$('_btBuy', PriceButton)!.show(price, `${num} 购买`);
    this.draw(data.slot);
    if (upper.guide.getGuideStep() === 2) ViewMgr.Inst.showNextGUide();
  }

  async _onBtBuy(): Promise<void> {
    if (this.isGrowing) return;
    await this._data?.buy(() => {
      if (upper.guide.getGuideStep() === 3) ViewMgr.Inst.showNextGUide();
      if (this.isValid) this.closeWindow();
    });
  }
}
