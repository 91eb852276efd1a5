import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { type NodeSpec, ref, Toggle, ToggleGroup, TouchBlocker, use } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { greenButton, redPoint } from '#src/ui/kit/buttons';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { bookPage, bookPoints } from './bookPage';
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

/** Both tabs stand left of the plate with the level. */
const TAB = [118, 60] as const;

const tab = (name: string, caption: string, side: -1 | 1): NodeSpec => {
  const label = (fill: number): NodeSpec[] => [text('label', caption, { font: 24, color: fill })];
  const toggle = use(Toggle, { mark: ref('on'), plain: ref('off'), checked: side < 0 });
  return group(name, { size: TAB, at: [(side * (TAB[0] + 6)) / 2, 0], extra: [toggle] }, [
    box('off', { ...boxes.pill, radius: 16 }, { size: TAB }, label(0xd5e8ff)),
    box('on', boxes.tabOn, { size: TAB }, label(0x000000)),
    redPoint({ at: [TAB[0] / 2 - 6, TAB[1] / 2 - 6], active: false }),
  ]);
};

const tabs = group('_bookTabs', { at: [-420, -304], extra: [use(ToggleGroup), atEdge({ left: 125, bottom: 56 })] }, [
  tab('book', '魔塔宝典', -1),
  tab('tasks', '魔塔任务', 1),
]);

export default bookPage(
  '魔塔宝典',
  '*注：魔塔徽章可以从精灵魔塔中获得\n同时完成魔塔任务也可以获得大量魔塔徽章',
  use(MotaBook),
  {
    points: [
      ...bookPoints,
      text('_next', '下一级', { font: textSize.normal, color: color.white, at: [84, 0] }),
      icon('badge', `resIconPic/award_item/itemaward${EAwardType.MotaExp}`, { size: [36, 36], at: [158, 0] }),
      text('_badges', '', { font: textSize.normal, color: color.white, align: 'left', at: [182, 0], box: [76, 32] }),
    ],
    more: [board, tabs],
  },
);
