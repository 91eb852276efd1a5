import { services } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';

export const dayKeys = {
  video: 'vq_localdef_videocntpreday',
  banner: 'vq_localdef_expresscntpreday',
  interstitial: 'vq_localdef_interstitialcntpreday',
} as const;

/** How many ads of a kind the player has seen today on this device. */
export class AdDayCounter {
  static getADCntToday(key: string, add = false): number {
    const now = services.wall.now();
    const { stamp, cnt } = read(gg.storage.getItem(key));
    const before = TimeUtils.IsSameDay(stamp, now) ? cnt : 0;
    if (!add) return before;
    gg.storage.setItem(key, JSON.stringify({ stamp: now, cnt: before + 1 }));
    return before + 1;
  }
}

function read(text: string | null): { stamp: number; cnt: number } {
  try {
    const { stamp, cnt } = Object(JSON.parse(text || 'null'));
    return { stamp: Number(stamp) || 0, cnt: Number(cnt) || 0 };
  } catch {
    return { stamp: 0, cnt: 0 };
  }
}
