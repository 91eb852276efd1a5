import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { badge, progress } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { SevenAdventure } from './SevenAdventure';

const DAY = [120, 54] as const;
const BAR = 700;

const day = (n: number): NodeSpec =>
  plate(`_btDay#${n}$`, [boxes.tab, boxes.tabOn], { size: DAY, at: [(n - 4) * 130, 0], extra: [use(Button)] }, [
    text('label', `第${n}天`, { font: 22, at: [0, 1] }),
    icon('lock', 'resComm/textures/symbol/lock', { size: [26, 26], at: [46, 0] }),
    redPoint({ at: [54, 20], active: false }),
  ]);

const prize = (i: number): NodeSpec =>
  group(`_btBox#${i}$`, { size: [66, 66], at: [0, 0], extra: [use(Button)] }, [
    icon('icon', 'resGameForeverFight/textures/treasure', { size: [i === 6 ? 72 : 54, i === 6 ? 72 : 54], at: [0, 8] }),
    icon('taken', 'resComm/textures/symbol/check', { size: [34, 34], at: [0, 8], active: false }),
    text('points', '', { font: 17, outlined: true, at: [0, -30] }),
    redPoint({ at: [24, 30], active: false }),
  ]);

const task = row({ size: [860, 92] }, [
  group('_reward', { at: [-376, 0], scale: 0.58 }, [rewardItemNew]),
  richText('_text', '', { font: 22, at: [-320, 18] }),
  progress('_bar', { size: [320, 28], at: [-160, -19], text: '' }),
  icon('star', 'resComm/textures/symbol/starFull', { size: [34, 34], at: [120, 0] }),
  text('_points', '', { font: 24, align: 'left', at: [144, 0] }),
  blueButton('_btGo$', '前往', { size: [136, 58], font: 24, at: [340, 0] }),
  greenButton('_btGet$', '领取', { size: [136, 58], font: 24, at: [340, 0] }),
  badge('_taken', '已领取', { at: [340, 0], color: 0x8fa05a, font: 20 }),
]);

export default popup('七日大冒险', { size: [960, 620], panel: use(SevenAdventure) }, [
  text('_timeLeft', '', { font: 19, color: color.softInk, align: 'right', at: [430, 262] }),
  icon('_star', 'resComm/textures/symbol/starFull', { size: [46, 46], at: [-430, 200] }),
  text('_total', '', { font: 28, align: 'left', at: [-400, 200] }),
  group('points', { at: [-320, 194] }, [
    box('trough', boxes.trough, { size: [BAR, 22], anchor: [0, 0.5] }, []),
    box('_pointsBar', boxes.bar, { size: [0, 22], anchor: [0, 0.5] }),
    group('_boxes', { at: [0, 10] }, [0, 1, 2, 3, 4, 5, 6].map(prize)),
  ]),
  group('_days', { at: [0, 122] }, [1, 2, 3, 4, 5, 6, 7].map(day)),
  list('_tasks', { row: task, size: [880, 366], at: [0, -98] }),
  box('_bubble', boxes.toast, { size: [400, 130], active: false }),
]);
