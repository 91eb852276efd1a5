import { director } from '#engine';
import { vq_common_def_report as reports } from '../../../names/vq_common_def_report';
import { mpsdk } from '../../../sdk/current';
import { vq_common } from '../../../vq_common';
import { type Tell, teller } from '../../callbacks';
import type { vq_common_ad_rewardinfo } from '../../requests';
import { AdDayCounter, dayKeys } from '../AdDayCounter';
import type { MiniGameRuntime, RuntimeVideo, VideoClose } from '../Runtime';
import { report, reportAd, reportUnit, serialOf } from './reports';
import type { Playing, VideoPlace } from './VideoPlace';

/** What the runtimes do differently with a video. */
export interface VideoWays {
  multiton?: boolean;
  /** The runtime may halt the game under a video. */
  resumesGame?: boolean;
  pausesSound?: boolean;
  reloads?: boolean;
  reportsTime?: boolean;
}

const dayReports = new Map<number, number>([
  [10, reports.EVENT_VIDEO_END_DAY10],
  [20, reports.EVENT_VIDEO_END_DAY20],
]);

/** One rewarded-video unit id with the runtime's object behind it. */
export abstract class VideoUnit {
  protected _rewardedVideoAd: RuntimeVideo | null = null;
  /** The latest request: its callbacks are called when a video has loaded. */
  protected _info: vq_common_ad_rewardinfo = {};
  protected _tell: Tell = () => {};

  constructor(
    /** Begins its lines in the log. */
    protected readonly tag: string,
    protected readonly runtime: MiniGameRuntime,
    protected readonly place: VideoPlace,
    protected readonly ways: VideoWays = {},
  ) {}

  init(request: vq_common_ad_rewardinfo): void {
    this.hold(request);
    if (this._rewardedVideoAd || !this.runtime.createRewardedVideoAd) return;
    const { multiton = false } = this.ways;
    this._rewardedVideoAd = this.runtime.createRewardedVideoAd({ adUnitId: request.code ?? '', multiton });
    this._rewardedVideoAd.onClose((result) => this._closed(result));
    this.listen(this._rewardedVideoAd);
    this.load();
  }

  /**
   * Loads the next video, and calls the callbacks of `request` when it has loaded; without one, those of the latest
   * request.
   */
  abstract load(request?: vq_common_ad_rewardinfo): void;
  abstract show(request: vq_common_ad_rewardinfo): void;
  protected abstract listen(video: RuntimeVideo): void;
  /** Called when a video is over, and the next one may be loaded. */
  protected abstract over(isWatched: boolean): void;
  protected started(_playing: Playing): void {}

  protected hold(request: vq_common_ad_rewardinfo, tell = teller(request)): void {
    this._info = request;
    this._tell = tell;
  }

  protected reportAsked(request: vq_common_ad_rewardinfo): void {
    reportBrain(request, '0');
    reportAd(reports.REPORT_VIDEOAD_START, request);
    reportUnit(reports.EVENT_VIDEO_TOSTART, request);
  }

  protected failed(playing: Playing): void {
    if (!this.place.isOpen(playing)) return;
    this.place.fail(playing);
    reportBrain(playing.request, '3');
  }

  private _closed(result: VideoClose | undefined): void {
    const playing = this.place.of(this);
    if (!playing) return;
    // some runtimes tell the end before the beginning
    this.started(playing);
    this.place.end(playing);
    const { request, tell } = playing;
    const count = AdDayCounter.getADCntToday(dayKeys.video, true);
    if (this.ways.resumesGame && !playing.isGamePaused) director.resume();
    // old runtimes give no result, but their videos can't be left early
    const isWatched = result ? !!result.isEnded : true;
    if (isWatched) vq_common.event.event('EVT_VIDEO_SUCCESS');
    vq_common.sound.resumeAll();
    if (isWatched) {
      tell('reward');
      if (this.ways.reportsTime) mpsdk.Report.reportVideoTimeEvent();
      tell('end');
      reportAd(reports.REPORT_VIDEOAD_REWARD, request);
      reportBrain(request, '1');
      report(reports.EVENT_VIDEO_END, request.code ?? '', `${count + 1}_${serialOf(request)}_0`);
      const dayReport = dayReports.get(count);
      if (dayReport) report(dayReport, '0', serialOf(request));
    } else {
      tell('skip');
      reportBrain(request, '2');
      reportAd(reports.REPORT_VIDEOAD_SKIP, request);
    }
    this.over(isWatched);
    tell('close');
    vq_common.event.event('EVT_VIDEO_END', request);
  }
}

const reportBrain = (request: vq_common_ad_rewardinfo, state: string) =>
  report(reports.BrainVideoBase + (request.serial ?? 0), state);
