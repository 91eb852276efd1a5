import { Button, type Node } from '#engine';
import { IRewadItemType } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { toGoods, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PassState } from '#src/network/messages/passes';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { readChoice } from '#src/tables/rows/plantChoice';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { awardOf } from '#src/ui/cells/awardOf';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { isOver, timeUntil } from '../timeUntil';
import type { PassGoods, PassHome, PassMode } from './PassMode';
import { showPass } from './passMark';

export interface PassSaleData {
  home: PassHome;
  /** Called when a purchase or the choice of a plant has changed the pass. */
  changed(): void;
}

const offers: Readonly<
  Record<
    keyof PassGoods,
    { shownFor: PassState; opens: PassState; reports: readonly [pressed: number, bought: number] }
  >
> = {
  gold: { shownFor: PassState.none, opens: PassState.gold, reports: [ReportDef.ReportPvp207, ReportDef.ReportPvp210] },
  luxury: {
    shownFor: PassState.none,
    opens: PassState.luxury,
    reports: [ReportDef.ReportPvp209, ReportDef.ReportPvp212],
  },
  upgrade: {
    shownFor: PassState.gold,
    opens: PassState.luxury,
    reports: [ReportDef.ReportPvp208, ReportDef.ReportPvp211],
  },
};
const kinds = Object.keys(offers) as (keyof PassGoods)[];

/** Sells the passes of a season. The gold and the luxury one bring a plant that the player chooses first. */
export abstract class GatePassPay extends PopupPanel<PassSaleData> {
  static override readonly className: string = 'GatePassPay';

  protected abstract readonly mode: PassMode;
  private _data: PassSaleData | null = null;
  private _plant = 0;

  override onLoad(): void {
    gg.eventManager.on('TransskyUpdate', this._renew, this);
  }

  /** A new season has its own pass, which the player doesn't have yet. */
  private async _renew(): Promise<void> {
    const home = await this.mode.ask();
    if (!home || !this.isValid || !this._data) return;
    // A purchase that is under way goes on with the same data.
    this._data.home = home;
    this.fill(this._data);
  }

  protected override fill(data?: PassSaleData): void {
    if (!data) return;
    this._data = data;
    this._plant = Number(data.home.paid.chosen[0] ?? 0);
    // `_btPlant` handles taps on the plant.
    this.$('_plant', MallAwardItem)!.$('_btAwardItem', Button)!.enabled = false;
    this._draw();
  }

  private _draw(): void {
    const { state } = this._data!.home;
    for (const kind of kinds) {
      const offer = this.$(`_${kind}`)!;
      offer.active = offers[kind].shownFor === state;
      if (offer.active) this._drawOffer(kind, offer);
    }
    this._drawPlant(state);
  }

  private _drawOffer(kind: keyof PassGoods, offer: Node): void {
    showPass(offer.need('owners/pass'), offers[kind].opens);
    const goods = findGoods(serverTables.allConfigData, this.mode.goods[kind] ?? 0);
    this.$(`_btBuy#${kind}`, PriceButton)!.offer = goods ? { yuan: goods.payNum } : 'soldOut';
    // The plant that the player chooses has a place of its own.
    const rewards = goods?.rewards.filter(({ itemId, itemType }) => !readChoice(itemType, itemId)) ?? [];
    this.$(`_${kind}Goods`, CustomList)!.setList(rewards, (_cell, reward, _i, row) =>
      row.needComponent(MallAwardItem).init(awardOf(toServerReward(reward))),
    );
  }

  private _drawPlant(state: PassState): void {
    const { plant: open } = this.mode;
    this.$('_choice')!.active = state === PassState.none && !!open;
    if (!open) return;
    const plant = { type: IRewadItemType.plant, rewardID: this._plant, num: open.rewardNum };
    const item = this.$('_plant', MallAwardItem)!;
    item.init(this._plant ? plant : awardOf(open));
    item.count();
  }

  _onBtPlant(): void {
    if (this._plant) ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: this._plant });
    else this._onBtChoose();
  }

  _onBtChoose(): void {
    const { plant: open } = this.mode;
    if (!open) return;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpGatePassChoosePopup, null, {
      itemData: toGoods(open),
      callback: (plantId: number) => void this._choose(plantId),
    });
  }

  private async _choose(plantId: number): Promise<void> {
    const before = this._plant;
    // The pass can be bought before the server has answered.
    this._show(plantId);
    const tracks = await this.mode.choose(true, 0, plantId);
    if (tracks) this._data?.changed();
    else if (this.isValid && this._plant === plantId) this._show(before);
  }

  private _show(plantId: number): void {
    this._plant = plantId;
    this._draw();
  }

  _onBtBuy(_event: object, name: string): Promise<void> | void {
    const kind = name as keyof PassGoods;
    const { opens, reports } = offers[kind];
    const data = this._data!;
    const end = Number(this.mode.table.seasonEndTime);
    // The server already sells the next season's pass, which this window offers once the new day is known.
    if (isOver(end)) {
      gg.tzUtils.showToast('赛季已结束');
      return;
    }
    const report = (id: number): void => this.mode.report(id, data.home.level, timeUntil(end), this._plant);
    report(reports[0]);
    const choose = (): void => this._onBtChoose();
    const configId = kind === 'upgrade' ? undefined : this._plant || undefined;
    const bought = (): void => {
      // A payment that arrives after the season brings its rewards, but not the pass of the next one.
      const isLate = isOver(end);
      if (!isLate) {
        data.home.state = opens;
        this.mode.opened(opens);
      }
      report(reports[1]);
      data.changed();
      if (!this.isValid) return;
      // After buying the gold pass, the player can upgrade it to the luxury one at once.
      if (isLate || opens === PassState.luxury) this.closeWindow();
      else this._draw();
    };
    return buy(
      { ...goodsSale({ goodsId: this.mode.goods[kind] ?? 0, configId, choose }), bought, source: this.mode.source },
      this,
    );
  }
}
