import { use } from '#engine';
import { packRow } from '#src/features/rewards/rankedWeek/packRow';
import { text, withMore } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { activityPage } from '../limitWindow';
import { ShipmasterTreasure } from './ShipmasterTreasure';

const turn = symbolButton('_btTurn$', 'resComm/textures/symbol/info', 'blue', {
  size: [44, 44],
  at: [-404, 24],
  round: true,
});

export default activityPage(use(ShipmasterTreasure), [
  text('_time', '', { font: textSize.small, color: color.softInk, align: 'right', at: [416, 214], box: [380, 30] }),
  text('hint', '每组宝箱都藏着一只精灵，依次打开吧！', {
    font: textSize.small,
    color: color.softInk,
    align: 'left',
    at: [-424, 214],
  }),
  list('_list', { row: withMore(packRow, turn), size: [872, 400], gap: 44, at: [0, -34] }),
]);
