import { HOUR } from '#src/framework/data/TimeUtils';
import { vq_common } from '#src/platform/vq_common';

/** Whether a season is over. `end` is 0 where the server tells none. */
export const isOver = (end: number): boolean => end > 0 && vq_common.servertime.now >= end;

/** How long a season still lasts, without the minutes. `end` is 0 where the server tells none. */
export function timeUntil(end: number): string {
  const left = end - vq_common.servertime.now;
  if (!end || left <= 0) return '已结束';
  const hours = Math.floor(left / HOUR);
  return `${Math.floor(hours / 24)}天${hours % 24}小时`;
}
