import type { ERechargeActivityType } from '#src/enums/recharge';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import type { HubPage } from '#src/ui/base/PageHub';
import { ActivityHub } from '../ActivityHub';
import { RechargeActivityMgr } from './RechargeActivityMgr';

export interface RechargeHubData {
  /** The page to begin with. */
  toggleIndex?: number;
}

const mgr = (): RechargeActivityMgr => RechargeActivityMgr.Inst;

/** A tab of the recharge activity. `kind` says when something waits there. */
export const rechargeTab = <Id extends number>(
  id: Id,
  kind: ERechargeActivityType,
  panel: PanelRecord,
  caption: string,
  icon?: string,
): HubPage<Id> => ({ id, panel, caption, icon, red: () => mgr().isRedPoint(kind) });

/** A panel of the recharge activity: its tabs are a table, and it closes when the round is over. */
export abstract class RechargeHub<Id extends number> extends ActivityHub<Id, RechargeHubData | undefined> {
  static override readonly className: string = 'RechargeHub';

  /** The round that it shows: the next one has a panel of its own. */
  private _round: number | null = null;

  protected get end(): number {
    return mgr().getRechageEndTime();
  }

  protected override fill(data: RechargeHubData | undefined): void {
    gg.eventManager.on('RechargeActivityToToggleIndex', this._turnTo, this);
    gg.eventManager.on('LotteryChange', this.drawTabs, this);
    gg.eventManager.on('OnUpdateRedPot', this._lookForEnd, this);
    void this._openPages(data?.toggleIndex as Id | undefined);
  }

  private _turnTo(page: number): void {
    void this.choose(page as Id);
  }

  private async _openPages(wish?: Id): Promise<void> {
    void this.openTabs(wish);
    if (!(await this.renewTabs(mgr().loadAll(), wish))) return;
    this.schedule(this._lookForEnd, 1);
    this._lookForEnd();
  }

  private _lookForEnd(): void {
    if (!mgr().home || this.isClosing) return;
    const isOver = this.end <= vq_common.servertime.now;
    this._round ??= mgr().getActivityPeriods();
    if (!isOver && this._round === mgr().getActivityPeriods()) return;
    this.closeWhenDone();
    if (isOver) mgr().closeRound();
  }
}
