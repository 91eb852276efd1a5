import type { vq_common_ad_bannerinfo } from '../adapters/requests';
import type { VqCommon } from '../vq_common';
import { vq_common } from '../vq_common';
import { type AdRule, passOn } from './AdRule';
import { vq_rule_banner } from './vq_rule_banner';
import { vq_rule_banner_wx } from './vq_rule_banner_wx';
import { vq_rule_rewardvideo_wx } from './vq_rule_rewardvideo_wx';

type AdRules = Pick<VqCommon, 'rule_rewardad' | 'rule_fullad' | 'rule_interstitial' | 'rule_express' | 'rule_banner'>;

/** Picks the rule for WeChat or that for other runtimes: only WeChat gets its ad units from the operators. */
const onWx = <R>(own: () => R, otherwise: () => R): R => (vq_common.platform.iswxgame ? own() : otherwise());

/** Each rule is chosen at its first use, and then stays. */
export const adRules: { [K in keyof AdRules]: () => AdRules[K] } = {
  rule_rewardad: () =>
    onWx(
      () => new vq_rule_rewardvideo_wx(),
      () =>
        passOn(
          (request) => vq_common.platform.loadRewardVideoAd(request),
          (request) => vq_common.platform.showRewardedVideoAd(request),
        ),
    ),
  rule_fullad: () =>
    onWx<AdRules['rule_fullad']>(
      () => new vq_rule_rewardvideo_wx(),
      () =>
        passOn(
          (request) => vq_common.platform.loadFullScreenVideoAd(request),
          (request) => vq_common.platform.showFullScreenVideo(request),
        ),
    ),
  rule_interstitial: () =>
    passOn(
      (request) => vq_common.platform.loadInterstitialAd(request),
      (request) => vq_common.platform.showInterstitialAd(request),
    ),
  rule_express: () =>
    onWx<AdRules['rule_express']>(
      () => new vq_rule_banner_wx(),
      () => ({
        ...passOn(
          (request) => vq_common.platform.loadExpressAd(request),
          (request) => vq_common.platform.showExpressAd(request),
        ),
        closeAll: () => vq_common.platform.hideExpressAd(),
      }),
    ),
  rule_banner: () =>
    new vq_rule_banner(
      onWx<AdRule<vq_common_ad_bannerinfo>>(
        () => new vq_rule_banner_wx(),
        () =>
          passOn(
            (request) => vq_common.platform.loadBannerAd(request),
            (request) => vq_common.platform.showBannerAd(request),
          ),
      ),
    ),
};
