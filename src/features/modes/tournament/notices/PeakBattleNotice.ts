import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { PeakBattleMgr } from '../PeakBattleMgr';

/** Calls a finalist whose match is about to begin. */
export class PeakBattleNotice extends PopupPanel {
  static override readonly className: string = 'PeakBattleNotice';
  protected override readonly panel = PanelConfigs.peakBattleNotice;

  protected override fill(): void {}

  /** The letter is gone at once. */
  protected override leave(): void {
    gg.panelRouter.hide({ panel: this.panel });
  }

  _onBtGo(): void {
    this.closeWindow();
    PeakBattleMgr.Inst.openPeakBattleActivity();
  }
}
