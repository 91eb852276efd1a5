import { once } from '#engine';
import type { eVideoPoint } from '#src/enums/GameConfigs';
import { gg } from '#src/framework/gg';
import { vq_common_def_adchannel } from '#src/platform/names/vq_common_def_adchannel';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';

type Step = () => void | Promise<void>;

interface Others {
  /** Called if there is no video; tells the player so by default. */
  failed?: Step;
  /** Called if the player ends the video early. */
  skipped?: Step;
}

export const tellMissing = (): void => gg.tzUtils.showToast('暂无视频，请稍后再试');

/**
 * Shows a video; `earned` runs once the player has watched it. On WeChat it may also run after `failed`, if the player
 * has shared the game instead. Resolves when the next video may begin.
 */
export const watchVideo = (
  serial: eVideoPoint,
  earned: Step,
  { failed = tellMissing, skipped }: Others = {},
): Promise<void> =>
  new Promise((resolve) => {
    vq_common.platform.showRewardedVideoAd({
      serial,
      code: platform.videoId,
      channel: vq_common_def_adchannel.WXXYX,
      reward: once(() => resolve(earned())),
      skip: () => resolve(skipped?.()),
      // The only callback if the player has an ad-free card, but neither uses it nor watches the video. It also follows
      // `reward`, but the promise still waits for `earned` then.
      close: () => resolve(),
      error: () => resolve(failed()),
    });
  });

/** Shows a video. If there is none, the player may pay diamonds instead. */
export function watchOrPay(serial: eVideoPoint, earned: Step): Promise<void> {
  const pay = (): Promise<void> =>
    new Promise((resolve) => {
      const paid = (): void => resolve(earned());
      const failed = (): void => resolve(tellMissing());
      gg.gameMgr.videoFailConsumeDiamond(paid, failed, resolve);
    });
  return watchVideo(serial, earned, { failed: pay });
}
