import { TimeUtils } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { MultiPlayerCompetitionMgr } from './MultiPlayerCompetitionMgr';

/** Invites the player to a competition. */
export class MultiPlayerCompetition extends PopupPanel {
  static override readonly className: string = 'MultiPlayerCompetition';
  protected override readonly panel = PanelConfigs.multiPlayerCompetition;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'fade';

  protected override fill(): void {
    this._countDown();
    this.schedule(this._countDown, 1);
  }

  private _countDown(): void {
    const left = (MultiPlayerCompetitionMgr.Inst.pushed?.endTime ?? 0) - vq_common.servertime.now;
    setText(this.node.need('content').descendant('acceptTime'), TimeUtils.getTimeHHMMSS0(Math.max(0, left)));
  }

  async _onBtStart(): Promise<void> {
    if (!(await MultiPlayerCompetitionMgr.Inst.startCompetition()) || !this.isValid) return;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.multiPlayerCompetitionContent);
    this.closeWindow();
  }

  protected override leave(): void {
    ViewMgr.Inst.showNextGUide();
    super.leave();
  }
}
