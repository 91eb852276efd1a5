import type { ActivityLimitId } from '#src/enums/limitActivities';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { LimitHub } from './LimitHub';
import { limitPages } from './limitPages';

export interface TimeLimitData {
  /** The page to begin with. */
  table?: ActivityLimitId;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    timeLimitActivity: TimeLimitData | undefined;
  }
}

/** The panel that shows nothing but the limited activities. */
export class TimeLimitActivity extends LimitHub<ActivityLimitId, TimeLimitData | undefined> {
  static override readonly className: string = 'TimeLimitActivity';

  protected override readonly panel = PanelConfigs.timeLimitActivity;
  protected override readonly exit = 'fade';
  protected override readonly pages = limitPages;

  protected override fill(data: TimeLimitData | undefined): void {
    void this.openPages(data?.table);
  }

  protected override ended(): void {
    this.closeWindow();
  }
}
