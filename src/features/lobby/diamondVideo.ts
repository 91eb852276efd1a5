import { diamondPause, videoBringsDiamonds } from '#src/features/shop/packs/videos/diamondPause';
import { hasVideoGift } from '#src/features/shop/packs/videos/videoGifts';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { setText } from '#src/ui/kit/fill';
import { buttons } from './buttons';
import { topic } from './topic';

export function hasDiamondVideo(): boolean {
  const isNewDay = !TimeUtils.IsSameDay(gg.userMgr.sevenDaysAward_lastRedPointTimes, vq_common.servertime.now);
  return isNewDay || videoBringsDiamonds() || hasVideoGift();
}

/** The button counts down to the next video that brings diamonds. */
export const diamondVideo = topic({
  _checkBtnGetDiamond(): void {
    this._cleargetDiamondTimer();
    if (diamondPause() > 0) this.schedule(this._getDiamondCountDown, 1);
    this._getDiamondCountDown();
  },

  _getDiamondCountDown(): void {
    const left = diamondPause();
    setText(this.at('btnGetDiamond'), left > 0 ? TimeUtils.getTimeMMSS(left) : buttons.btnGetDiamond.caption);
    if (left > 0) return;
    this._cleargetDiamondTimer();
    this._redPointsChanged();
  },

  _cleargetDiamondTimer(): void {
    this.unschedule(this._getDiamondCountDown);
  },
});
