import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { PeakBattleMgr } from '../PeakBattleMgr';

/** Calls a finalist whose match is about to begin. */
export class PeakBattleNotice extends PopupPanel {
  static override readonly className: string = 'PeakBattleNotice';
  protected override readonly panel = PanelConfigs.peakBattleNotice;
  protected override readonly exit = 'none';

  protected override fill(): void {}

  _onBtGo(): void {
    this.closeWindow();
    PeakBattleMgr.Inst.openPeakBattleActivity();
  }
}
