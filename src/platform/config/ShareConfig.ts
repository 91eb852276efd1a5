import { MathUtils } from '#src/framework/data/MathUtils';
import { DAY } from '#src/framework/data/TimeUtils';
import { mpsdk } from '../sdk/current';
import { vq_common } from '../vq_common';
import { type AdUnit, OperationsConfig } from './OperationsConfig';

interface SharePoint {
  /**
   * What is offered in turn. The hundreds of a number say what (1 a share, 2 a video), the rest for how many rewards.
   */
  point: number[];
  prob?: number;
}

const builtInPoints: Readonly<Record<string, SharePoint[]>> = {
  inactive: [
    { point: [101, 202], prob: 40 },
    { point: [102, 201], prob: 60 },
  ],
  default: [{ point: [101, 201] }],
};

/** Settings for shares, videos and ads. */
export abstract class ShareConfig extends OperationsConfig {
  private _rewardVideos: AdUnit[] = [];

  setDefaultRewardVideoIdList(list: AdUnit[]): void {
    this._rewardVideos = list;
  }

  // These two lists have no reader: banners and interstitials take their unit from the request.
  setDefaultBannerIdList(_list: AdUnit[]): void {}
  setDefaultInterstitialIdList(_list: AdUnit[]): void {}

  getRewardVideoIdList(key?: string): AdUnit[] {
    const text = (key && this._getConfigWithServer(key)) || this.text('rewardads');
    return this._units(text, 'getRewardVedioIdList') ?? this._rewardVideos;
  }

  getExpressIdList(): AdUnit[] | null {
    return this._units(this.text('expressads'), 'getExpressIdList');
  }

  get bannerrefreshcnt(): number {
    return this.number('bannerrefreshcnt', 9999);
  }

  /** Seconds. */
  get bannerfresh(): number {
    return this.number('bannerfresh', 30);
  }

  get videoRewardDelayTime(): number {
    return this.number('VideoRewardDelayTime', 100);
  }

  get sharepoint_advancetype(): number {
    return this.number('sharepoint_advancetype', 0);
  }

  get forceshare_tipstype(): number {
    return this.number('forceshare_tipstype', 1);
  }

  get videoclose_tipstype(): number {
    return this.number('videoclose_tipstype', 0);
  }

  get sharetime_success(): number {
    return this.number('sharetime_success', 3000);
  }

  get sharetime_success_android(): number {
    return this.number('sharetime_success_android', this.sharetime_success);
  }

  get sharefail_chance(): number {
    return this.number('sharefail_chance', 0.3);
  }

  get sharefail_chance_android(): number {
    return this.number('sharefail_chance_android', this.sharefail_chance);
  }

  get first_sharefail(): boolean {
    return this.number('first_sharefail', 1) === 1;
  }

  get sharefail_toasttips(): string {
    if (!vq_common.platform.safe() || !vq_common.platform.isStrongFission()) return '';
    return this._drawnText('sharefail_toasttips') ?? '分享失败，请分享到不同群';
  }

  get sharefail_modaltips(): string {
    return this._drawnText('sharefail_modaltips') ?? '分享失败,请重新尝试';
  }

  get sharefail_modaltips_android(): string {
    return this._drawnText('sharefail_modaltips_android') ?? this.sharefail_modaltips;
  }

  get sharefail_secondui(): string {
    return this._drawnText('sharefail_secondui') ?? this.sharefail_modaltips;
  }

  /** True when players in this player's city get videos only. */
  get onlyVideoByCity(): boolean {
    const map = this.___UMSConfig;
    return !!map && mpsdk.Hack.checkCityLimit(map, 'shareshutdowncity');
  }

  get shareLimitByCity(): boolean {
    const map = this.___UMSConfig;
    return !!map && mpsdk.Hack.checkShareCityLimit(map);
  }

  /** The WeChat rotation of shares, videos and promotions; "" when it is off. */
  get ums_exportConfig(): string {
    const [fresh, old] = [this.text('NSharepoint'), this.text('OSharepoint')];
    if (!fresh || !old) return '';
    return vq_common.mpsdk.isFirstLogin() ? fresh : old;
  }

  /** How many failed videos a day may be replaced by a share. */
  get ums_NoVideoShareCount(): number {
    return this.number('share_amount', 10);
  }

  /** True when a player whose share has failed can only share again, not give up. */
  get forceShare(): boolean {
    if (this.forceshare_tipstype !== 1 || this.shareLimitByCity) return false;
    const hour = new Date(vq_common.servertime.now).getHours();
    return !this.list('forceshare_closetime').some((item) => {
      const [from, to, ...more] = item.split('_').map(Number);
      return from !== undefined && to !== undefined && more.length === 0 && from <= hour && hour < to;
    });
  }

  /** Draws the order of shares and videos for a share key. */
  getSharePoint(shareKey = 'default'): number[] {
    const table = this._sharePoints();
    let group = this._isInactive() ? table.inactive : undefined;
    if (!group) {
      group = table[shareKey];
      if (!group) console.error('vq_common_config::getSharePoint->没有配置分享点:', shareKey);
      group ??= table.default;
    }
    const points = group?.length ? MathUtils.getRDFromProbList(group, 'point', 'prob') : null;
    if (!points) console.error('vq_common_config::getSharePoint->没有可用的分享点');
    return points ?? [201];
  }

  /** True for an old account whose player hasn't really shared for long. */
  private _isInactive(): boolean {
    const age = this.number('createTimeInterval', 5);
    const pause = this.number('lastShareTimeInterval', 300);
    const created = vq_common.mpsdk.account?.createTime;
    const login = vq_common.servertime.loginTime;
    if (!age || !pause || !created || !login) return false;
    return login - created > age * DAY && login - vq_common.rule_shareorvideo.lastTrueShareTime > pause * DAY;
  }

  private _sharePoints(): Readonly<Record<string, SharePoint[] | undefined>> {
    try {
      return JSON.parse(this.text('sharepoint')) ?? builtInPoints;
    } catch {
      return builtInPoints;
    }
  }

  private _drawnText(key: string): string | null {
    const value = this._getConfigWithServer(key);
    return value ? MathUtils.getRDFromStr_1(value) : null;
  }

  private _units(text: string, getter: string): AdUnit[] | null {
    if (!text) return null;
    try {
      return JSON.parse(text);
    } catch (error) {
      console.log(`vq_common_config::${getter}->解析出错`, error);
      return null;
    }
  }
}
