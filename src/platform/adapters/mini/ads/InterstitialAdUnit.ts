import { vq_common_def_report as reports } from '../../../names/vq_common_def_report';
import { type Tell, teller } from '../../callbacks';
import type { vq_common_ad_interstitialinfo } from '../../requests';
import { AdDayCounter, dayKeys } from '../AdDayCounter';
import type { MiniGameRuntime, RuntimeInterstitial } from '../Runtime';
import { report, reportAd, serialOf } from './reports';

/** One interstitial unit id. The runtime's object is made once and kept. */
export class InterstitialAdUnit {
  showing = false;
  private _interstitialAd: RuntimeInterstitial | null = null;
  private _info: vq_common_ad_interstitialinfo = {};
  private _tell: Tell = () => {};

  constructor(
    /** Begins its lines in the log. */
    private readonly tag: string,
    private readonly runtime: MiniGameRuntime,
    /** Called for each ad that is made or shown. */
    private readonly _counted?: (what: 'created' | 'shown') => void,
  ) {}

  init(request: vq_common_ad_interstitialinfo): void {
    if (this._interstitialAd) return;
    this._hold(request);
    if (!this.runtime.createInterstitialAd) {
      console.warn(`${this.tag}::showInterstitialAd->版本低,不显示插屏广告`);
      return;
    }
    try {
      const ad = this.runtime.createInterstitialAd({ adUnitId: request.code ?? '' });
      this._interstitialAd = ad;
      this._counted?.('created');
      this._listen(ad);
    } catch (error) {
      console.warn(`${this.tag}(InterstitialAd)::catch`, String(error));
      reportAd(reports.REPORT_INTERSAD_ERROR, request);
    }
  }

  async show(request: vq_common_ad_interstitialinfo): Promise<void> {
    const ad = this._interstitialAd;
    if (!ad) return;
    this._hold(request);
    const tell = this._tell;
    this.showing = true;
    const count = AdDayCounter.getADCntToday(dayKeys.interstitial) + 1;
    this._counted?.('shown');
    reportAd(reports.REPORT_INTERSAD_START, request);
    try {
      const shown = await ad.show();
      console.log(`${this.tag}(InterstitialAd)::show(success)->`, shown);
    } catch (error) {
      console.warn(`${this.tag}(InterstitialAd)::show(error)->`, error);
      this.showing = false;
      tell('error');
      reportAd(reports.REPORT_INTERSAD_ERROR, request);
      return;
    }
    tell('start');
    reportAd(reports.REPORT_INTERSAD_EXPOSURE, request);
    report(reports.EVENT_INTERSTITIAL_START, request.code ?? '', `${count}_${serialOf(request)}`);
  }

  private _hold(request: vq_common_ad_interstitialinfo): void {
    this._info = request;
    this._tell = teller(request);
  }

  private _listen(ad: RuntimeInterstitial): void {
    ad.onLoad?.(() => {
      this._tell('loadsuccess');
      reportAd(reports.REPORT_INTERSAD_LOAD_SUCCESS, this._info);
    });
    ad.onClose?.(() => {
      console.log(`${this.tag}(InterstitialAd)::onClose`);
      this.showing = false;
      this._tell('close');
      reportAd(reports.REPORT_INTERSAD_END, this._info);
    });
    ad.onError?.((error) => {
      console.warn(`${this.tag}(InterstitialAd)::onError`, error);
      this._tell('loadfail');
      reportAd(reports.REPORT_INTERSAD_ERROR, this._info);
    });
  }
}
