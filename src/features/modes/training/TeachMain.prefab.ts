import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import { Button, use } from '#engine';
import { group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { TeachMain } from './TeachMain';

const lesson = row({ size: [760, 118] }, [
  icon('_btStudy#picture$', '', { size: [88, 88], at: [-316, 2], extra: [use(Button)] }),
  text('_title', '', { font: 26, align: 'left', at: [-256, 28] }),
  richText('_goal', '', { font: 20, width: 330, at: [-256, -16] }),
  group('_reward', { scale: 0.8, at: [140, 0] }, [rewardItemNew]),
  badge('_done', '已通过', { at: [140, 0], active: false }),
  icon('_unknown', 'resComm/textures/symbol/question', { size: [56, 56], at: [140, 0], active: false }),
  greenButton('_btStudy$', '', { size: [160, 62], font: 25, at: [284, 0] }),
  redPoint({ at: [358, 28], active: false }, '_red'),
]);

export default popup('新手教学', { size: [840, 560], panel: use(TeachMain) }, [
  list('_lessons', { row: lesson, size: [780, 400], at: [0, 30] }),
  blueButton('_btTest$', '训练场', { at: [0, -220] }),
]);
