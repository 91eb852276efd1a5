import { gg } from '#src/framework/gg';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { compareVersions } from '#src/start/update/versions';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';

export interface NoticeData {
  /** True for the operator's news; otherwise the panel tells why the servers are closed. */
  isGongGao: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gongGao: NoticeData;
  }
}

const SUBSCRIBED = 'subscribeVersion';
const NEWS = 'SYS_MSG_TYPE_WHATS_NEW';

/** Operators write a break as the letter n, with or without a backslash. Inside a word it is a letter. */
export const inLines = (text: string): string =>
  text.replace(/\\n|[a-z]+/gi, (word) => (/^\\?n$/i.test(word) ? '\n' : word));

/** Shows the operator's news, or why the servers are closed. */
export class gongGao extends PopupPanel<NoticeData> {
  static override readonly className: string = 'gongGao';
  protected override readonly panel = PanelConfigs.gongGao;

  protected override fill(data?: NoticeData): void {
    const { ums_GongGaoContent: news, ums_UpadateTip: closed } = vq_common.config;
    setText(this.$('_text'), inLines(data?.isGongGao ? news : closed || '服务器正在维护，请稍后再来。'));
  }

  override hide(request: HideRequest): void {
    super.hide(request);
    gg.eventManager.emit('showWXRankBtn');
    offerNews();
  }
}

/** Offers to subscribe to news on WeChat. A player who has agreed is asked again with the next version. */
function offerNews(): void {
  const { version } = platform;
  const subscribed = gg.storage.getItem(SUBSCRIBED);
  if (!vq_adapter.inst.onWx() || (subscribed && compareVersions(subscribed, version) >= 0)) return;
  vq_common.platform.requestSubscribeSystemMessage([NEWS], () => gg.storage.setItem(SUBSCRIBED, version));
}
