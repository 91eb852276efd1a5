import { Button, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { rewardBubble } from '#src/ui/kit/awards';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint, tabs } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge, progress } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { Task } from './Task';

const waiting = { ...boxes.row, edge: { color: color.green, width: 4 } };

const task = plate('row', [boxes.row, waiting], { size: [840, 100], extra: [use(BaseClass)] }, [
  text('_name', '', { font: 20, color: color.softInk, align: 'left', at: [-396, 31] }),
  richText('_text', '', { font: 21, at: [-396, 18] }),
  progress('_bar', { size: [300, 26], at: [-246, -22], text: '' }),
  group('diamonds', { at: [70, 0] }, [
    icon('icon', 'resComm/textures/currency/Jewel', { size: [44, 44], at: [-22, 0] }),
    text('_reward', '', { font: 24, align: 'left', at: [6, 0] }),
  ]),
  group('_points', { at: [186, 0] }, [
    icon('icon', 'resComm/textures/currency/TaskActive', { size: [40, 40], at: [-20, 0] }),
    text('label', '', { font: 24, align: 'left', at: [6, 0] }),
  ]),
  blueButton('_btGo$', '前往', { size: [136, 58], font: 24, at: [330, 0] }),
  greenButton('_btGet$', '领取', { size: [136, 58], font: 24, at: [330, 0] }),
  badge('_over', '已完成', { at: [330, 0], color: 0x8fa05a, font: 20 }),
]);

const TREASURE = 'resGameForeverFight/textures/treasure';
/** A box that can be opened shakes, and pauses. */
const shakes = endless(1.4, move('', 'angle', [0, 0], [0.08, -9], [0.2, 9], [0.32, -7], [0.42, 4], [0.5, 0], [1.4, 0]));

const liveness = group('_liveness', { at: [0, 149] }, [
  icon('_flame', 'resComm/textures/currency/TaskActive', { size: [38, 38], at: [-392, 22] }),
  text('_livenessText', '', { font: 22, align: 'left', at: [-366, 20] }),
  box('trough', boxes.trough, { size: [560, 26], at: [-130, -12] }, [
    box('_livenessBar', boxes.greenBar, { size: [0, 26], at: [-280, 0], anchor: [0, 0.5] }),
  ]),
  group('_btBox$', { size: [86, 78], at: [220, 4], extra: [use(Button)] }, [
    icon('icon', TREASURE, { size: [76, 76] }),
    icon('full', TREASURE, { size: [76, 76], active: false, extra: [shakes] }),
    redPoint({ at: [36, 30], active: false }, '_boxRed'),
    badge('_boxTaken', '已领取', { at: [0, -30], color: 0x8fa05a, font: 17, active: false }),
  ]),
]);

export default popup('任务', { size: [920, 610], panel: use(Task) }, [
  tabs(
    '_tabs',
    { daily$: '每日任务', weekly$: '每周任务', achievement$: '成就' },
    { size: [190, 54], red: true, at: [-120, 225] },
  ),
  text('_note', '', { font: 18, color: color.softInk, at: [330, 225] }),
  liveness,
  list('_list', { row: task, size: [860, 390], at: [0, -84] }),
  rewardBubble('_bubble'),
]);
