import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';

export function showBannerAd(offsetX = 0, extra: unknown = null): void {
  const code = platform.bannerId;
  vq_common.platform.showBannerAd({ code, adIntervals: vq_common.config.bannerfresh, extra });
  vq_common.platform.reOffXBannerAd(code, offsetX);
}

export function hideBannerAd(): void {
  vq_common.platform.hideBannerAd({ code: platform.bannerId });
}
