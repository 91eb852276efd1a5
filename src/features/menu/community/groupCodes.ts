import { vq_common } from '#src/platform/vq_common';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { showRemote } from '../notices/showRemote';

/** Shows the player groups: the code of the WeChat group, and the number and the code of the QQ group. */
export function showGroupCodes(panel: BaseClass): void {
  const { ums_ErWeiMaUrl, ums_QQErWeiMaUrl } = vq_common.config;
  const [number = '', picture = ''] = ums_QQErWeiMaUrl.split(',');
  showRemote(panel.$('_QRCode'), ums_ErWeiMaUrl);
  showRemote(panel.$('_QQCode'), picture);
  setText(panel.$('_QQNUM'), number);
}
