import { services } from '#engine';
import { NeutralPlatform } from './NeutralPlatform';
import type { vq_common_ad_fullvideoinfo, vq_common_ad_interstitialinfo } from './requests';

/** Runtimes without these ads go on as if one had been shown. */
export class PretendAds extends NeutralPlatform {
  override showInterstitialAd(info: vq_common_ad_interstitialinfo): void {
    info.end?.();
  }

  override loadFullScreenVideoAd(info: vq_common_ad_fullvideoinfo): void {
    services.wall.setTimeout(() => {
      info.start?.();
      info.close?.();
    }, 2000);
  }
}
