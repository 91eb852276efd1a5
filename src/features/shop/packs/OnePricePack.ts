import { ActionPlant } from '#src/enums/ActionPlant';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import type { DeliveryReply } from '#src/features/shop/buying/deliver';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { rewardsOf } from '#src/features/shop/buying/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { PriceButton } from '#src/ui/widgets/PriceButton';

export interface OnePriceData {
  plantID: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    OnePricePack: OnePriceData;
  }
}

interface Offer {
  /** The plant's number among these packs. */
  configId: number;
  goodsId: number;
  words: string;
}

const offers: Readonly<Record<number, Offer>> = {
  [ActionPlant.wandou]: { configId: 1, goodsId: 1015, words: '无限火力' },
  [ActionPlant.danangua]: { configId: 2, goodsId: 1015, words: '大召唤师' },
  [ActionPlant.grape]: { configId: 3, goodsId: 1015, words: '超级加成' },
  [ActionPlant.mht]: { configId: 5, goodsId: 1021, words: '斗战胜佛 越战越强' },
  [ActionPlant.juzi]: { configId: 6, goodsId: 1015, words: '相邻队友加成！' },
};
const IDS_APART = 100;

/** A strong plant for newcomers: free or for a video, or with another one for a small price. */
export class OnePricePack extends PopupPanel<OnePriceData> {
  static override readonly className: string = 'OnePricePack';
  protected override readonly panel = PanelConfigs.OnePricePack;

  private _plant = 0;

  private get _offer(): Offer | undefined {
    return offers[this._plant];
  }

  protected override fill(data: OnePriceData | undefined): void {
    this._plant = data?.plantID ?? ActionPlant.juzi;
    const row = serverTables.allConfigData.cardConfig.find(({ id }) => id === this._plant);
    const picture = gg.gameMgr.getPlantPicPath2(this._plant, EIconPic.plant_cultivate) ?? '';
    for (const place of ['_picture', '_small']) void loadIconSprite(this.$(place), picture);
    setText(this.$('_name'), row?.name ?? '');
    setText(this.$('_words'), this._offer?.words ?? '');
    const name = `<color=#8fdcff>${row?.name ?? ''}</color>`;
    setText(this.$('_more'), `<b><outline color=#000000 width=2>立得${name}+随机精灵</outline></b>`);
    this.$('_btPay', PriceButton)!.offer = { yuan: priceOf(this._offer?.goodsId ?? 0) };
    this.$('_btTake', PriceButton)!.offer = this._price;
    gg.audioMgr?.playEffect('other/overRewardOpen');
    this._report(ReportDef.ver2_9_6Port01);
  }

  private get _price() {
    return this._plant === ActionPlant.juzi ? 'free' : { video: eVideoPoint.onePricePack };
  }

  private _report(id: number, ...values: string[]): void {
    ReportMgr.inst.reportEvent(id - IDS_APART * ((this._offer?.configId ?? 1) - 1), ...values);
  }

  _onBtLook(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: this._plant, muteWay: true });
  }

  _onBtTake(): Promise<void> {
    this._report(ReportDef.ver2_9_6Port02);
    const cardId = this._plant;
    const take = async () => {
      const reply = await claim('card/getNewPersonRewardV1', { cardId });
      return reply && { rewards: [{ itemType: ERewardTypes.card, itemId: cardId, itemNum: 1 }] };
    };
    const answered = (): void => this._report(ReportDef.ver2_9_6Port03);
    const bought = (): void => {
      answered();
      this._report(ReportDef.ver2_9_6Port06);
    };
    const sale = { take, source: '新手奖励', bought, failed: answered, redraw: () => this.closeWindow() };
    return buy({ price: this._price, ...sale }, this);
  }

  _onBtPay(): Promise<void> {
    const { configId, goodsId = 0 } = this._offer ?? {};
    this._report(ReportDef.ver2_9_6Port04);
    const bought = (reply: DeliveryReply): void => {
      const plants = rewardsOf(reply).filter(({ rewardType }) => rewardType === ERewardTypes.card);
      this._report(ReportDef.ver2_9_6Port05, plants.map(({ detailRewardType }) => detailRewardType).join('_'));
    };
    const sale = { ...goodsSale({ goodsId, configId, channel: EShopChannel.firstPay }), choose: null };
    return buy({ ...sale, source: '新手奖励', bought, closed: () => this.closeWindow() }, this);
  }
}
