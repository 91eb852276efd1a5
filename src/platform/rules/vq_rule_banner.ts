import type { vq_common_ad_bannerinfo } from '../adapters/requests';
import { vq_common } from '../vq_common';
import type { AdRule } from './AdRule';

/** Renews the banners each time that `refreshCount` of them have been shown. */
export class vq_rule_banner {
  private _showCnt = 0;
  private _refreshCnt = 0;

  constructor(private readonly _rule: AdRule<vq_common_ad_bannerinfo>) {
    this._configured();
    vq_common.event.on('EVT_MPSDK_UMSCONFIG_OK', this, this._configured);
  }

  private _configured(): void {
    this._refreshCnt = vq_common.config.bannerrefreshcnt;
  }

  get showCount(): number {
    return this._showCnt;
  }

  get refreshCount(): number {
    return this._refreshCnt;
  }

  set refreshCount(count: number) {
    this._refreshCnt = count;
  }

  addFilter(channel: string): void {
    this._rule.addFilter(channel);
  }

  removeFilter(channel: string): void {
    this._rule.removeFilter(channel);
  }

  preload(request?: vq_common_ad_bannerinfo): void {
    this._rule.preload(request);
  }

  show(request: vq_common_ad_bannerinfo): void {
    this._showCnt++;
    this._rule.show(request);
  }

  closeAll(): void {
    vq_common.platform.hideBannerAd();
    // x % 0 is NaN: with a refresh count of 0 banners are never renewed
    if (this._showCnt % this._refreshCnt === 0) vq_common.platform.refreshBannerAd();
  }
}
