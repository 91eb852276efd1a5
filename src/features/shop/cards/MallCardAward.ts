import { GoodsId } from '#src/enums/GoodsId';
import { buy } from '#src/features/shop/buying/buy';
import { toGoods, toServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ask } from '#src/network/requests/ask';
import { askLater } from '#src/network/requests/askServer';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { byRarity } from '../mall/cells';
import { GoodsCard } from '../mall/GoodsCard';
import { tellRedPoints } from './cardOffers';

const LASTS = 30 * DAY;
/** Size of the window around both cards; a single card needs less. */
export const WINDOW = [844, 500] as const;
const CARD = 400;

/** Returns how many days a card still runs; its last day counts as one until midnight. */
const daysLeft = (openTime: number, now: number): number => Math.max(1, Math.floor((openTime + LASTS - now) / DAY) + 1);

/** Today's rewards of both monthly cards, with one tap. */
export class MallCardAward extends PopupPanel {
  static override readonly className: string = 'MallCardAward';
  protected override readonly panel = PanelConfigs.mallCardAward;
  protected override readonly exit = 'fade';

  protected override fill(): Promise<void> {
    gg.audioMgr?.playEffect('other/show01');
    gg.eventManager.on('TransskyUpdate', this._askDays, this);
    this._draw();
    return this._askDays();
  }

  private async _askDays(): Promise<void> {
    const times = await ask('monthlyCard/getStateV1', {});
    if (!this.isValid) return;
    if (!times) {
      askLater(this._askDays, this);
      return;
    }
    this._draw({
      [GoodsId.normalCard]: times.monthlyCardOpenTime,
      [GoodsId.goldenCard]: times.goldenMonthlyCardOpenTime,
    });
    vq_common.mpsdk.reportEvent(ReportDef.P20601, 'true');
  }

  private _draw(opened: Readonly<Record<number, number | undefined>> = {}): void {
    const canTake = gg.userMgr.isCanCardAward();
    this.$('_taken')!.active = !canTake;
    this.$('_hint')!.active = canTake;
    const owned = [
      gg.userMgr.isPayNormalCard() ? GoodsId.normalCard : 0,
      gg.userMgr.isPayGoldCard() ? GoodsId.goldenCard : 0,
    ];
    this.content.width = WINDOW[0] - (owned.includes(0) ? CARD : 0);
    for (const [i, name] of ['_normal', '_golden'].entries()) {
      const block = this.$(name)!;
      const goods = serverTables.allConfigData.shopConfig.find(({ goodsId }) => goodsId === owned[i]);
      block.active = goods !== undefined;
      if (!goods) continue;
      const since = opened[goods.goodsId];
      const left = since === undefined ? '' : `剩余天数:${daysLeft(since, vq_common.servertime.now)}天`;
      setText(block.need('_days'), left);
      const rewards = summed(goods.dailyReward.map(toServerReward)).map(toGoods).sort(byRarity);
      block.needComponent(GoodsCard).drawCells(rewards.map((reward) => ({ reward })));
    }
  }

  _onBtTouch(): Promise<void> | void {
    if (!gg.userMgr.isCanCardAward()) {
      this.closeWindow();
      return;
    }
    const bought = (reply: object): void => {
      const states = gg.userMgr.getServerData().monthlyCardState;
      if (isOfToday(reply) && gg.userMgr.isPayNormalCard()) states.monthlyCardRecDailyRewardState = 1;
      if (isOfToday(reply) && gg.userMgr.isPayGoldCard()) states.goldenMonthlyCardRecDailyRewardState = 1;
      tellRedPoints();
      vq_common.mpsdk.reportEvent(ReportDef.P20602, 'true');
    };
    const take = () => claim('monthlyCard/getDailyRewardV1', {});
    return buy({ price: 'free', take, bought, redraw: () => this.closeWindow() }, this);
  }
}
