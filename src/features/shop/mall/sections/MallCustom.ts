import type { ClickEvent } from '#engine';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { HOUR, TimeUtils } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ChosenPack } from '#src/network/messages/requests/shop';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type CustomizedRow, type GoodsReward, serverTables } from '#src/tables/server/index';
import { setText } from '#src/ui/kit/fill';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { cardOf, type GoodsFace } from '../GoodsCard';
import { MallSection } from './MallSection';

const firstRow = (id: number): CustomizedRow | undefined =>
  serverTables.allConfigData.customizedConfig.find(({ group }) => group === id);

/** What the player took from a pack. */
interface Choice {
  goodsId: number;
  reward: GoodsReward;
}

/** Packs of which the player takes one reward, open for some hours. */
export class MallCustom extends MallSection {
  static override readonly className: string = 'MallCustom';

  private readonly _choices = new Map<number, Choice>();

  onShowView(): void {
    const packs = (this.mall.dailyGoodsHomePage?.customizedGoodsInfoBeans ?? []).filter((pack) => leftOf(pack) > 0);
    this.node.active = packs.length > 0;
    this.lay(packs, (pack) => this._faceOf(pack));
    this.unschedule(this._tick);
    if (packs.length > 0) this.schedule(this._tick, 1);
  }

  private _faceOf(pack: ChosenPack): GoodsFace {
    const row = firstRow(pack.groupId)!;
    const reward = this._choices.get(pack.groupId)?.reward ?? null;
    return {
      name: row.name,
      rarity: Math.min(3, pack.groupId),
      picture: 'resComm/textures/pack/MallCustom',
      cells: [{ reward, isOpen: true }],
      note: `剩余 ${TimeUtils.getTimeHHMMSS0(leftOf(pack))}`,
      offer: { yuan: row.payNum },
    };
  }

  private _tick(): void {
    const list = this.$('_goods', CustomList)!;
    const packs = list.data as readonly ChosenPack[];
    if (packs.some((pack) => leftOf(pack) <= 0)) {
      this.mall.drawChosenPacks();
      return;
    }
    for (const [i, pack] of packs.entries())
      setText(list.node.children[i]!.need('_note'), `剩余 ${TimeUtils.getTimeHHMMSS0(leftOf(pack))}`);
  }

  _onBtChoose({ target }: ClickEvent): void {
    const pack = cardOf(target).getData<ChosenPack>();
    if (pack) this._choose(pack);
  }

  private _choose({ groupId }: ChosenPack): void {
    const callback = (goodsId: number, reward: GoodsReward): void => {
      this._choices.set(groupId, { goodsId, reward });
      if (this.isValid) this.onShowView();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.mallCustomPopup, null, { groupId, callback });
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const pack = cardOf(target).getData<ChosenPack>();
    if (!pack) return;
    const choice = this._choices.get(pack.groupId);
    if (!choice) {
      this._choose(pack);
      return;
    }
    const { goodsId, reward } = choice;
    const order = { goodsId, configId: reward.itemId, channel: EShopChannel.customized };
    const bought = (): void => {
      this._choices.delete(pack.groupId);
      if (this.isValid) this.mall.closeChosenPack(pack.groupId);
    };
    return buy({ ...goodsSale(order), bought, redraw: () => this._afterPurchase() }, this);
  }

  private async _afterPurchase(): Promise<void> {
    await this.mall.refreshGoods();
    if (!this.isValid) return;
    this.mall.drawChosenPacks();
    this.mall.scrollToIndex(this.node.active ? EShopMenuIndex.custom : EShopMenuIndex.card);
  }
}

function leftOf({ createTime, groupId }: ChosenPack): number {
  return (firstRow(groupId)?.time ?? 0) * HOUR - (vq_common.servertime.now - createTime);
}
