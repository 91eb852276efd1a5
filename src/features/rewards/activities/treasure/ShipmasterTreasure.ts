import { type ClickEvent, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { type PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { plantRow } from '#src/player/plants/plantRows';
import type { GiftPackRow } from '#src/tables/server/index';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { ChosenPlants } from '../../choices/chosenPlants';
import { coverPack } from '../../rankedWeek/packRow';
import { ActivityPage } from '../ActivityPage';
import { ShipmasterTreasureMgr } from './ShipmasterTreasureMgr';

/** Chests in rows, each about one plant. */
export class ShipmasterTreasure extends ActivityPage {
  static override readonly className: string = 'ShipmasterTreasure';

  protected override readonly staysKnown = true;
  /** Rows that the player has turned once: whenever they are drawn again, they show what is in the chest. */
  private readonly _uncovered = new Set<number>();
  private readonly _plants = new ChosenPlants();

  protected override get mgr(): ShipmasterTreasureMgr {
    return ShipmasterTreasureMgr.Inst;
  }

  /** Each visit begins with the first chest, and with all of them closed. */
  override show(request: ShowRequest): void {
    this._uncovered.clear();
    this.$('_list', VirtualList)!.scrollToRow(0);
    super.show(request);
  }

  protected override draw(): void {
    this.mgr.noteSeen();
    fillList(this.$('_list', VirtualList), this.mgr.getShowListData(), (cell, pack) => this._drawPack(cell, pack));
  }

  private _drawPack(cell: BaseClass, pack: GiftPackRow): void {
    const { discount, groupId, intraClassId, payNum, reward1 } = pack;
    const plant = this.mgr.getChoosePlantId(pack);
    const school = PlantCategoriesName[plantRow(plant)?.type as PlantCategories] ?? '';
    setText(cell.$('_name'), `${school}宝箱`);
    setText(cell.$('_limit'), `第${intraClassId}个宝箱 ${discount}折`);
    cell.$('_chest', CustomSprite)!.index = intraClassId - 1;
    cell.$('_face', BoxSwitch)!.index = intraClassId;
    const rewards = reward1.map((reward) =>
      reward.itemType === ERewardTypes.activityOptional
        ? { ...reward, itemType: ERewardTypes.card, itemId: plant }
        : reward,
    );
    fillRewards(cell.$('_rewards', CustomList), rewards.map(toServerReward), this._plants.choiceOf(pack.id), {
      countsAll: true,
    });
    coverPack(cell, !this._uncovered.has(groupId));
    cell.$('_btBuy', PriceButton)!.show(this.mgr.isBought(pack) ? 'soldOut' : { yuan: payNum }, `${payNum}元`);
  }

  _onBtBox({ target }: ClickEvent): void {
    this._turn(this.getJs(target, 2));
  }

  _onBtTurn({ target }: ClickEvent): void {
    this._turn(this.getJs(target));
  }

  /** Turns a cell from the chest to what is in it, or back. */
  private _turn(cell: BaseClass | null): void {
    const pack = cell?.getData<GiftPackRow>();
    if (!cell || !pack) return;
    this._uncovered.add(pack.groupId);
    coverPack(cell, cell.$('_rewards')!.active);
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const cell = this.getJs(target, 2);
    const pack = cell?.getData<GiftPackRow>();
    if (!cell || !pack) return;
    if (this.mgr.isBought(pack)) {
      gg.tzUtils.showToast('礼包已全部购买');
      return;
    }
    const draw = (): void => {
      if (this.isValid) this.draw();
    };
    const rewards = pack.reward1.map(toServerReward);
    const { choose, configId } = this._plants.order(pack.id, rewards, draw, this.mgr.getChoosePlantId(pack));
    const ask = (): void => {
      // The player sees what the choice is for, and then what was chosen.
      this._uncovered.add(pack.groupId);
      coverPack(cell, false);
      choose?.();
    };
    if (!choose) coverPack(cell, true);
    const order = { goodsId: pack.id, channel: EShopChannel.shipmasterTreasure, configId, choose: choose && ask };
    return buy(
      {
        ...goodsSale(order),
        source: '船长的宝藏',
        bought: () => this.mgr.addXsBoxyBuyPackageId(pack.id),
        closed: draw,
      },
      this,
    );
  }
}
