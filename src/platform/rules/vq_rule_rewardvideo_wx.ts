import type { vq_common_ad_rewardinfo } from '../adapters/requests';
import type { AdUnit } from '../config/OperationsConfig';
import { vq_common_def_report } from '../names/vq_common_def_report';
import { vq_common } from '../vq_common';
import type { AdRule } from './AdRule';
import { UnitRule } from './UnitRule';

/** Rewarded videos on WeChat, which has no full-screen ones and shows these in their place. */
export class vq_rule_rewardvideo_wx extends UnitRule implements AdRule<vq_common_ad_rewardinfo> {
  /** Units that were loaded already; each is loaded ahead only once. */
  private readonly _initloadmap = new Set<string>();

  protected override load(): void {
    const units = vq_common.config.getRewardVideoIdList().filter(({ code }) => !this._initloadmap.has(code));
    this.tryEach(units, ({ code, channel }, next) => {
      this._initloadmap.add(code);
      vq_common.platform.loadRewardVideoAd({ code, channel, loadfail: next });
    });
  }

  show(request: vq_common_ad_rewardinfo): void {
    const { code, channel, serial } = request;
    if (code && channel) {
      if (this.isFiltered(channel)) request.error?.();
      else this._show({ code, channel }, request, () => request.error?.());
    } else {
      const units = vq_common.config.getRewardVideoIdList();
      const use = (unit: AdUnit, next: () => void) => this._show(unit, request, next);
      this.tryEach(units, use, () => request.error?.());
    }
    vq_common.mpsdk.reportEvent(vq_common_def_report.EVENT_VIDEO_CLICK, '', String(serial));
  }

  private _show({ code, channel }: AdUnit, request: vq_common_ad_rewardinfo, error: () => void): void {
    this._initloadmap.add(code);
    const { serial, idgroup } = request;
    vq_common.platform.showRewardedVideoAd({
      code,
      channel,
      serial,
      idgroup,
      // after a failure the next unit or the caller takes over: a share besides would reward twice
      isMadeUp: true,
      error,
      reward: () => request.reward?.(),
      skip: () => request.skip?.(),
      start: () => request.start?.(),
      close: () => request.close?.(),
      click: () => request.click?.(),
      end: () => request.end?.(),
    });
  }
}
