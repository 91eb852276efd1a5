import type { vq_common_share_shareorvideoinfo } from '../adapters/requests';
import { vq_common_def_report } from '../names/vq_common_def_report';
import { vq_common } from '../vq_common';
import { ShareCycles } from './ShareCycles';

type Request = vq_common_share_shareorvideoinfo;

/** Rewards the player for a share or for a video, whichever is due. */
export class vq_rule_shareorvideo_wx {
  private readonly _cycles = new ShareCycles();
  private _sharefailtype = 0;

  _init(): void {
    this._cycles.init();
  }

  /** Time of the player's last real share, in milliseconds; 0 until the platform reports it. */
  get lastTrueShareTime(): number {
    return this._cycles.lastTrueShareTime;
  }

  /** Why the last share didn't count, which decides what the player reads. */
  set shareFailType(type: number) {
    this._sharefailtype = type;
  }

  canShare(key?: string): boolean {
    const { config, platform } = vq_common;
    if (!platform.settlesShares || !platform.safe() || config.onlyVideoByCity) return false;
    return this._cycles.isShareDue(key);
  }

  addCycCnt(key: string | undefined, isShare: boolean): void {
    this._cycles.count(key, isShare);
  }

  normalGet(request: Request): void {
    if (this.canShare(request.sharekey)) this.shareGet(request);
    else this.videoGet(request);
  }

  /**
   * Rewards the player for a share, or for a video on runtimes without `settlesShares`. Without `addToCycle`, the
   * outcome doesn't bring the next kind of reward nearer.
   */
  shareGet(request: Request, addToCycle = true): void {
    if (!vq_common.platform.settlesShares) {
      this.videoGet(request, addToCycle);
      return;
    }
    const { serial, shareparam: params, sharekey } = request;
    const report = (state: string) =>
      vq_common.mpsdk.reportEvent(vq_common_def_report.REPORT_SHARE, String(serial), state);
    report('0');
    vq_common.platform.shareAppMessage({
      serial,
      params,
      success: () => {
        report('1');
        vq_common.event.event('EVT_SHARE_SUCCESS');
        if (addToCycle) this.addCycCnt(sharekey, true);
        succeed(request);
      },
      fail: () => {
        report('2');
        if (request.success || request.fail) this._offerAnotherShare(request, addToCycle);
      },
    });
  }

  private _offerAnotherShare(request: Request, addToCycle: boolean): void {
    const { config, platform } = vq_common;
    const giveUp = () => {
      if (addToCycle && config.sharepoint_advancetype === 1) this.addCycCnt(request.sharekey, true);
      fail(request);
    };
    if (!platform.showsModals) {
      giveUp();
      return;
    }
    platform.showModal({
      content: this._failureText(),
      confirmText: '去分享',
      cancelText: '取消',
      showCancel: !config.forceShare,
      confirmCallback: () => this.shareGet(request),
      cancelCallback: giveUp,
    });
  }

  private _failureText(): string {
    const { config } = vq_common;
    switch (this._sharefailtype) {
      case 0:
        return config.sharefail_modaltips;
      case 1:
        return config.sharefail_secondui;
      case 2:
        return config.sharefail_modaltips_android;
      default:
        return '';
    }
  }

  videoGet(request: Request, addToCycle = true): void {
    const { serial, code, sharekey } = request;
    const { config, platform } = vq_common;
    vq_common.rule_rewardad.show({
      serial,
      code,
      isMadeUp: true,
      reward: () => {
        platform.showToast('视频播放成功成功');
        vq_common.event.event('EVT_VIDEO_SUCCESS');
        if (addToCycle && config.sharepoint_advancetype === 0) this.addCycCnt(sharekey, false);
        succeed(request);
      },
      skip: () => this._offerToGoOn(request, addToCycle),
      error: () => {
        if (platform.settlesShares && platform.safe() && !this._cycles.isFull(sharekey)) {
          this.shareGet(request, addToCycle);
          return;
        }
        platform.showToast('视频无法播放，过一会再试试吧。');
        fail(request);
      },
    });
  }

  private _offerToGoOn(request: Request, addToCycle: boolean): void {
    const { config, platform } = vq_common;
    const giveUp = () => {
      if (addToCycle && config.sharepoint_advancetype === 1) this.addCycCnt(request.sharekey, false);
      fail(request);
    };
    if (config.videoclose_tipstype !== 1 || !platform.showsModals) {
      platform.showToast('视频未看完，无法获得奖励');
      giveUp();
      return;
    }
    platform.showModal({
      content: '视频未看完,无法获得奖励,是否重新观看',
      confirmText: '继续观看',
      cancelText: '取消',
      showCancel: true,
      confirmCallback: () => this.videoGet(request, addToCycle),
      cancelCallback: giveUp,
    });
  }
}

function succeed({ success, successargs = [], caller }: Request): void {
  success?.apply(caller, successargs);
}

function fail({ fail, failargs = [], caller }: Request): void {
  fail?.apply(caller, failargs);
}
