import type { ClickEvent } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { IRewadItemType } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { isOver } from '../timeUntil';
import type { PassSaleData } from './GatePassPay';
import { type LevelPack, levelPacks } from './levelPacks';

interface LevelSaleData extends PassSaleData {
  /** Number of levels that the player still needs to reach the last step. */
  levelsLeft: number;
  /** Fetches how the pass stands now; null without an answer. */
  ask(): Promise<Pick<LevelSaleData, 'home' | 'levelsLeft'> | null>;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpGatePassLevel: LevelSaleData;
  }
}

/** Sells levels of a pass, a few times a day. */
export class PVPGatePassLevel extends PopupPanel<LevelSaleData> {
  static override readonly className: string = 'PVPGatePassLevel';
  protected override readonly panel = PanelConfigs.pvpGatePassLevel;

  private _data: LevelSaleData | null = null;

  override onLoad(): void {
    gg.eventManager.on('TransskyUpdate', this._renew, this);
  }

  /** On a new day, as many levels can be bought again. */
  private async _renew(): Promise<void> {
    const data = this._data;
    const now = await data?.ask();
    if (!data || !now || !this.isValid) return;
    // A purchase that is under way goes on with the same data.
    data.home = now.home;
    data.levelsLeft = now.levelsLeft;
    this._draw();
  }

  protected override fill(data?: LevelSaleData): void {
    if (!data) return;
    this._data = data;
    this._draw();
  }

  private _boughtToday({ id }: LevelPack): number {
    return Number(this._data?.home.bought[id] ?? 0);
  }
  private _isSoldOut(pack: LevelPack): boolean {
    return pack.limit > 0 && this._boughtToday(pack) >= pack.limit;
  }

  private _draw(): void {
    const packs = levelPacks(this._data!.levelsLeft);
    this.$('_goods', CustomList)!.setList(packs, (cell, pack) => {
      const { levels, limit, payNum } = pack;
      cell!.$('_item', MallAwardItem)!.init({ type: IRewadItemType.prop, rewardID: EAwardType.PVPLEVEL, num: levels });
      setText(cell!.$('_limit'), limit ? `每日限购${limit}次（${this._boughtToday(pack)}/${limit}）` : '');
      cell!.$('_btPay', PriceButton)!.offer = this._isSoldOut(pack) ? 'soldOut' : { yuan: payNum };
    });
  }

  _onBtPay({ target }: ClickEvent): Promise<void> | void {
    const pack = this.getJs(target)?.getData<LevelPack>();
    if (!pack) return;
    if (this._isSoldOut(pack)) {
      gg.tzUtils.showToast('购买次数已达上限');
      return;
    }
    // By now, the levels would count for the next season's pass.
    if (isOver(Number(serverTables.allConfigData.pvpGamePassConfig.seasonEndTime))) {
      gg.tzUtils.showToast('赛季已结束');
      return;
    }
    const { id: goodsId, levels } = pack;
    const data = this._data!;
    const bought = (): void => {
      gg.tzUtils.showToast('购买成功');
      data.levelsLeft -= levels;
      data.home.bought = { ...data.home.bought, [goodsId]: String(Number(data.home.bought[goodsId] ?? 0) + 1) };
      data.changed();
    };
    const redraw = (): void => (levelPacks(data.levelsLeft).length > 0 ? this._draw() : this.closeWindow());
    return buy({ ...goodsSale({ goodsId }), bought, redraw }, this);
  }
}
