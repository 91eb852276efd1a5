import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { greenButton, redPoint, symbolButton } from '#src/ui/kit/buttons';
import { plate, tabPlate } from '#src/ui/kit/cards';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { counter } from '#src/ui/kit/meters';
import { priceButton } from '#src/ui/kit/prices';
import { activityPage } from '../limitWindow';
import { prizeGrid } from '../prizeCells';
import { stepRow } from '../step';
import { HeroBoard } from './HeroBoard';
import { HeroRoad } from './HeroRoad';
import { HeroTasks } from './HeroTasks';
import { PlantAscendHelp } from './PlantAscendHelp';

const page = (name: string, caption: string, x: number): NodeSpec =>
  tabPlate(`_btPage#${name}$`, { size: [126, 50], at: [x, 218], extra: [use(Button)] }, [
    text('label', caption, { font: textSize.small, at: [0, 1] }),
    redPoint({ at: [55, 18], active: false }),
  ]);

const CARD = [250, 320] as const;
const plant = row({ size: CARD, bare: true }, [
  plate('_btPlant$', [boxes.row, boxes.tabOn], { size: CARD, extra: [use(Button)] }, [
    group('_living', { at: [0, -36], scale: 0.68 }),
    text('_name', '', { font: textSize.normal, at: [0, -62] }),
    text('_words', '', { font: textSize.small, color: color.softInk, box: [214, 60], at: [0, -110] }),
  ]),
  symbolButton('_btLook$', 'resComm/textures/symbol/search', 'blue', { size: [46, 46], at: [92, 126], round: true }),
]);

/** Width of the lists beside the plant. */
const WIDTH = 650;
const LIST = { size: [WIDTH + 16, 420], at: [103, -32] } as const;
/** A lock at the corner of a reward. */
const lock = group('lock', { size: [120, 120] }, [
  icon('icon', 'resComm/textures/symbol/lock', { size: [52, 52], at: [-44, 40] }),
]);
const star = row({ size: [WIDTH, 100] }, [
  icon('_card', '', { size: [64, 64], at: [-284, 10] }),
  text('_star', '', { font: textSize.small, outlined: true, at: [-284, -30], box: [70, 28] }),
  rows('_free', { row: rewardItemNew, at: [-208, 0], scale: 0.6 }),
  priceButton('_btGet$', { size: [116, 54], font: 22, at: [-106, 0] }),
  rows('_rewards', { row: rewardItemNew, align: 'start', gap: 14, at: [-20, 0], scale: 0.6 }),
  rows('_locks', { row: lock, align: 'start', gap: 14, at: [-20, 0], scale: 0.6 }),
  text('_limit', '', { font: textSize.small, color: color.softInk, at: [244, 31], box: [130, 26] }),
  priceButton('_btBuy', { size: [130, 48], font: 22, at: [244, -10] }),
]);

const ownPlant = box('_plant', boxes.field, { size: [196, 420], at: [-330, -32] }, [
  group('_own', { at: [0, 20], scale: 0.62 }),
  symbolButton('_btOwn$', 'resComm/textures/symbol/search', 'blue', { size: [46, 46], at: [66, 178], round: true }),
  text('_about', '', { font: textSize.small, color: color.softInk, box: [176, 84], at: [0, -80] }),
  priceButton('_btUnlock$', { size: [164, 60], font: textSize.normal, at: [0, -166] }),
]);

export default activityPage(use(PlantAscendHelp), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [372, 218], box: [210, 30] }),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', { size: [46, 46], at: [402, 218], round: true }),
  group('_choice', { active: false }, [
    text('hint', '选择一个精灵参加活动，选定后不能更换', { font: textSize.normal, align: 'left', at: [-420, 218] }),
    rows('_plants', { row: plant, gap: 26, at: [0, 24] }),
    greenButton('_btConfirm$', '确定', { size: [220, 68], at: [0, -200] }),
  ]),
  group('_road', { active: false }, [
    page('path', '成长之路', -364),
    page('tasks', '活动任务', -232),
    page('blessing', '活动祈福', -100),
    ownPlant,
    group('_path', { extra: [use(HeroRoad)] }, [list('_list', { row: star, ...LIST })]),
    group('_tasks', { active: false, extra: [use(HeroTasks)] }, [list('_list', { row: stepRow(WIDTH), ...LIST })]),
    group('_blessing', { active: false, extra: [use(HeroBoard)] }, [
      prizeGrid({ gap: [126, 134], at: [-190, -22] }),
      counter('_crystals', 'resIconPic/award_item/itemaward20', { size: [200, 46], at: [230, 110] }),
      text('one', '抽1次', { font: textSize.normal, at: [230, 50] }),
      priceButton('_btOne$', { size: [220, 64], at: [230, 0] }),
      text('all', '全部奖励', { font: textSize.normal, at: [230, -70] }),
      priceButton('_btAll$', { size: [220, 64], at: [230, -120] }),
    ]),
  ]),
]);
