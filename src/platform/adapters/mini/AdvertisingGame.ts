import { vq_adapter } from '../../vq_adapter';
import type { vq_common_ad_bannerinfo, vq_common_ad_interstitialinfo } from '../requests';
import { BANNER_GAP, BannerAdUnit } from './ads/BannerAdUnit';
import { InterstitialAdUnit } from './ads/InterstitialAdUnit';
import type { RuntimeBanner } from './Runtime';
import { SocialGame } from './SocialGame';

/** Banners and interstitials of WeChat and ByteDance: one unit per id. */
export abstract class AdvertisingGame extends SocialGame {
  private readonly _bannerAdMap = new Map<string, BannerAdUnit>();
  private readonly _interstitialAdMap = new Map<string, InterstitialAdUnit>();

  protected abstract bannerWidth(): number;
  /** The banner's width, by which it is centred. */
  protected abstract widthOf(style: RuntimeBanner['style']): number;
  protected countInterstitial(_what: 'created' | 'shown'): void {}

  override loadBannerAd(request: vq_common_ad_bannerinfo): void {
    if (request.code) this._banner(request.code, request);
    else console.error(`${this.TAG}::loadBannerAd->没有广告位`);
  }

  override isBannerAdShowing(request?: vq_common_ad_bannerinfo): boolean {
    const { code } = request ?? {};
    if (code) return !!this._bannerAdMap.get(code)?.showing;
    return [...this._bannerAdMap.values()].some(({ showing }) => showing);
  }

  override showBannerAd(request: vq_common_ad_bannerinfo): void {
    const { code } = request;
    if (code) void this._banner(code, request).show(request);
  }

  override hideBannerAd(request?: vq_common_ad_bannerinfo): void {
    const units = request ? [this._bannerAdMap.get(request.code ?? '')] : this._bannerAdMap.values();
    for (const unit of units) unit?.hide();
  }

  override refreshBannerAd(code?: string): void {
    const unit = this._bannerAdMap.get(code ?? '');
    for (const each of unit ? [unit] : this._bannerAdMap.values()) each.refresh();
  }

  override retopBannerAd(code: string, mode = 0): void {
    const style = this._shownStyle(code);
    if (!style || !this._sysInfo) return;
    const height = style.realHeight ?? 0;
    const rest = this._sysInfo.screenHeight - height - BANNER_GAP;
    if (mode === 1) style.top = rest - height / 2;
    else if (mode === 2) style.top = rest;
    else style.top = (mode > 0 ? style.top : rest) - height;
  }

  override reOffXBannerAd(code: string, offsetX = 0): void {
    const style = this._shownStyle(code);
    if (!style || !this._sysInfo) return;
    const { screenWidth } = this.runtime.getSystemInfoSync?.() ?? this._sysInfo;
    const scale = screenWidth / vq_adapter.inst.stageWidth() || 1;
    style.left = offsetX * scale + (this._sysInfo.screenWidth - this.widthOf(style)) / 2;
  }

  override loadFullScreenVideoAd(): void {}

  // Template ads are banners here

  override loadExpressAd(request: vq_common_ad_bannerinfo): void {
    this.loadBannerAd(request);
  }

  override showExpressAd(request: vq_common_ad_bannerinfo): void {
    this.showBannerAd(request);
  }

  override hideExpressAd(request?: vq_common_ad_bannerinfo): void {
    this.hideBannerAd(request);
  }

  override loadInterstitialAd(request: vq_common_ad_interstitialinfo): void {
    if (request.code) this._interstitial(request.code, request);
    else console.error(`${this.TAG}::loadInterstitialAd->没有广告位`);
  }

  override showInterstitialAd(request: vq_common_ad_interstitialinfo): void {
    const { code } = request;
    if (code) void this._interstitial(code, request).show(request);
  }

  private _banner(code: string, request: vq_common_ad_bannerinfo): BannerAdUnit {
    let unit = this._bannerAdMap.get(code);
    if (!unit) {
      unit = new BannerAdUnit(this.TAG, this.runtime, this._sysInfo, this.bannerWidth());
      this._bannerAdMap.set(code, unit);
      unit.init(request);
    }
    return unit;
  }

  private _interstitial(code: string, request: vq_common_ad_interstitialinfo): InterstitialAdUnit {
    let unit = this._interstitialAdMap.get(code);
    if (!unit) {
      unit = new InterstitialAdUnit(this.TAG, this.runtime, (what) => this.countInterstitial(what));
      this._interstitialAdMap.set(code, unit);
      unit.init(request);
    }
    return unit;
  }

  private _shownStyle(code: string): RuntimeBanner['style'] | undefined {
    const unit = this._bannerAdMap.get(code);
    return unit?.showing ? unit._bannerAd?.style : undefined;
  }
}
