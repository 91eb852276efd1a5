import type { NodeSpec } from '#engine';
import { text } from '#src/ui/kit/basic';
import { textSize } from '#src/ui/kit/look';
import { codeFrame } from '../notices/codeFrame';

/** The nodes that `showGroupCodes` fills. */
export const groupCodes = (y: number): NodeSpec[] => [
  codeFrame('_QRCode', { side: 240, at: [-160, y] }),
  codeFrame('_QQCode', { side: 240, at: [160, y] }),
  text('wx', '微信玩家群', { at: [-160, y - 146] }),
  text('qq', 'QQ玩家群', { at: [160, y - 146] }),
  text('_QQNUM', '', { font: textSize.small, box: [240, 28], at: [160, y - 176] }),
];
