import { vq_common_def_report as reports } from '../../../names/vq_common_def_report';
import { vq_common } from '../../../vq_common';
import type { vq_common_ad_rewardinfo } from '../../requests';
import { AdDayCounter, dayKeys } from '../AdDayCounter';
import type { RuntimeVideo } from '../Runtime';
import { report, reportAd, serialOf } from './reports';
import type { Playing } from './VideoPlace';
import { VideoUnit } from './VideoUnit';

/** Rewarded videos on WeChat, ByteDance and QQ, where the promises of `load` and `show` say how these went. */
export class RewardedVideoAdUnit extends VideoUnit {
  override async load(request?: vq_common_ad_rewardinfo): Promise<void> {
    if (request) this.hold(request);
    const { _info: info, _tell: tell } = this;
    try {
      await this._load();
      tell('loadsuccess');
    } catch (error) {
      console.log(`${this.tag}(RewardAD)::load->loadfail`, info, error);
      tell('loadfail');
      reportAd(reports.REPORT_VIDEOAD_LOAD_ERROR, info);
    }
  }

  override async show(request: vq_common_ad_rewardinfo): Promise<void> {
    const playing = this.place.begin(this, request);
    if (!playing) return;
    this.hold(request, playing.tell);
    this.reportAsked(request);
    try {
      await this._play(request);
    } catch {
      this.failed(playing);
      return;
    }
    if (this.place.isOpen(playing)) this.started(playing);
  }

  protected override listen(video: RuntimeVideo): void {
    video.onError?.((error) => console.log(`${this.tag}(RewardAD)::init(onError)->视频报错`, this._info, error));
  }

  protected override started(playing: Playing): void {
    if (playing.isStarted) return;
    playing.isStarted = true;
    playing.turn.heard();
    const { request, tell } = playing;
    if (this.ways.pausesSound) vq_common.sound.pauseAll();
    tell('start');
    reportAd(reports.REPORT_VIDEOAD_EXPOSURE, request);
    const count = AdDayCounter.getADCntToday(dayKeys.video) + 1;
    const group = `${request.idgroup ?? ''}_${request.code}`;
    report(reports.EVENT_VIDEO_START, group, `${count}_${serialOf(request)}`);
  }

  protected override over(isWatched: boolean): void {
    if (isWatched && this.ways.reloads) void this.load();
  }

  private async _load(): Promise<void> {
    if (!this._rewardedVideoAd) throw new Error('no video');
    await this._rewardedVideoAd.load();
  }

  /** Loads and tries again when the first try fails: nothing may be loaded yet, or what was loaded is too old. */
  private async _play(request: vq_common_ad_rewardinfo): Promise<void> {
    const video = this._rewardedVideoAd;
    if (!video) throw new Error('no video');
    const attempt = async (ask: () => unknown, failure: string): Promise<void> => {
      try {
        await ask();
      } catch (error) {
        console.log(`${this.tag}(RewardAD)::show->${failure}：`, request, error);
        throw error;
      }
    };
    try {
      await attempt(() => video.show(), 'showError1');
    } catch {
      await attempt(() => video.load(), 'showError3');
      await attempt(() => video.show(), 'showError2');
    }
  }
}
