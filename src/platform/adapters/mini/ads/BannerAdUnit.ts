import { vq_common_platformutils } from '../../../account/vq_common_platformutils';
import { vq_common_def_report as reports } from '../../../names/vq_common_def_report';
import { type Tell, teller } from '../../callbacks';
import type { vq_common_ad_bannerinfo } from '../../requests';
import { AdDayCounter, dayKeys } from '../AdDayCounter';
import type { MiniGameRuntime, RuntimeBanner, SystemInfo } from '../Runtime';
import { report, serialOf } from './reports';

/** Distance between a banner and the screen's bottom edge, in points of the screen. */
export const BANNER_GAP = 10;

/** One banner unit id. After an error only `refresh` brings its banner back. */
export class BannerAdUnit {
  showing = false;
  _bannerAd: RuntimeBanner | null = null;
  private _info: vq_common_ad_bannerinfo = {};
  private _tell: Tell = () => {};

  constructor(
    /** Begins its lines in the log. */
    private readonly tag: string,
    private readonly runtime: MiniGameRuntime,
    private readonly _screen: SystemInfo | null,
    /** Width of a banner whose request has no layout. */
    private readonly _width: number,
  ) {}

  init(request: vq_common_ad_bannerinfo): void {
    if (this._bannerAd) return;
    this._hold(request);
    const { code = '', adIntervals, layout } = request;
    const { leftRate = 0, topRate = 0, rightRate = 0 } = layout ?? {};
    const placed = layout && vq_common_platformutils.getWXStyleByMLR({ leftRate, topRate, rightRate }, this._screen);
    const style = placed ?? { left: 0, top: 0, width: this._width };
    try {
      const banner = this.runtime.createBannerAd?.({ adUnitId: code, adIntervals, style });
      if (!banner) throw new Error('no banners');
      this._bannerAd = banner;
      this._listen(banner, request);
    } catch (error) {
      console.error(`${this.tag}(BannerAD)::Init(createBannerAd)->创建Banner错误:`, String(error));
      this._failed(code);
    }
  }

  async show(request: vq_common_ad_bannerinfo): Promise<void> {
    const banner = this._bannerAd;
    if (!banner) {
      request.error?.();
      return;
    }
    this._hold(request);
    const tell = this._tell;
    this.showing = true;
    const count = AdDayCounter.getADCntToday(dayKeys.banner) + 1;
    report(reports.EVENT_EXPRESS_START, request.code ?? '', `${count}_${serialOf(request)}`);
    try {
      await banner.show();
    } catch {
      tell('error');
      return;
    }
    if (this.showing) tell('start');
    else banner.hide();
  }

  hide(): void {
    if (!this._bannerAd) return;
    this.showing = false;
    this._bannerAd.hide();
  }

  refresh(): void {
    this.destroy();
    this.init(this._info);
  }

  destroy(): void {
    try {
      this._bannerAd?.destroy();
    } catch (error) {
      console.warn(`${this.tag}(BannerAD)::Init(onError)->销毁广告位错误:`, this._info, String(error));
    }
    this._bannerAd = null;
  }

  private _hold(request: vq_common_ad_bannerinfo): void {
    this._info = request;
    this._tell = teller(request);
  }

  private _listen(banner: RuntimeBanner, request: vq_common_ad_bannerinfo): void {
    const { code = '' } = request;
    banner.onResize?.((size) => {
      if (!size) return;
      if (this._screen) banner.style.top = this._screen.screenHeight - size.height - BANNER_GAP;
      request.onresize?.(size, banner);
    });
    banner.onLoad?.(() => {
      this._tell('loadsuccess');
      report(reports.REPORT_EXPRESSAD_LOAD_SUCCESS, code, '1');
    });
    banner.onError?.((error) => {
      // a banner that was destroyed may still report errors
      if (this._bannerAd !== banner) return;
      console.warn(`${this.tag}(BannerAD)::Init(onError)->广告位错误:`, code, error);
      this.destroy();
      this._failed(code);
    });
  }

  private _failed(code: string): void {
    this._tell('loadfail');
    report(reports.REPORT_EXPRESSAD_ERROR, code, '2');
  }
}
