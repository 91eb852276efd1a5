import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use } from '#engine';
import { box, group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint, tabPages, tabs } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { row, rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { popup } from '#src/ui/kit/windows';
import { GameClub } from './GameClub';
import { groupCodes } from './groups';

const ROW = [760, 96] as const;
const button = { size: [150, 58], font: 26, at: [286, 0] } as const;
const reward = rows('_reward', { row: rewardItemNew, at: [140, 0], scale: 0.62 });

/** A day whose reward can be claimed. */
const ready = { ...boxes.row, fill: [0xfff3c4, 0xffdc7a], edge: { color: 0xf0a52a, width: 4 } } as const;
const day = row({ size: ROW, bare: true }, [
  // A tap anywhere on the row claims its reward, without a click.
  plate('_btSign#row', [boxes.row, ready], { size: ROW, extra: [use(Button, { pressedScale: 1 })] }),
  icon('calendar', 'resMainUI/textures/button/sign', { size: [56, 56], at: [-330, 0] }),
  text('_name', '', { align: 'left', at: [-286, 16], box: [360, 36] }),
  progress('_signProgressBar', { size: [300, 18], at: [-136, -22] }),
  reward,
  box('_mask', { fill: color.dim, fillAlpha: 0.3, radius: boxes.row.radius }, { size: ROW, active: false }),
  priceButton('_btSign', button),
]);
const task = row({ size: ROW }, [
  richText('_name', '', { at: [-350, 20], width: 430 }),
  progress('_bar', { size: [300, 26], at: [-200, -20], text: '' }),
  reward,
  blueButton('_btGo$', '前往', button),
  priceButton('_btTask$', button),
]);

const captions = { welfare: '福利群', novice: '新人奖励', sign: '累计签到', task: '圈内任务' };
const panel = use(GameClub, { list: tabPages('welfare', 'novice', 'sign', 'task') });

export default popup('游戏圈', { size: [860, 600], panel }, [
  tabs('tabs', captions, { size: [180, 54], red: true, at: [0, 226] }),
  group('welfarePage', {}, groupCodes(50)),
  group('novicePage', { active: false }, [
    richText('_noviceLabel', '', { color: 0x000000, align: 'center', at: [0, 130] }),
    rows('_noviceList', { row: rewardItemNew, gap: 24, at: [0, 20] }),
    priceButton('_btNoviceGet$', { at: [0, -110] }),
  ]),
  group('signPage', { active: false }, [
    text('_dayLabel', '', { at: [0, 166] }),
    rows('_days', { row: day, columns: 1, gap: 8, size: [760, 320], at: [0, -20] }),
  ]),
  group('taskPage', { active: false }, [
    rows('_tasks', { row: task, columns: 1, gap: 10, size: [760, 320], at: [0, 20] }),
  ]),
  greenButton('_btOpenClub$', '进入游戏圈', { size: [260, 70], at: [0, -236] }),
  redPoint({ at: [122, -210], active: false }, '_enterRed'),
]);
