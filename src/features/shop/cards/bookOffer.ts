import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, use } from '#engine';
import { box, group, text } from '#src/ui/kit/basic';
import { rows } from '#src/ui/kit/lists';
import { boxes, buttonShade, cardStyle, color, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { turningRays } from '#src/ui/kit/scenery';
import { BookBoard } from './BookBoard';

const SIZE = [456, 352] as const;

/** The offer of the book: what it brings at once stands before all that its levels bring. */
export const bookBoard: NodeSpec = group('_book', { size: SIZE, at: [0, -10], extra: [use(BookBoard)] }, [
  box('ground', { ...cardStyle(2), radius: 24 }, { size: SIZE }),
  turningRays(260, { at: [0, 50], opacity: 110 }),
  text('caption', '本赛季每升一级，可领一份进阶奖励', { font: 18, color: color.softInk, box: [300, 28], at: [0, 122] }),
  group('_own', { at: [-158, 24], scale: 0.9 }, [rewardItemNew]),
  rows('_rewards', { row: rewardItemNew, columns: 5, gap: 6, scale: 0.5, at: [62, 84] }),
  text('_fullPrice', '', { font: 18, color: color.softInk, box: [300, 26], at: [0, -76] }),
  priceButton('_btBook$', { size: [204, 60], font: 28, at: [0, -126] }),
  // It doesn't block touches on the strip below.
  box('_bought', { fill: color.dim, fillAlpha: 0.4, radius: 22 }, { size: [SIZE[0] - 6, SIZE[1] - 6] }, [
    badge('label', '已购买', { font: 30, color: color.green, at: [0, -126] }),
  ]),
  box('name', { ...boxes.title, radius: 15 }, { size: [190, 48], at: [0, 174] }, [
    text('label', '乱斗宝典', { font: textSize.normal, edge: buttonShade.orange, box: [166, 40] }),
  ]),
]);
