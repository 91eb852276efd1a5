import { type BoxStyle, use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { emptyNote } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { unitSlots } from '../../results/unitSlots';
import { PVPMyRank } from './PVPMyRank';

const places = [color.faintInk, 0xf0a51c].map((fill): BoxStyle => ({ fill, radius: 20 }));

const room = row({ size: [1000, 148] }, [
  text('placeCaption', '排名', { font: 20, color: color.softInk, at: [-448, 0] }),
  plate('_place', places, { size: [62, 46], at: [-386, 0] }, [text('label', '', { font: 24, color: color.white })]),
  badge('_latest', '最近一场', { at: [-414, 42], color: color.green, font: 17 }),
  text('scoreCaption', '分数', { font: 20, color: color.softInk, at: [-280, 0] }),
  text('_score', '', { font: 30, at: [-198, 0], box: [100, 40] }),
  ...unitSlots([182, 0]),
]);

export default popup('我的战绩', { size: [1070, 620], panel: use(PVPMyRank) }, [
  list('_list', { row: room, size: [1010, 530], at: [0, -18] }),
  emptyNote('_note', 'strawberry'),
]);
