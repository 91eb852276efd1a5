import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { setText } from '#src/ui/kit/fill';
import { buttons } from './buttons';
import { topic } from './topic';

/** Between two videos that bring diamonds, in milliseconds. */
const GetDiamondCD = 300_000;

/** Until the next one; 0 when none is left today. */
function pause(): number {
  const { userMgr } = gg;
  const { now } = vq_common.servertime;
  // A clock that was set back would keep the player waiting.
  const since = now - Math.min(now, userMgr.lastGetDiamondTime);
  return userMgr.getServerData().adBuyDiamondsRemainderNum > 0 ? Math.max(0, GetDiamondCD - since) : 0;
}

export function hasDiamondVideo(): boolean {
  const { userMgr } = gg;
  const isNewDay = !TimeUtils.IsSameDay(userMgr.sevenDaysAward_lastRedPointTimes, vq_common.servertime.now);
  return isNewDay || (userMgr.getServerData().adBuyDiamondsRemainderNum > 0 && pause() === 0);
}

/** Its button counts down to the next one. */
export const diamondVideo = topic({
  _checkBtnGetDiamond(): void {
    this._cleargetDiamondTimer();
    if (pause() > 0) this.schedule(this._getDiamondCountDown, 1);
    this._getDiamondCountDown();
  },

  _getDiamondCountDown(): void {
    const left = pause();
    setText(this.at('btnGetDiamond'), left > 0 ? TimeUtils.getTimeMMSS(left) : buttons.btnGetDiamond.caption);
    if (left > 0) return;
    this._cleargetDiamondTimer();
    this._redPointsChanged();
  },

  _cleargetDiamondTimer(): void {
    this.unschedule(this._getDiamondCountDown);
  },
});
