import type { Component } from '#engine';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';

/** Seconds after which a report says that the player still waits. */
const moments = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 20];
const LAST = 21;

/** Reports how long the player waits, until the panel closes. */
export function reportLoginTime(panel: Component): void {
  let _loginTime = 0;
  const tick = (): void => {
    _loginTime++;
    const index = moments.indexOf(_loginTime);
    if (index >= 0) {
      gg.userMgr.newUserReport(ReportDef.newUserReport801 + index, platform.version);
      vq_common.mpsdk.tdReport('loading_timekeeping', { loading_time: index + 1 });
    }
    if (_loginTime === LAST) panel.unschedule(tick);
  };
  panel.schedule(tick, 1);
}
