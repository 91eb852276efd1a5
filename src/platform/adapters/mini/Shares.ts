import { once, services } from '#engine';
import { inTime } from '#src/framework/loading/inTime';
import type { PlatformType } from '../../names/vq_common_def_platformtype';
import { vq_common_def_report } from '../../names/vq_common_def_report';
import { platform } from '../../records/current';
import { mpsdk } from '../../sdk/current';
import type { ShareData } from '../../sdk/Mpsdk';
import { vq_common } from '../../vq_common';
import { reasonOf } from '../reasonOf';
import type { vq_common_share_info } from '../requests';
import type { MiniGameRuntime } from './Runtime';

/** A share until it counts or fails, which happens once. */
interface Share {
  readonly info: vq_common_share_info;
  readonly startStamp: number;
  settle(counts: boolean): void;
}

/** No runtime says whether a share was sent. When the player comes back, the time away decides. */
export class Shares {
  /** The latest share; older ones stay undecided. */
  private _shareInfo: Share | null = null;
  /** Failed shares since the last one that counted; -1 until the first share is judged. */
  private _shareFailCNT = -1;

  constructor(
    private readonly runtime: MiniGameRuntime,
    private readonly type: PlatformType,
    /** The platform's own object may tell at once that a share was sent. */
    private readonly isToldOfSuccess = false,
  ) {}

  /** Lets the player share the game from the runtime's own menu, too. */
  offerInMenu(menu: object): void {
    this.runtime.updateShareMenu?.({ withShareTicket: true });
    this.runtime.showShareMenu?.({ withShareTicket: true, ...menu });
    this.runtime.onShareAppMessage?.(() => {
      const { defaultShareImage: image, defaultShareTitle } = vq_common.config;
      const data = mpsdk.Share.commonShare({ serial: 0, image }, this.type);
      if (image) Object.assign(data, { imageUrl: image, title: `${data.prefix ?? ''}${defaultShareTitle}` });
      vq_common.mpsdk.reportEvent(vq_common_def_report.REPORT_SHARE, '0', '0');
      return data;
    });
  }

  /** Shares the game. `own` replaces what the platform puts into the share. */
  share(info: vq_common_share_info, own: ShareData = ownTexts(info)): void {
    const { serial, params, imageUrl: image, title, imageUrlId: imageId } = info;
    const pending = this._begin(info);
    const accepted = this.isToldOfSuccess ? () => info.success && pending.settle(true) : undefined;
    const refused = () => info.fail && pending.settle(false);
    const { version } = platform;
    try {
      if (!this.runtime.shareAppMessage) throw new Error('no shares');
      const data = mpsdk.Share.commonShare({ serial, params, version, image, title, imageId }, accepted, refused, this);
      this.runtime.shareAppMessage(Object.assign(data, own));
    } catch (error) {
      console.warn('Shares::share->', reasonOf(error));
      pending.settle(false);
    }
  }

  /** Decides whether the open share counts. `returned` is when the player came back. */
  async decide(returned: number): Promise<void> {
    const share = this._shareInfo;
    if (!share?.info.success) return;
    if (vq_common.config.first_sharefail && this._shareFailCNT < 0) {
      this._shareFailCNT = 0;
      share.settle(false);
      return;
    }
    const isValid = await inTime(mpsdk.Share.checkValidShare(), 'word on a share').catch(() => null);
    // settled meanwhile by another return or the platform, or replaced by a newer share
    if (this._shareInfo !== share) return;
    const counts = isValid !== false && this._checkShareSuccess(returned - share.startStamp, isValid !== null);
    if (!counts) vq_common.rule_shareorvideo.shareFailType = isValid === null ? 0 : isValid ? 2 : 1;
    share.settle(counts);
  }

  private _begin(info: vq_common_share_info): Share {
    const share: Share = {
      info,
      startStamp: services.wall.now(),
      settle: once((counts: boolean) => {
        if (this._shareInfo === share) this._shareInfo = null;
        if (counts) info.success?.();
        else info.fail?.();
      }),
    };
    this._shareInfo = share;
    return share;
  }

  private _checkShareSuccess(away: number, isAnswered: boolean): boolean {
    const { config } = vq_common;
    if (away < (isAnswered ? config.sharetime_success_android : config.sharetime_success)) return false;
    if (services.random() <= (isAnswered ? config.sharefail_chance_android : config.sharefail_chance)) {
      this._shareFailCNT = Math.max(0, this._shareFailCNT) + 1;
      return false;
    }
    this._shareFailCNT = 0;
    return true;
  }
}

function ownTexts({ imageUrl, title }: vq_common_share_info): ShareData {
  return { ...(imageUrl && { imageUrl }), ...(title && { title }) };
}
