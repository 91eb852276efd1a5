import { vq_common } from '#src/platform/vq_common';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { showRemote } from '../notices/showRemote';

/** The player groups: of WeChat a code, of QQ a number and a code. */
export function showGroupCodes(panel: BaseClass): void {
  const { ums_ErWeiMaUrl, ums_QQErWeiMaUrl } = vq_common.config;
  const [number = '', picture = ''] = ums_QQErWeiMaUrl.split(',');
  showRemote(panel.$('_QRCode'), ums_ErWeiMaUrl);
  showRemote(panel.$('_QQCode'), picture);
  setText(panel.$('_QQNUM'), picture ? number : '');
}
