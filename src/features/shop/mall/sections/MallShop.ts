import type { ClickEvent } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { EShowType } from '#src/enums/EShowType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { EIconPic } from '#src/enums/pictures';
import { UnlockKind } from '#src/enums/run';
import { buy } from '#src/features/shop/buying/buy';
import { lockOf } from '#src/features/shop/buying/shopPlaces';
import type { Price } from '#src/framework/data/prices';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Fields, Told } from '#src/network/messages/requests/index';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { ask } from '#src/network/requests/ask';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type GlobalRow, serverTables } from '#src/tables/server/index';
import { setText } from '#src/ui/kit/fill';
import { describeItem } from '#src/ui/popups/commonItemInfo/itemFacts';
import { did } from '#src/upper/deeds';
import { cardOf, type GoodsFace } from '../GoodsCard';
import { rewardOf, SlotKind, toastOf } from '../slots';
import { MallSection } from './MallSection';

type RandomShop = Told<'shop/getRandomShopInfoV1'>;
type Order = Fields<'shop/buyRandomShopGoodsV1'>;

const currencyOf = ({ payType }: RandomShopSlot): Ecurrency => (payType === 1 ? Ecurrency.JB : Ecurrency.Jewel);
const popups = [PanelConfigs.mallPayPlanted, PanelConfigs.mallPayPlant, PanelConfigs.mallPayProp];

const report = (id: number, slot: RandomShopSlot): void => {
  const { diamonds } = gg.userMgr.getServerData();
  const balance = slot.payType === 1 ? gg.userMgr.JB : diamonds;
  const price = [slot.payType, slot.payNum, balance].join('_');
  const goods = [slot.rewardType, slot.detailRewardType, slot.rewardNum].join('_');
  vq_common.mpsdk.reportEvent(id, price, goods);
};

/** The random shop: a few things for gold and diamonds, which change every few hours. */
export class MallShop extends MallSection {
  static override readonly className: string = 'MallShop';

  private _shop: RandomShop | null = null;
  private _isBuying = false;

  override get isRed(): boolean {
    return !!this._shop?.userRandomShopInfo.some(
      ({ rewardState, rewardType }) => rewardType === SlotKind.gold && !rewardState,
    );
  }

  async onShowView(): Promise<void> {
    const before = this._shop;
    const shop = await ask('shop/getRandomShopInfoV1', {});
    if (!this.isValid) return;
    if (!shop) this.mall.fillLater(this);
    else if (this._shop === before) this._show(shop);
    // Meanwhile another answer has come, which may be newer: the server sells what lies there now.
    else await this.onShowView();
  }

  private _show(shop: RandomShop): void {
    const { dailyRefreshMaxNum, floorRemandNum, userRandomShopInfo: slots } = shop;
    this._closeOldOffers(slots);
    this._shop = shop;
    setText(this.$('_left'), `今日还可刷新 ${this._refreshesLeft}/${dailyRefreshMaxNum}`);
    setText(this.$('_floor'), `注：刷新${floorRemandNum ?? 0}次必出\n超稀有精灵`);
    this.lay(slots, (slot, i) => faceOf(slot, i), 1);
    this.unschedule(this._tick);
    this._tick();
    this.schedule(this._tick, 1);
    gg.eventManager.emit('OnUpdateRedPot', { mall: this.isRed });
  }

  /** Closes the popups if the shop has changed: what they offer may be gone. */
  private _closeOldOffers(slots: readonly RandomShopSlot[]): void {
    const known = this._shop?.userRandomShopInfo ?? [];
    const goodsOf = (slot?: RandomShopSlot): string => JSON.stringify({ ...slot, rewardState: 0 });
    const isSame = slots.every((slot, i) => goodsOf(slot) === goodsOf(known[i]));
    if (!isSame) gg.panelRouter.hideOpen(...popups);
  }

  private _tick(): void {
    const left = (this._shop?.refreshEndTime ?? 0) - vq_common.servertime.now;
    setText(this.$('_time'), TimeUtils.getTimeHHMMSS0(left));
    // While something is bought, its place must stay what it is; the shop is fetched again afterwards anyway.
    if (left > 0 || this._isBuying) return;
    this.unschedule(this._tick);
    void this.onShowView();
  }

  private get _refreshesLeft(): number {
    const { dailyRefreshMaxNum = 0, dailyRefreshNum = 0 } = this._shop ?? {};
    return dailyRefreshMaxNum - dailyRefreshNum;
  }

  _onBtRefresh(): Promise<void> | void {
    // As long as the server hasn't answered, nobody knows how many are left.
    if (!this._shop) return this.onShowView();
    if (this._refreshesLeft <= 0) {
      gg.tzUtils.showToast('刷新次数已用完');
      return;
    }
    const { mpsdk } = vq_common;
    const used = String(this._shop?.dailyRefreshNum);
    const take = () => {
      mpsdk.reportEvent(ReportDef.P20332, used);
      return claim('shop/refreshRandomShopV1', {});
    };
    const bought = (shop: RandomShop): void => {
      mpsdk.reportEvent(ReportDef.P20333, String(shop.dailyRefreshNum));
      // After midnight this answer is out of date: there is a new shop.
      if (this.isValid && isOfToday(shop)) this._show(shop);
    };
    const failed = (): void => mpsdk.reportEvent(ReportDef.P20334, used);
    return buy({ price: { video: eVideoPoint.mallRefresh }, take, bought, failed }, this);
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const card = cardOf(target);
    const slot = card.getData<RandomShopSlot>();
    const index = slot ? (this._shop?.userRandomShopInfo.indexOf(slot) ?? -1) : -1;
    if (!slot || index < 0) return;
    // Its window may open so late that something else lies there.
    const order = { index, refreshEndTime: this._shop?.refreshEndTime };
    const lock = lockAt(index);
    ViewMgr.Inst.hideGuideNode();
    if (lock) gg.tzUtils.showToast('尚未解锁');
    else if (slot.rewardType === SlotKind.gold) {
      if (!slot.rewardState) return this._buy(slot, order);
      gg.tzUtils.showToast('已售罄');
    } else {
      report(ReportDef.P20332, slot);
      const buySlot = (done: () => void): Promise<void> => this._buy(slot, order, done);
      const isOwned = !!gg.userMgr.getOwnPlant(slot.detailRewardType);
      const panel =
        slot.rewardType !== SlotKind.plant
          ? PanelConfigs.mallPayProp
          : isOwned
            ? PanelConfigs.mallPayPlanted
            : PanelConfigs.mallPayPlant;
      ViewMgr.Inst.showResViewWindow(panel, null, { slot, buy: buySlot });
    }
  }

  private async _buy(slot: RandomShopSlot, order: Order, done?: () => void): Promise<void> {
    this._isBuying = true;
    await buy(
      {
        price: slot.payNum ? priceOf(slot) : 'free',
        // The reply is empty: what was bought is what lay there.
        take: async () => (await claim('shop/buyRandomShopGoodsV1', order)) && { rewards: [rewardOf(slot)] },
        bought: () => {
          gg.tzUtils.showToast(toastOf(slot));
          if (slot.rewardType === SlotKind.gold)
            vq_common.mpsdk.reportEvent(ReportDef.P20331, ReportDef.getDiamondsJBCoinDes());
          report(ReportDef.P20336, slot);
          did('boughtInRandomShop');
          done?.();
        },
        failed: () => {
          if (slot.rewardType !== SlotKind.gold) report(ReportDef.P20337, slot);
        },
        redraw: () => void this.onShowView(),
      },
      this,
    );
    this._isBuying = false;
  }
}

const priceOf = (slot: RandomShopSlot): Price => ({ currency: currencyOf(slot), num: slot.payNum });

const lockAt = (place: number) =>
  lockOf(serverTables.allConfigData.globalConfig, place, {
    trophies: gg.userMgr.getCup(),
    level: gg.userMgr.getPlayerData().userRating,
  });

/** A place that is still closed shows only what opens it. */
const lockedFace = ({ unlock, unlockType }: GlobalRow): GoodsFace => ({
  name: '',
  picture: 'resComm/textures/symbol/lock',
  offer:
    unlockType === UnlockKind.trophies
      ? { locked: `x${unlock}解锁`, picture: 'resComm/textures/currency/cup' }
      : { locked: `${unlock}级解锁` },
});

function faceOf(slot: RandomShopSlot, place: number): GoodsFace {
  const { detailRewardType: id, rewardNum, rewardState, rewardType } = slot;
  const lock = lockAt(place);
  if (lock) return lockedFace(lock);
  const count = `x${rewardNum}`;
  const offer = rewardState ? 'soldOut' : slot.payNum ? priceOf(slot) : 'free';
  if (rewardType === SlotKind.plant) {
    const plant = serverTables.allConfigData.cardConfig.find((card) => card.id === id);
    const picture = gg.gameMgr.getPlantPicPath2(id, EIconPic.plant_cultivate);
    return { name: plant?.name ?? '', rarity: plant?.quality, picture, count, plant: id, sign: 'New!', offer };
  }
  const facts =
    rewardType === SlotKind.skin
      ? describeItem(EShowType.skin, id)
      : describeItem(EShowType.prop, rewardType === SlotKind.gold ? EAwardType.GOLD : id);
  return { name: facts?.name ?? '', rarity: facts?.quality, picture: facts?.picture, count, offer };
}
