import { use } from '#engine';
import { packRow } from '#src/features/rewards/rankedWeek/packRow';
import { text } from '#src/ui/kit/basic';
import { list } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { activityPage } from '../limitWindow';
import { ShipmasterTreasure } from './ShipmasterTreasure';

export default activityPage(use(ShipmasterTreasure), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [416, 214], box: [380, 30] }),
  text('hint', '每只宝箱都藏着这只精灵，依次打开吧！', {
    font: textSize.small,
    color: color.softInk,
    align: 'left',
    at: [-424, 214],
  }),
  list('_list', { row: packRow, size: [872, 400], gap: 44, at: [0, -34] }),
]);
