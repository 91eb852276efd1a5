import type { vq_common_ad_expressinfo } from '../adapters/requests';
import type { AdUnit } from '../config/OperationsConfig';
import { vq_common } from '../vq_common';
import type { LastingAdRule } from './AdRule';
import { UnitRule } from './UnitRule';

/** Banners and template ads on WeChat, which are the same there. */
export class vq_rule_banner_wx extends UnitRule implements LastingAdRule<vq_common_ad_expressinfo> {
  private get _idlist(): AdUnit[] {
    return vq_common.config.getExpressIdList() ?? [];
  }

  protected override load(): void {
    this.tryEach(this._idlist, ({ code, channel, adIntervals }, next) =>
      vq_common.platform.loadExpressAd({ code, channel, adIntervals, loadfail: next }),
    );
  }

  show(request: vq_common_ad_expressinfo): void {
    const { code, channel, adIntervals = 0, layout, extra } = request;
    const use = (unit: AdUnit, next: () => void) =>
      vq_common.platform.showExpressAd({
        code: unit.code,
        channel: unit.channel,
        adIntervals,
        layout,
        extra,
        error: next,
        start: () => request.start?.(),
        loadfail: () => request.loadfail?.(),
      });
    this.tryEach(code && channel ? [{ code, channel }] : this._idlist, use, () => request.error?.());
  }

  closeAll(): void {
    vq_common.platform.hideExpressAd();
  }
}
