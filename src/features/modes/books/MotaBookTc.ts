import { Button } from '#engine';
import { bookOffer } from '#src/features/shop/buying/bookGoods';
import { buy } from '#src/features/shop/buying/buy';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { awardOf } from '#src/ui/cells/awardOf';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { writeRewardName } from '#src/ui/popups/commonGotTips/rewardName';
import { BookType } from '#src/ui/popups/ways/menus';
import type { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { isOver } from '../seasons/timeUntil';
import { towerBook } from './towerBook';

const nameOf = ({ detailRewardType, rewardType }: ServerReward): string => `${rewardType}|${detailRewardType}`;

/** Shows what the tower's book brings, each thing once, and sells it. */
export class MotaBookTc extends PopupPanel {
  static override readonly className: string = 'MotaBookTc';
  static override readonly settings: readonly string[] = ['list'];
  protected override readonly panel = PanelConfigs.MotaBookTc;

  list!: CustomList;

  private _canBuy = false;

  protected override fill(): void {
    const price = bookOffer(towerBook).payNum;
    this.$('_btPayBook', PriceButton)!.show({ yuan: price }, `￥${price} 获取`);
    // The book's own page sells it, too, and may lie over this window.
    gg.eventManager.on('OnPayBook', this._ask, this);
    void this._ask();
  }

  private async _ask(): Promise<void> {
    const home = await towerBook.ask();
    if (!this.isValid) return;
    if (!home) {
      askLater(this._ask, this);
      return;
    }
    this._canBuy = home.state === 0;
    if (!this._canBuy) {
      this.closeWindow();
      return;
    }
    const all = towerBook.table.rewardsConfig.flatMap(({ freeRewardInfo, payRewardInfo }) => [
      freeRewardInfo,
      payRewardInfo,
    ]);
    const kinds = new Map(all.flatMap((reward) => (reward ? [[nameOf(reward), reward] as const] : [])));
    this.list.setList([...kinds.values()], (_cell, reward, _i, row) => {
      const cell = row.needComponent(MallAwardItem);
      cell.init({ ...awardOf(reward), num: 0 });
      if (leavesChoice(reward)) writeRewardName(cell.$('_labName'), reward);
      // Plants are chosen on the book's own page.
      cell.$('_btAwardItem', Button)!.enabled = !leavesChoice(reward);
    });
  }

  _onBtPayBook(): Promise<void> | void {
    if (!this._canBuy) return;
    // Tells the player first that a new week has begun.
    if (isOver(towerBook.table.seasonEndTime)) return this._ask();
    const bought = (): void => {
      gg.tzUtils.showToast('购买成功');
      gg.eventManager.emit('OnUpdateRedPot', { meleeRankRed: true });
    };
    return buy(
      { ...goodsSale({ goodsId: bookOffer(towerBook).goodsId }), bought, redraw: () => this._onBtJump() },
      this,
    );
  }

  /** Opens the book's own page, and closes once it is there. */
  _onBtJump(): void {
    const shown = (): void => {
      if (this.isValid) this.closeWindow();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.ValuableBookEntrance, shown, BookType.MotaBook);
  }
}
