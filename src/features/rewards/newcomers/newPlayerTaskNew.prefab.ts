import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, Clip, type NodeSpec, use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { clips, move } from '#src/ui/kit/clips';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { badge, progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { NewPalyerTaskNew } from './NewPalyerTaskNew';

const small = { size: [128, 48], font: textSize.small } as const;
const claim = { ...small, size: [128, 44] } as const;

/** For a button that has something to claim. */
const pulsing = clips(
  new Clip('pulse', 1, { tracks: [move('', 'scale', [0, 1, 'sineInOut'], [0.5, 1.1, 'sineInOut'], [1, 1])], times: 0 }),
);

/** One of the plants to gather. */
const plantRow = row({ size: [132, 180], bare: true }, [
  group('_btPlant#slot$', { size: [120, 120], at: [0, 28], scale: 0.8, extra: [use(Button)] }, [rewardItemNew]),
  icon('_owned', 'resComm/textures/symbol/check', { size: [34, 34], at: [42, -12] }),
  priceButton('_btPlant$', { ...small, at: [0, -62], extra: [pulsing] }),
]);

const reward = (i: number): NodeSpec =>
  group(`_reward${i}`, { at: [0, -8], scale: 0.62 }, [
    rewardItemNew,
    icon('taken', 'resComm/textures/symbol/check', { size: [70, 70], active: false }),
  ]);

const TASK = [166, 262] as const;
const taskRow = row({ size: TASK }, [
  text('_title', '', { font: textSize.normal, box: [150, 30], at: [0, 112] }),
  richText('_text', '', { font: 18, align: 'center', width: 146, at: [0, 66] }),
  reward(0),
  reward(1),
  badge('_trial', '试用', { color: color.blue, at: [0, -44], active: false }),
  blueButton('_btGo$', '前往', { ...claim, at: [0, -97] }),
  priceButton('_btGet$', { ...claim, at: [0, -97] }),
  box('_mask', { fill: color.dim, fillAlpha: 0.3, radius: boxes.row.radius }, { size: TASK, active: false }),
]);

export default popup('新手任务', { size: [1130, 620], panel: use(NewPalyerTaskNew) }, [
  box('stage', boxes.field, { size: [1076, 236], at: [0, 138] }, [
    text('_stage', '', { font: textSize.big, align: 'left', at: [-516, 88] }),
    progress('_gathered', { size: [260, 26], at: [-200, 88], text: '' }),
    blueButton('_btGuide$', '更多流派', { ...small, at: [60, 88] }),
    list('_plants', { row: plantRow, size: [730, 184], horizontal: true, gap: 8, at: [-160, -22] }),
    text('hint', '集齐精灵奖励', { font: textSize.normal, at: [370, 92] }),
    group('_btWish$', { size: [120, 120], at: [370, 23], scale: 0.8, extra: [use(Button)] }, [rewardItemNew]),
    priceButton('_btLast$', { size: [180, 56], font: textSize.normal, at: [370, -70], extra: [pulsing] }),
  ]),
  list('_tasks', { row: taskRow, size: [1076, 270], horizontal: true, gap: 14, at: [0, -134] }),
  text('foot', '每局冒险完成一个任务', { font: textSize.tiny, color: color.softInk, at: [0, -286] }),
]);
