import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { GameClubMgr } from './GameClubMgr';

/** Leads to the game club's activity. */
export class groupOpenActive extends PopupPanel {
  static override readonly className: string = 'groupOpenActive';
  protected override readonly panel = PanelConfigs.groupOpenActive;

  protected override fill(): void {}

  _onBtGo(): void {
    GameClubMgr.inst.openGameClubWithUrl(vq_common.config.getWeCahtGroupActive());
  }

  _onBtNo(): void {
    this.closeWindow();
  }
}
