import { type BoxStyle, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { FightDetail } from './FightDetail';
import { unitPlaces } from './unitPlaces';

const outcomes = [color.red, color.faintInk, color.green].map((fill): BoxStyle => ({ fill, radius: 14 }));

const round = row({ size: [860, 96] }, [
  text('_round', '', { font: 22, at: [-374, 20] }),
  plate('_result', outcomes, { size: [52, 32], at: [-374, -18] }, [
    text('label', '', { font: 20, color: color.white }),
  ]),
  headIcon('_head', { side: 68, at: [-284, 0] }),
  text('_name', '', { font: 21, align: 'left', box: [210, 30], at: [-236, 18] }),
  icon('cup', 'resComm/textures/currency/cup', { size: [26, 26], at: [-222, -18] }),
  text('_cups', '', { font: 20, color: color.softInk, align: 'left', at: [-202, -18] }),
  ...unitPlaces,
]);

export default popup('战斗详情', { size: [930, 580], panel: use(FightDetail) }, [
  list('_list', { row: round, size: [870, 490], at: [0, -18] }),
]);
