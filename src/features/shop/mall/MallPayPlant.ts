import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { ShowPlantInfo } from '#src/ui/cards/ShowPlantInfo';
import { SlotPopup } from './SlotPopup';

/** Sells a plant that the player doesn't have yet. */
export class MallPayPlant extends SlotPopup {
  static override readonly className: string = 'MallPayPlant';
  protected override readonly panel = PanelConfigs.mallPayPlant;

  protected override draw({ detailRewardType }: RandomShopSlot): void {
    this.$('_info', ShowPlantInfo)!.updatePlantInfo(detailRewardType);
  }
}
