import type { ClickEvent } from '#engine';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { rewardCell } from '#src/framework/data/rewards';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import type { NewYearSignRow } from '#src/network/messages/requests/newYear';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { initRewadItem } from '#src/ui/cells/rewardCells';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { ChosenPlants } from '../choices/chosenPlants';
import { NewYearActivityMgr } from './NewYearActivityMgr';

const { alreadyGet, canGet, unmet } = ERewardState;
const event = (): NewYearActivityMgr => NewYearActivityMgr.Inst;

/** Gifts for the days on which the player was there. */
export class NewYearSginCom extends BaseClass {
  static override readonly className: string = 'NewYearSginCom';

  private readonly _plants = new ChosenPlants();

  draw(): void {
    setText(this.$('_end'), `至${TimeUtils.getYYMMDD(event().end, '-')}`);
    this.$('_signs', CustomList)!.setList(event().signs, (cell, row) => {
      const state = event().signRewardState(row);
      const card = cell!.$('_btSign')!;
      card.needComponent(BoxSwitch).index = state === canGet ? 1 : 0;
      card.need('red').active = state === canGet;
      setText(cell!.$('_day'), `${Math.min(event().days, row.days)}/${row.days}`);
      cell!.$('_got')!.active = state === alreadyGet;
      cell!.$('_hint')!.active = state === canGet && row.rewardInfoBean.some(leavesChoice);
      cell!.$('_rewards', CustomList)!.setList(row.rewardInfoBean, (_cell, reward, _i, node) => {
        const isOpen = leavesChoice(reward);
        // What can be taken is taken wherever the card is tapped, except on a plant that the player may still change.
        const isClick = state === canGet ? isOpen : state === unmet || !isOpen;
        const choice = isOpen && {
          chosen: this._plants.of(row.id),
          chooseCardCallback: (plant: number): void => this._plants.keep(row.id, plant),
        };
        void initRewadItem({ ...rewardCell(reward), isClick, isPlantShowNum: true, ...choice }, node);
      });
    });
  }

  _onBtSign({ target }: ClickEvent): Promise<void> | void {
    const row = this.getJs(target)?.getData<NewYearSignRow>();
    if (!row) return;
    const state = event().signRewardState(row);
    if (state === unmet) return;
    this._onBtSound();
    if (state === alreadyGet) gg.tzUtils.showToast('奖励已领取');
    if (state !== canGet) return;
    const redraw = (): void => this.draw();
    const choose = this._plants.ask(row.id, row.rewardInfoBean, () => this.isValid && redraw());
    const take = () => event().getSignInReward(row.id, this._plants.of(row.id));
    return buy({ price: 'free', choose, take, source: '新年活动签到奖励', redraw }, this);
  }
}
