import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { TouchBlocker, use } from '#engine';
import { atEdge, box, icon, richText, text, withMore } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint } from '#src/ui/kit/buttons';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { bookPage } from './bookPage';
import { MotaBook } from './MotaBook';

const task = row({ size: [700, 92] }, [
  text('_name', '', { font: 21, color: color.softInk, align: 'left', at: [-328, 24] }),
  richText('_goal', '', { font: 18, at: [-328, -4], width: 400, anchor: [0, 1] }),
  rows('_rewards', { row: rewardItemNew, align: 'end', gap: 16, at: [216, 0], scale: 0.5 }),
  greenButton('_btTake$', '领取', { size: [112, 52], font: 23, at: [280, 0] }),
  icon('_done', 'resComm/textures/symbol/check', { size: [46, 46], at: [280, 0] }),
]);

/** The list of tasks, which covers the rewards while it is open. */
const board = box(
  '_board',
  { ...boxes.window, radius: 26 },
  { size: [762, 500], at: [155, 14], active: false, extra: [atEdge({ left: 306, right: 22 }), use(TouchBlocker)] },
  [list('_tasks', { row: task, size: [716, 460], gap: 8 })],
);

const button = blueButton('_btTasks$', '魔塔任务', {
  size: [220, 62],
  font: 26,
  at: [-404, -304],
  extra: [atEdge({ left: 36, bottom: 24 })],
});

export default bookPage(
  '魔塔宝典',
  '*注：魔塔徽章可以从精灵魔塔中获得\n同时完成魔塔任务也可以获得大量魔塔徽章',
  use(MotaBook),
  {
    more: [board, withMore(button, redPoint({ at: [102, 24], active: false }))],
  },
);
