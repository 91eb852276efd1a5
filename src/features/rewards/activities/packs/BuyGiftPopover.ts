import type { Label } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { rewardCell, type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { GoodsReward } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { openChoosePlantWin, optionalPlantFun } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';

export interface GiftData {
  rewards: readonly GoodsReward[];
  /** The goods that are sold, with their price. */
  other: { goodsId: number; payNum: number; name?: string };
  /** Called when the pack was bought; the panel that opened this one may be gone by then. */
  callback?(): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    buyGiftPopover: GiftData;
  }
}

/** Where the rewards stand, and their room: alone, or beside what the player chooses. */
const alone = { x: 0, width: 620 };
const besideChoice = { x: 110, width: 400 };
/** Width of a cell and the gap after it. */
const STEP = 134;

/** Sells a pack: shows what is in it, and asks for the plant or the rune that it leaves to the player. */
export class BuyGiftPopover extends PopupPanel<GiftData> {
  static override readonly className: string = 'BuyGiftPopover';
  static override readonly settings: readonly string[] = ['title'];
  protected override readonly panel = PanelConfigs.buyGiftPopover;

  title!: Label;
  private _data: GiftData | undefined;
  /** The reward that the player chooses; only one, since an order carries a single choice. */
  private _open: ServerReward | undefined;
  private _chosen: number | undefined;

  protected override fill(data: GiftData | undefined): void {
    this._data = data;
    this._chosen = undefined;
    const rewards = data?.rewards.map(toServerReward) ?? [];
    this._open = rewards.find(leavesChoice);
    setTitle(this.title, data?.other.name || '礼包');
    const yuan = data?.other.payNum ?? 0;
    this.$('_btPay', PriceButton)!.show({ yuan }, `${yuan}元`);
    const others = rewards.filter((reward) => !leavesChoice(reward));
    const { width, x } = this._open ? besideChoice : alone;
    const row = this.$('_rewards')!;
    row.x = x;
    row.scale = Math.min(1, width / (others.length * STEP));
    fillRewards(row.getComponent(CustomList), others);
    this.$('_btChoose')!.active = !!this._open;
    this._drawChoice();
  }

  private get _isRune(): boolean {
    return this._open?.rewardType === ERewardTypes.runeChoose;
  }

  private _drawChoice(): void {
    if (!this._open) return;
    const kind = this._isRune ? ERewardTypes.rune : ERewardTypes.card;
    const reward = this._chosen ? { ...this._open, rewardType: kind, detailRewardType: this._chosen } : this._open;
    const { rewardNum } = reward;
    // Of a plant, the copies are counted as "x5", which the cell itself doesn't do.
    const cell = { ...rewardCell(reward), num: this._isRune ? rewardNum : 0, isClick: false };
    this.$('_btChoose')!.need('rewardItemNew').needComponent(RewardItemNew).setRewardItemData(cell);
    setText(this.$('_copies'), this._isRune ? '' : `x${rewardNum}`);
    setText(this.$('_kind'), this._isRune ? '自选符文' : '自选精灵');
    setText(this.$('_deed'), this._chosen ? '更换' : '选择');
  }

  _onBtChoose(): void {
    const open = this._open;
    if (!open) return;
    const callback = (id: number): void => {
      // The popover may have been closed, or opened for another pack.
      if (!this.isValid || this._open !== open) return;
      this._chosen = id;
      this._drawChoice();
    };
    const { detailRewardType: rarity, rewardNum: num, rewardType } = open;
    if (rewardType === ERewardTypes.optionalCard) openChoosePlantWin({ rarity, num, callback });
    else optionalPlantFun(open, callback);
  }

  _onBtPay(): Promise<void> | void {
    if (!this._data || this.isClosing) return;
    const { callback, other } = this._data;
    const { goodsId, payNum: goodsPrice } = other;
    const choose = (): void => gg.tzUtils.showToast(this._isRune ? '请选择符文' : '请选择精灵');
    const order = { goodsId, goodsPrice, channel: EShopChannel.totalGift, configId: this._chosen };
    return buy(
      {
        ...goodsSale(order),
        choose: this._open && !this._chosen ? choose : null,
        bought: callback,
        redraw: () => this.closeWindow(),
      },
      this,
    );
  }
}
