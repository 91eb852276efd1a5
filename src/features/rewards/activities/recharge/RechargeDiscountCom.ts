import { type ClickEvent, VirtualList } from '#engine';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { EDiscountType, ERechargeActivityType } from '#src/enums/recharge';
import { buy } from '#src/features/shop/buying/buy';
import { toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { ShopConfigRow } from '#src/tables/server/index';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { RechargePage } from './RechargePage';
import { FREE_PACK } from './rounds';

const { daily, season, week } = EDiscountType;

interface Pack {
  row: ShopConfigRow;
  kind: EDiscountType;
}

/** How often a pack can be bought, and in which period. */
const limitOf = ({ limit, limit1, limit2 }: ShopConfigRow): [time: string, times: number] =>
  limit ? ['今日', limit] : ['本期', limit1 || limit2 || 1];

/** Packs that are sold in this round only, and a free one for each day. */
export class RechargeDiscountCom extends RechargePage {
  static override readonly className: string = 'RechargeDiscountCom';

  protected override draw(): void {
    const weekly = this.mgr.discountWeekConfig.map((row) => ({ row, kind: row.goodsId === FREE_PACK ? daily : week }));
    this._fill('_week', weekly);
    this._fill(
      '_season',
      this.mgr.discountSeasonConfig.map((row) => ({ row, kind: season })),
    );
  }

  private _fill(name: string, packs: readonly Pack[]): void {
    const sold = packs.filter(({ kind }) => kind !== daily);
    fillList(this.$(name, VirtualList), packs, (cell, pack) => this._drawPack(cell, pack, sold.indexOf(pack)));
  }

  /** `place` is the pack's place among those that are sold, from 0; -1 for the free one. */
  private _drawPack(cell: BaseClass, pack: Pack, place: number): void {
    const { row } = pack;
    const isFree = place < 0;
    cell.$('_ground', BoxSwitch)!.index = pack.kind === season ? 1 : 0;
    cell.$('_chest')!.active = !isFree;
    cell.$('_rewards')!.active = isFree;
    cell.$('_chest', CustomSprite)!.index = place;
    const [time, times] = limitOf(row);
    setText(cell.$('_name'), row.name);
    setText(cell.$('_limit'), isFree ? '' : `${time}限购（${this._boughtOf(pack)}/${times}）`);
    fillRewards(cell.$('_rewards', CustomList), isFree ? row.reward.map(toServerReward) : []);
    const offer = this._offerOf(pack);
    cell
      .$('_btBuy', PriceButton)!
      .show(offer, typeof offer === 'object' && 'yuan' in offer ? `${offer.yuan}元` : undefined);
  }

  private _boughtOf({ kind, row }: Pack): number {
    return this.mgr.getReceivedDiscountGiftNum(kind, row.goodsId);
  }

  private _offerOf(pack: Pack): Offer {
    const { kind, row } = pack;
    const isOut = this._boughtOf(pack) >= limitOf(row)[1];
    if (kind === daily) return isOut ? 'taken' : { video: eVideoPoint.discountDaily };
    return isOut ? 'soldOut' : { yuan: row.payNum };
  }

  /** A tap anywhere on a pack that is sold opens it. */
  _onBtPack(event: ClickEvent): Promise<void> | void {
    const pack = this.getJs(event.target)?.getData<Pack>();
    if (!pack || pack.kind === daily || typeof this._offerOf(pack) === 'string') return;
    this._onBtSound();
    return this._onBtBuy(event);
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const pack = this.getJs(target)?.getData<Pack>();
    if (!pack || typeof this._offerOf(pack) === 'string') return;
    if (this.mgr.isActivityTimeEnd(ERechargeActivityType.discount)) gg.tzUtils.showToast('活动时间已结束');
    else if (pack.kind === daily) return this._takeFree();
    else {
      const { kind, row } = pack;
      ViewMgr.Inst.showResViewWindow(PanelConfigs.buyGiftPopover, null, {
        rewards: row.reward,
        other: row,
        callback: () => this.mgr.addDiscountReward(kind, row.goodsId),
      });
    }
  }

  private _takeFree(): Promise<void> {
    return buy(
      {
        price: { video: eVideoPoint.discountDaily },
        take: () => this.mgr.getDiscountDailyReward(),
        source: '运营活动折扣每日奖励',
        noVideo: '正在获取视频中，请稍后再试！',
      },
      this,
    );
  }
}
