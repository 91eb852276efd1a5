import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import type { ComponentSpec, NodeSpec } from '#engine';
import { box, group, richText, text } from '#src/ui/kit/basic';
import { yellowButton } from '#src/ui/kit/buttons';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { activityPage } from '../limitWindow';

const LIST = [616, 446] as const;

const gear = row({ size: [LIST[0] - 12, 136] }, [
  richText('_text', '', { font: textSize.small, at: [-284, 46], width: 400 }),
  rows('_rewards', { row: rewardItemNew, align: 'start', gap: 8, at: [-284, -16], scale: 0.68 }),
  priceButton('_btGet$', { size: [146, 58], font: textSize.normal, at: [214, -6] }),
]);

/**
 * The list of what a sum brings, and beside it the plants that can be had; `heroes` are their places and scales. `more`
 * are pieces in front of them.
 */
export const totalPage = (
  component: ComponentSpec,
  heroes: readonly (readonly [x: number, y: number, scale: number])[],
  more: readonly NodeSpec[] = [],
) =>
  activityPage(component, [
    text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [420, 224], box: [340, 30] }),
    box('stage', boxes.field, { size: [226, 446], at: [-313, -26] }, [
      ...[200, 150].map((side) =>
        box('glow', { fill: color.gold, fillAlpha: 0.2, radius: side / 2 }, { size: [side, side], at: [0, 40] }),
      ),
      ...heroes.map(([x, y, scale], i): NodeSpec => group(`_hero${i}`, { at: [x, y], scale })),
      ...more,
      yellowButton('_btTopUp$', '前往充值', { size: [190, 62], font: textSize.normal, at: [0, -172] }),
    ]),
    list('_list', { row: gear, size: LIST, at: [120, -26] }),
  ]);
