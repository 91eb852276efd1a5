import type { ComponentSpec, NodeSpec } from '#engine';
import { text } from '#src/ui/kit/basic';
import { color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { type PassParts, passPage } from '../seasons/pass/passPage';

/** The look of a `PassBook`. */
export const bookPage = (
  title: string,
  note: string,
  panel: ComponentSpec,
  more: Pick<PassParts, 'more' | 'place'> = {},
): NodeSpec =>
  passPage(panel, {
    card: [
      text('title', title, { font: textSize.big, at: [0, 202] }),
      text('gift', '进阶大奖', { font: 21, color: color.softInk, at: [0, -64] }),
      text('_fullPrice', '', { font: 19, color: color.softInk, at: [0, -104], box: [220, 28] }),
      priceButton('_btPayBook$', { size: [226, 70], font: 27, at: [0, -172], active: false }),
    ],
    points: [
      progress('_progress', { size: [180, 26], at: [-26, 0], tone: 'green', dark: true, text: '' }),
      text('_labGetProgress', '', { font: 18, color: color.white, at: [144, 0], box: [152, 28] }),
    ],
    note,
    paid: '进阶版',
    ...more,
  });
