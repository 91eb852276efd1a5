import { ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { upper } from '#src/upper/index';

/** A letter that leads into the tournament. */
export class peakInvite extends PopupPanel {
  static override readonly className: string = 'peakInvite';
  protected override readonly panel = PanelConfigs.peakInvite;

  protected override fill(): void {
    this._onBtSound();
  }

  _onBtGo(): void {
    if (!isUnlocked(ProStuck.PeakGame)) return;
    upper.peakBattle.openPeakBattleActivity();
    this.closeWindow();
  }
}
