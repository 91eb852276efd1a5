import { stopTweens, tween } from '#engine';
import { buy } from '#src/features/shop/buying/buy';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import type { Told } from '#src/network/messages/requests/index';
import { serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import type { RoadHome } from './Road';

type Taken = RoadHome['pveScoreRewardStateMap'];

/** Worth of the road's goods, compared with the diamonds of the mall. */
const VALUE = '800%';
const SLIDE_SECONDS = 0.25;
/** Where the closed page lies: only its handle shows. */
const RESTING = -150;

/** Sells the reward of a step. It slides up from the lower edge. */
export class PayPage extends BaseClass {
  static override readonly className: string = 'PayPage';

  private _goodsId = 0;
  private _bought: (taken: Taken | undefined) => void = () => {};
  private _isOpen = false;

  /** `bought` receives which of the road's rewards are taken now. */
  open(goodsId: number, bought: (taken: Taken | undefined) => void): void {
    const goods = findGoods(serverTables.allConfigData, goodsId);
    if (!goods) return;
    this._goodsId = goodsId;
    this._bought = bought;
    if (!this.node.active) this.$('_paper')!.y = RESTING;
    this.node.active = true;
    setText(this.$('_labValue'), VALUE);
    setText(this.$('_labRewardNum'), `x${goods.rewards[0]?.itemNum ?? 0}`);
    this.$('_btPay', PriceButton)!.offer = { yuan: goods.payNum };
    this._slide(true);
  }

  private _slide(isOpen: boolean): void {
    if (isOpen === this._isOpen) return;
    this._isOpen = isOpen;
    this.$('_btClosePayPage')!.active = isOpen;
    this.$('_btPull')!.need('icon').angle = isOpen ? -90 : 90;
    const paper = this.$('_paper')!;
    stopTweens(paper);
    tween(paper)
      .to(SLIDE_SECONDS, { y: isOpen ? 0 : RESTING }, 'sineOut')
      .start();
  }

  _onBtPull(): void {
    this._slide(!this._isOpen);
  }

  _onBtClosePayPage(): void {
    this._slide(false);
  }

  _onBtPay(): Promise<void> {
    let taken: Told<'shop/shopBuyV1'>['pveScoreRewardStateMap'];
    return buy(
      {
        ...goodsSale({ goodsId: this._goodsId }),
        source: '奖杯奖励',
        bought: (reply) => {
          taken = reply.pveScoreRewardStateMap;
        },
        redraw: () => {
          // Hides the page along with its handle, which would offer the same goods once more.
          this._slide(false);
          this.node.active = false;
          this._bought(taken);
        },
      },
      this,
    );
  }
}
