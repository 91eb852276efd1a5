import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { PVPMgr } from '../PVPMgr';

/** Asks before the player gives up the room. */
export class PVPTips extends PopupPanel {
  static override readonly className: string = 'PVPTips';
  protected override readonly panel = PanelConfigs.pvpTips;

  protected override fill(): void {}

  _onBtContinue(): void {
    this.closeWindow();
  }

  async _onBtGiveUp(): Promise<void> {
    const isHeard = await gg.tzUtils.blockForAnswer(() => PVPMgr.Inst.requestGiveUp());
    if (!isHeard) {
      gg.tzUtils.showToast('网络异常!');
      return;
    }
    vq_common.mpsdk.reportEvent(ReportDef.PvpLiveGame);
    if (this.isValid) this.closeWindow();
    void PVPMgr.Inst.showGameOverWindow(true);
  }
}
