import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type ChosePlantData, CommonChosePlantPopup } from '#src/ui/popups/CommonChosePlantPopup/CommonChosePlantPopup';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpGatePassChoosePopup: ChosePlantData;
  }
}

/** Lets the player choose the plant that a pass or a score band brings. */
export class PVPGatePassChoosePopup extends CommonChosePlantPopup {
  static override readonly className: string = 'PVPGatePassChoosePopup';
  protected override readonly panel = PanelConfigs.pvpGatePassChoosePopup;
}
