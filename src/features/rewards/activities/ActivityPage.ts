import { DAY, HOUR, MINUTE } from '#src/framework/data/TimeUtils';
import type { FreePath } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { AskingPage } from '#src/ui/base/AskingPage';
import { setText } from '#src/ui/kit/fill';
import type { ActivityMgr } from './ActivityMgr';

/** How long an activity still runs. */
export function timeLeft(end: number, withMinutes = false): string {
  const left = end - vq_common.servertime.now;
  // The last minute would read as no time at all.
  if (left <= 0 || (withMinutes && left < MINUTE)) return '活动已结束';
  const hours = `活动倒计时：${Math.floor(left / DAY)}天${Math.floor((left % DAY) / HOUR)}`;
  return withMinutes ? `${hours}时${Math.floor((left % HOUR) / MINUTE)}分` : `${hours}小时`;
}

/** An activity's page: asks at each visit, and counts down in `_time`. Its prefab is an `activityPage`. */
export abstract class ActivityPage extends AskingPage {
  static override readonly className: string = 'ActivityPage';

  protected abstract get mgr(): Pick<ActivityMgr<FreePath>, 'end' | 'loadAll'>;
  protected readonly tellsMinutes: boolean = false;
  /** Whether it stays as it was when a later visit gets no answer; if not, it then only offers to ask again. */
  protected readonly staysKnown: boolean = false;
  /** Shows what the activity's manager knows. */
  protected abstract draw(): void;

  protected get end(): number {
    return this.mgr.end;
  }

  protected override async ask(): Promise<(() => void) | null> {
    if (!(await this.mgr.loadAll())) return null;
    return () => {
      this.$('_known')!.active = true;
      this._countDown();
      this.schedule(this._countDown, 1);
      this.draw();
    };
  }

  protected override missed(): void {
    const known = this.$('_known')!;
    if (this.staysKnown && known.active) this.$('_btAgain')!.active = false;
    else known.active = false;
  }

  private _countDown(): void {
    setText(this.$('_time'), timeLeft(this.end, this.tellsMinutes));
  }
}
