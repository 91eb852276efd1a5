import { services } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { readMap } from '#src/framework/storage/storedMap';

export const dayKeys = {
  video: 'vq_localdef_videocntpreday',
  banner: 'vq_localdef_expresscntpreday',
  interstitial: 'vq_localdef_interstitialcntpreday',
} as const;

/** How many ads of a kind the player has seen today on this device. */
export class AdDayCounter {
  static getADCntToday(key: string, add = false): number {
    const now = services.wall.now();
    const { stamp, cnt } = readMap<number>(key);
    const before = TimeUtils.IsSameDay(Number(stamp), now) ? Number(cnt) || 0 : 0;
    if (!add) return before;
    gg.storage.setItem(key, JSON.stringify({ stamp: now, cnt: before + 1 }));
    return before + 1;
  }
}
