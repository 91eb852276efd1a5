import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { GiftPackRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards, type OpenChoice } from '#src/ui/cells/fillRewards';
import { openChoiceIn } from '#src/ui/cells/RewardItemNew';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';

/** How many rewards are shown large. */
const LARGE = 2;

/** Prices from which on a pack has the next ground, and worths from which on the label has the next colour. */
const PRICES = [98, 328];
const WORTHS = [9, 11];
const stepOf = (steps: readonly number[], value: number): number => steps.filter((step) => value >= step).length;

/** The packs that the player's trophies have revealed, one at a time. */
export class ChapterBoard extends BaseClass {
  static override readonly className: string = 'ChapterBoard';

  /** Called when the player has seen what a pack brought: the board has to be filled again, or to close. */
  bought: () => void = () => {};
  private _packs: readonly GiftPackRow[] = [];
  private _index = 0;
  /** What the player has chosen in a pack that leaves a choice; 0 before that. */
  private _choice = 0;

  /** Shows the first pack; false when there is none left. */
  load(isDearFirst: boolean): boolean {
    const way = isDearFirst ? -1 : 1;
    this._packs = gg.userMgr.getChapterGifts().sort((a, b) => way * (a.payNum - b.payNum || a.groupId - b.groupId));
    if (this._packs.length > 0) this._turnTo(0);
    return this._packs.length > 0;
  }

  private get _pack(): GiftPackRow {
    return this._packs[this._index]!;
  }

  private _turnTo(index: number): void {
    if (!this._packs[index]) return;
    this._index = index;
    this._choice = 0;
    this._draw();
  }

  private _draw(): void {
    const { discount, groupId, payNum, reward1 } = this._pack;
    setText(this.$('_trophies'), String(groupId));
    const choice: OpenChoice = {
      chosen: this._choice || undefined,
      keep: (id) => {
        this._choice = id;
      },
    };
    const rewards = reward1.map(toServerReward);
    fillRewards(this.$('_large', CustomList), rewards.slice(0, LARGE), choice);
    fillRewards(this.$('_small', CustomList), rewards.slice(LARGE), choice);
    this.$('_ground', BoxSwitch)!.index = stepOf(PRICES, payNum);
    this.$('_worth', BoxSwitch)!.index = stepOf(WORTHS, discount);
    setText(this.$('_worth'), `${discount}倍超值`);
    this.$('_btLeft')!.active = this._index > 0;
    this.$('_btRight')!.active = this._index < this._packs.length - 1;
    this.$('_btPay', PriceButton)!.offer = { yuan: payNum };
  }

  _onBtLeft(): void {
    this._turnTo(this._index - 1);
  }

  _onBtRight(): void {
    this._turnTo(this._index + 1);
  }

  _onBtPay(): Promise<void> | void {
    const { id: goodsId, reward1 } = this._pack;
    if (gg.userMgr.getChapterGiftsBuyCs(goodsId) > 0) {
      gg.tzUtils.showToast('已购买该礼包!');
      return;
    }
    const order = { goodsId, channel: EShopChannel.firstPay, configId: this._choice || undefined };
    const isComplete = this._choice > 0 || !reward1.some(({ itemType }) => gg.userMgr.typeIsChoose(itemType));
    const choose = isComplete ? null : () => openChoiceIn(this.node);
    const bought = (): void => gg.tzUtils.showToast('购买成功');
    return buy({ ...goodsSale(order), choose, source: '章节礼包', bought, closed: () => this.bought() }, this);
  }
}
