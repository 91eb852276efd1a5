import { type ClickEvent, VirtualList } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { EIconPic } from '#src/enums/pictures';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { gg } from '#src/framework/gg';
import type { NewYearExchangeRow } from '#src/network/messages/requests/newYear';
import { isOwned } from '#src/player/record/isOwned';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { BaseClass } from '#src/ui/base/BaseClass';
import { awardOf } from '#src/ui/cells/awardOf';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { fillList, setText } from '#src/ui/kit/fill';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { ChosenPlants } from '../choices/chosenPlants';
import { NewYearActivityMgr } from './NewYearActivityMgr';

const { alreadyGet, unmet } = ERewardState;
const event = (): NewYearActivityMgr => NewYearActivityMgr.Inst;

const hasAlready = ({ reward }: NewYearExchangeRow): boolean => isOwned(gg.userMgr.getServerData(), reward);

const offerOf = (row: NewYearExchangeRow): Offer =>
  hasAlready(row) ? { locked: '已拥有' } : { item: EAwardType.newYear, num: row.spendNum };

/** Exchanges lucky bags for rewards. */
export class NewYearExchangeCom extends BaseClass {
  static override readonly className: string = 'NewYearExchangeCom';

  private readonly _plants = new ChosenPlants();

  draw(): void {
    fillList(this.$('_goods', VirtualList), event().exchanges, (cell, row) => {
      const { id, reward, totalNum } = row;
      const item = cell.$('_item', MallAwardItem)!;
      item.init(awardOf(reward));
      const plant = this._plants.of(id);
      // A tap on it still opens the choice.
      if (plant) item.put('_spIconPlant', plant, EIconPic.plant_head);
      if (leavesChoice(reward)) item.title('自选精灵');
      item.count();
      item.selCallback = (chosen) => {
        this._plants.keep(id, chosen);
        if (this.isValid) this.draw();
      };
      setText(cell.$('_limit'), `限购（${event().getExchangeRewardCount(id)}/${totalNum}）`);
      cell.$('_btExchange', PriceButton)!.offer = offerOf(row);
      cell.$('_got')!.active = event().getExchangeState(row) === alreadyGet;
    });
  }

  _onBtExchange({ target }: ClickEvent): Promise<void> | void {
    const row = this.getJs(target)?.getData<NewYearExchangeRow>();
    if (!row) return;
    const state = event().getExchangeState(row);
    if (hasAlready(row)) gg.tzUtils.showToast('已拥有');
    else if (state === alreadyGet) gg.tzUtils.showToast('奖励已兑完');
    else if (state === unmet) gg.tzUtils.showToast('新春福袋不足');
    else {
      const redraw = (): void => this.draw();
      const choose = this._plants.ask(row.id, [row.reward], () => this.isValid && redraw());
      const take = () => event().getExchangeReward(row.id, this._plants.of(row.id));
      return buy({ price: 'free', choose, take, source: '新年活动兑换奖励', redraw }, this);
    }
  }
}
