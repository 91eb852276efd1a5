import type { Label } from '#engine';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RedPointData } from '#src/network/messages/requests/userInfo';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { type HubPage, PageHub } from '#src/ui/base/PageHub';
import { EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { MallMgr } from './MallMgr';

export interface ShopEntranceData {
  entranceType?: ShopType;
  /** The section at which the mall opens. */
  mallType?: EShopMenuIndex;
  /** The set of plants whose pack is shown first. */
  genreId?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    ShopEntrance: ShopEntranceData;
  }
}

const lockedUntil = (shop: string, feature: ProStuck) => (): string | undefined => {
  const { unLock, unLockNum } = gg.gameMgr.checkProUnlock(feature);
  return unLock ? undefined : `${shop}需要${unLockNum}奖杯解锁`;
};

/** All shops of the garden, in one stall. */
export class ShopEntrance extends PageHub<ShopType, ShopEntranceData> {
  static override readonly className: string = 'ShopEntrance';
  static override readonly settings: readonly string[] = ['title'];

  protected override readonly panel = PanelConfigs.ShopEntrance;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'fade';
  protected override readonly refreshes = false;

  title!: Label;
  private _data: ShopEntranceData = {};
  private _server: RedPointData = {};

  protected override readonly pages: readonly HubPage<ShopType>[] = [
    {
      id: ShopType.ShopNormal,
      panel: PanelConfigs.mall,
      caption: '商城',
      icon: 'resComm/textures/pack/daily',
      data: () => this._data.mallType ?? EShopMenuIndex.discount,
      red: () => gg.userMgr.hasCardGift() || !!this._server.randomShopFreeGoodsState,
    },
    {
      id: ShopType.ShopGba,
      panel: PanelConfigs.GbaGifts,
      caption: '派系礼包',
      icon: 'resComm/textures/genrePack/1',
      data: () => (this._data.genreId ? { genreId: this._data.genreId } : null),
    },
    {
      id: ShopType.ShopPvp,
      panel: PanelConfigs.pvpMall,
      caption: '竞技场',
      icon: 'resComm/textures/currency/PVPGold',
      refuse: lockedUntil('竞技场商店', ProStuck.BattleSolo),
      red: () => PVPMallRequest.getInstance().pvpShopHasRed(),
    },
    // Only the tower leads here.
    { id: ShopType.ShopRune, panel: PanelConfigs.towerShop, caption: '符文商店', hasTab: false },
  ];

  override async show(request: ShowRequest<ShopEntranceData>): Promise<void> {
    await gg.tzUtils.playCommonOpenPageAni(this);
    if (this.isValid) super.show(request);
  }

  protected override fill(data?: ShopEntranceData): void {
    this._data = data ?? {};
    MallMgr.Inst.entrance = this;
    gg.eventManager.on('OnUpdateRedPot', this._askRedPoints, this);
    void this._askRedPoints();
    void this.openTabs(this._data.entranceType ?? ShopType.ShopNormal);
  }

  /**
   * Turns to a shop and its section, for players who are led here from inside the shop, or from a page that covered it.
   */
  async turnTo(place: ShopEntranceData, seconds?: number): Promise<void> {
    const { entranceType = ShopType.ShopNormal, mallType = EShopMenuIndex.discount } = place;
    const mall = entranceType === ShopType.ShopNormal ? MallMgr.Inst.instance : null;
    // A mall that isn't built yet will open at this section.
    this._data = place;
    await this.choose(entranceType);
    if (mall?.isValid) mall.scrollToIndex(mallType, seconds);
  }

  private async _askRedPoints(changed: { mall?: boolean; towerShopRuneRed?: boolean } = { mall: true }): Promise<void> {
    if (changed.mall === undefined && changed.towerShopRuneRed === undefined) return;
    const [reply] = await Promise.all([
      lookUp('userInfo/getRedPointDataV1', {}),
      // Otherwise the arena's tab would show no present until something else has asked for that shop.
      PVPMallRequest.getInstance().lookForRed(),
    ]);
    if (!this.isValid || this.isClosing) return;
    if (!reply) {
      askLater(this._askRedPoints, this);
      return;
    }
    this._server = reply.data;
    this.drawTabs();
  }

  protected override turned(id: ShopType): void {
    this.title.text = this.pages.find((page) => page.id === id)!.caption;
  }

  override onDestroy(): void {
    if (MallMgr.Inst.entrance === this) MallMgr.Inst.entrance = null;
    gg.eventManager.off('OnUpdateRedPot', this._askRedPoints, this);
    super.onDestroy();
  }
}
