import type { ActivityLimitId } from '#src/enums/limitActivities';
import { gg } from '#src/framework/gg';
import { ActivityHub } from './ActivityHub';
import { openLimits } from './limitPages';
import { TimeLimitActivityMgr } from './TimeLimitActivityMgr';

/** A hub with limited activities among its pages. They come and go while it is open. */
export abstract class LimitHub<Id extends number, Data = unknown> extends ActivityHub<Id | ActivityLimitId, Data> {
  static override readonly className: string = 'LimitHub';

  private _open: readonly ActivityLimitId[] = [];

  /**
   * Goes to the wished page, or else to the first. Activities that aren't known yet are added as soon as the server has
   * told of them.
   */
  protected async openPages(wish?: Id | ActivityLimitId): Promise<void> {
    void this.openTabs(wish);
    this._askRedPoints();
    // A payment on one page brings a draw on another.
    gg.eventManager.on('MoneyBuyChange', this._askRedPoints, this);
    if (!(await this.renewTabs(TimeLimitActivityMgr.Inst.loadAll(), wish))) return;
    this._open = openLimits();
    this.schedule(this._lookAgain, 1);
  }

  private _askRedPoints(): void {
    void TimeLimitActivityMgr.Inst.askRedPoints();
  }

  private _lookAgain(): void {
    const known = this._open;
    this._open = openLimits();
    if (known.some((id) => !this._open.includes(id))) this.ended();
    else if (this._open.length > known.length) void this.openTabs();
  }

  /** Called when an activity is over. */
  protected ended(): void {
    void this.openTabs();
  }
}
