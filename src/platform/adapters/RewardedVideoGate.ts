import { guarded, once } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import { vq_common_def_report } from '../names/vq_common_def_report';
import { platform } from '../records/current';
import { vq_adapter } from '../vq_adapter';
import { vq_common } from '../vq_common';
import { nextInLoop } from './exportLoop';
import type { vq_common_ad_rewardinfo } from './requests';
import type { vq_common_platform } from './vq_common_platform';

type Request = vq_common_ad_rewardinfo;

/** How long touches are blocked at most while a video opens: a runtime that never answers mustn't lock the game. */
const BLOCK_SECONDS = 10;

const SHARE_FAILED = '分享失败,请重试!';

/** At these points, no share is offered in place of a failed video. */
const unshared = new Set([
  eVideoPoint.pveReward,
  eVideoPoint.settlementBoxReward,
  eVideoPoint.pvp_normal_win,
  eVideoPoint.pvp_normal_fail,
  eVideoPoint.pvp_relegation_fail,
  eVideoPoint.pvp_riseInRank_fail,
]);

const unsharedOnIos = new Set([
  eVideoPoint.getSunshineLd,
  eVideoPoint.getSunshineBoss,
  eVideoPoint.getSunshineWorldBoss,
  eVideoPoint.getSunshineTankLd,
  eVideoPoint.getSunshineTankBoss,
  eVideoPoint.getSunshineTankWorldBoss,
]);

/** Decides how a request for a rewarded video is answered, and counts the videos that are watched. */
export class RewardedVideoGate {
  constructor(private readonly _platform: vq_common_platform) {}

  show(request: Request): void {
    const { userMgr: player, gameMgr: hub } = gg;
    if (platform.debug || platform.isDaRen) {
      request.reward?.();
    } else if (player.isPayLifeCard()) {
      gg.tzUtils.showToast('终生卡已帮你免去广告');
      // this raises the day's count, too, once the game server has counted the video
      player.addVideoCount_ForGuanYingHaoLi();
      this._countWatched();
      request.reward?.();
    } else if (player.getPropNum(EAwardType.ADFREE) > 0) {
      const { propId, useData } = hub.checkCanUseProp(EAwardType.ADFREE);
      const fnClose = (): void => request.close?.();
      upper.navigation.showResViewWindow(PanelConfigs.useAdCard, (error) => error && fnClose(), {
        fn: () => this._useCard(request),
        fnNo: () => this._showRewardVideo(request),
        fnClose,
        propID: propId,
        usedData: useData,
      });
    } else {
      this._showRewardVideo(request);
    }
  }

  private _useCard(request: Request): void {
    gg.userMgr.addVideoCountPerDay();
    gg.eventManager.emit('UseADCard');
    request.reward?.();
    did('videoWatched');
  }

  private _countWatched(): void {
    did('videoWatched');
    gg.userMgr.videoAward_videoCount++;
    gg.eventManager.emit('UpdateVideoAwardEntrance');
  }

  private _showRewardVideo(request: Request): void {
    this._reportTDAd('点击广告', request);
    if (!request.code) {
      console.warn('Err adcode at ', request.serial);
      request.code = platform.videoId;
    }
    const loop = vq_common.config.ums_exportConfig;
    if (loop && vq_adapter.inst.onWx()) this._runLoop(loop, request);
    else this._apendReadVideoParem(request);
  }

  /** On WeChat shares, videos and promotions take turns. */
  private _runLoop(loop: string, request: Request): void {
    const { videoLoop } = upper;
    const next = nextInLoop(loop, videoLoop.getExportData());
    if (next) videoLoop.setExportData(next.progress);
    switch (next?.kind) {
      case 'share':
        this._share(
          request,
          () => request.reward?.(),
          () => request.close?.(),
        );
        break;
      case 'promotion': {
        const { serial, reward, error, close } = request;
        vq_common.event.event('VIDEO_LOAD_ERR', { serial, success: reward, fail: error, closed: close });
        const unit = `${request.channel}&${request.code}`;
        vq_common.mpsdk.reportEvent(vq_common_def_report.VIDEO_LOOP_TO_EXPORT, String(serial), unit);
        break;
      }
      default:
        this._apendReadVideoParem(request);
    }
  }

  private _apendReadVideoParem(request: Request): void {
    this._platform.playRewardedVideo(this.apendVideoBlock(request));
    upper.reports.reportGameEvent(ReportDef.ver2_9_90Port5, true, String(request.serial));
  }

  /**
   * Blocks touches, and returns a copy of the request whose callbacks also count, report and lift that block. It is a
   * copy because the caller may use its own record again.
   */
  private apendVideoBlock(request: Request): Request {
    if (gg.tzUtils.isHaveBlock()) void gg.tzUtils.showBlock(-1, null, BLOCK_SECONDS);
    // Once, and before the caller hears anything: the reward may begin a fight, which blocks the screen anew.
    const lift = once(() => gg.tzUtils.hideBlock());
    const report = (id: number) => this._platform.reportEvent(id, String(request.serial), request.code);
    const hear = (name: 'start' | 'reward' | 'error' | 'skip' | 'close', follow?: () => void) => () => {
      lift();
      // a panel that is gone by now may fail to answer
      guarded(`${name} of a rewarded video`, () => request[name]?.());
      follow?.();
    };
    const watched = hear('reward', () => {
      this._countWatched();
      report(ReportDef.VideoClose);
      this._reportTDAd('完成播放广告', request);
    });
    const reward = () => {
      gg.userMgr.addVideoCount_ForGuanYingHaoLi();
      watched();
    };
    const shareInstead = () =>
      this._share(request, () => {
        reward();
        gg.userMgr.addNoViewShareTime();
      });
    return {
      ...request,
      reward,
      error: hear('error', () => {
        if (!request.isMadeUp && this._mayShareInstead(request.serial)) shareInstead();
        report(ReportDef.VideoFail);
      }),
      close: hear('close'),
      skip: hear('skip', () => {
        report(ReportDef.VideoSkip);
        this._reportTDAd('跳过广告', request);
      }),
      start: hear('start', () => report(ReportDef.VideoShow)),
    };
  }

  private _mayShareInstead(serial = 0): boolean {
    const device = vq_adapter.inst;
    if (!device.onWx() || unshared.has(serial) || (device.onIOS() && unsharedOnIos.has(serial))) return false;
    return gg.userMgr.getNoVideoShareTime() < vq_common.config.ums_NoVideoShareCount;
  }

  private _share({ serial }: Request, success: () => void, failed?: () => void): void {
    const fail = () => {
      gg.tzUtils.showToast(SHARE_FAILED);
      failed?.();
    };
    this._platform.shareAppMessage({ serial, success, fail });
  }

  private _reportTDAd(action: '点击广告' | '跳过广告' | '完成播放广告', { channel, serial }: Request): void {
    vq_common.mpsdk.tdReport('ad_event', { action, ad_type: '激励广告', ad_provider: channel, ad_id: serial });
  }
}
