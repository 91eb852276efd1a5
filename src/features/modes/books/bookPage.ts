import type { ComponentSpec, NodeSpec } from '#engine';
import { group, icon, type Place, text } from '#src/ui/kit/basic';
import { endless, move } from '#src/ui/kit/clips';
import { color, textSize } from '#src/ui/kit/look';
import { badge, progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { type PassParts, passPage } from '../seasons/pass/passPage';

/** The book's title with the sign of its phase; the last phase has an animated one. */
export const bookName = (title: string, place: Place): NodeSpec =>
  group('name', place, [
    text('_title', title, { font: textSize.big }),
    icon('_sign', '', { size: [46, 46], at: [-104, 2], active: false }),
    icon('_liveSign', 'resComm/textures/currency/cup', {
      size: [46, 46],
      at: [-104, 2],
      active: false,
      extra: [endless(1.6, move('', 'scale', [0, 1, 'sineInOut'], [0.8, 1.14, 'sineInOut'], [1.6, 1]))],
    }),
  ]);

export const bookPoints: readonly NodeSpec[] = [
  progress('_progress', { size: [144, 32], font: textSize.normal, at: [-32, 0], tone: 'green', dark: true, text: '' }),
  text('_labGetProgress', '', { font: textSize.normal, color: color.white, at: [148, 0], box: [206, 32] }),
];

/** The look of a `PassBook` in the hub of all passes. */
export const bookPage = (
  title: string,
  note: string,
  panel: ComponentSpec,
  more: Partial<Pick<PassParts, 'more' | 'points'>> = {},
): NodeSpec =>
  passPage(panel, {
    card: [
      bookName(title, { at: [0, 202] }),
      text('gift', '进阶大奖', { font: textSize.normal, color: color.softInk, at: [0, -64] }),
      text('_fullPrice', '', { font: textSize.normal, color: color.softInk, at: [0, -104], box: [220, 28] }),
      priceButton('_btPayBook$', { size: [226, 70], font: 27, at: [0, -172], active: false }),
      badge('_discount', '折扣', { at: [-98, -138], active: false }),
    ],
    level: '宝典等级：',
    points: bookPoints,
    note,
    paid: '进阶版',
    ...more,
  });
