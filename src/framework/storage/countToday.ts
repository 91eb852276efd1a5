import { vq_common } from '#src/platform/vq_common';
import { TimeUtils } from '../data/TimeUtils';
import { gg } from '../gg';

/** Counts something that happens on this device, anew each day. The stored text is "time_count". */
export function countToday(key: string): void {
  const { now } = vq_common.servertime;
  const [last, count] = (gg.storage.getItem(key) ?? '').split('_').map(Number);
  const before = TimeUtils.IsSameDay(last, now) ? count || 0 : 0;
  gg.storage.setItem(key, `${now}_${before + 1}`);
}
