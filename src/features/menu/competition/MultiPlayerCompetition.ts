import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { setText } from '#src/ui/kit/fill';
import { MultiPlayerCompetitionMgr } from './MultiPlayerCompetitionMgr';

/** Invites the player to a competition. */
export class MultiPlayerCompetition extends BaseClass {
  static override readonly className: string = 'MultiPlayerCompetition';

  override show({ onShowed }: ShowRequest): void {
    onShowed();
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
    await this._onBtClose();
  }

  _onBtClose(): Promise<void> {
    ViewMgr.Inst.showNextGUide();
    return fadeAway(PanelConfigs.multiPlayerCompetition);
  }
}
