import { Toggle } from '#engine';
import { fillTile } from '#src/features/collection/looks/plantTile';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RentalCardRecord } from '#src/network/messages/requests/bossChallengeLease';
import type { CardConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { MarketMgr } from './MarketMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GageChoosePlantListing: CardConfigRow;
  }
}

/** The last question before the player's plant goes to the market. */
export class GageChoosePlantListing extends PopupPanel<CardConfigRow> {
  static override readonly className: string = 'GageChoosePlantListing';
  protected override readonly panel = PanelConfigs.GageChoosePlantListing;

  private _listingPlant!: CardConfigRow;

  override onLoad(): void {
    this.$('_autoListing')!.on('checked', this._onBtSound, this);
  }

  protected override fill(plant: CardConfigRow): void {
    this._listingPlant = plant;
    const level = gg.userMgr.getOwnPlant(plant.id)?.level ?? 1;
    fillTile(this.$('_listed', BaseClass)!, { id: plant.id, level, line: plant.name });
  }

  /** Puts the plant on the market. The button stays blocked until the server answers. */
  async _onBtListing(): Promise<void> {
    const { id } = this._listingPlant;
    const renews = this.$('_autoListing', Toggle)!.checked;
    const listing = await new Promise<RentalCardRecord | null | undefined>((resolve) =>
      MarketMgr.Inst.listingPlant(
        id,
        renews,
        ({ data }) => resolve(data.rentalCardInfo ?? null),
        () => resolve(undefined),
      ),
    );
    if (listing === undefined) return;
    gg.tzUtils.showToast('上架完成');
    if (this.isValid) this.closeWindow();
    gg.eventManager.emit('ChoosePlantListingUpdate', listing);
    gg.panelRouter.hideOpen(PanelConfigs.GageChoosePlant);
  }
}
