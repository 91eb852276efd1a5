import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';

/** Between two videos that bring diamonds, in milliseconds. */
const GetDiamondCD = 300_000;

/** Milliseconds until the next video that brings diamonds; 0 if one can be watched now, or none is left today. */
export function diamondPause(): number {
  const { userMgr } = gg;
  const { now } = vq_common.servertime;
  // A clock that was set back would keep the player waiting.
  const since = now - Math.min(now, userMgr.lastGetDiamondTime);
  return userMgr.getServerData().adBuyDiamondsRemainderNum > 0 ? Math.max(0, GetDiamondCD - since) : 0;
}

/** Whether a video brings diamonds now. */
export const videoBringsDiamonds = (): boolean =>
  gg.userMgr.getServerData().adBuyDiamondsRemainderNum > 0 && diamondPause() === 0;
