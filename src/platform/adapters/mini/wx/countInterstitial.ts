import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { vq_common } from '../../../vq_common';

const keys = { created: 'createInterAdNum', shown: 'ShowInterAdNum' };

/** Counts today's interstitials on this device. The stored text is "time_count". */
export function countInterstitial(what: keyof typeof keys): void {
  const { now } = vq_common.servertime;
  const [time, count] = (gg.storage.getItem(keys[what]) ?? '').split('_').map(Number);
  const before = TimeUtils.IsSameDay(time, now) ? count || 0 : 0;
  gg.storage.setItem(keys[what], `${now}_${before + 1}`);
}
