import type { ActivityLimitId } from '#src/enums/limitActivities';
import type { FreePath } from '#src/network/messages/requests/index';
import { ActivityMgr } from './ActivityMgr';
import { TimeLimitActivityMgr } from './TimeLimitActivityMgr';

/** One of the limited activities, which all end and have their red points in one place. */
export abstract class LimitedMgr<P extends FreePath> extends ActivityMgr<P> {
  protected abstract readonly id: ActivityLimitId;
  protected override readonly news = { limitTimeActivity: true };

  override get end(): number {
    return TimeLimitActivityMgr.Inst.getActivityTime(this.id);
  }
}
