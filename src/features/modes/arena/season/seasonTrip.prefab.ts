import { type NodeSpec, use } from '#engine';
import { group, icon, text } from '#src/ui/kit/basic';
import { list, row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { emptyNote } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { SeasonTrip } from './SeasonTrip';

const mode = (name: string, x: number): readonly NodeSpec[] => [
  icon(`_${name}`, '', { size: [72, 72], at: [x, 0] }),
  text(`_${name}Text`, '', { font: 23, align: 'left', at: [x + 46, 0], box: [150, 34] }),
];

const season = row({ size: [760, 92] }, [
  text('_season', '', { font: 26, at: [-294, 0], box: [150, 40] }),
  ...mode('solo', -150),
  ...mode('rooms', 120),
]);

export default popup('赛季之旅', { size: [830, 560], panel: use(SeasonTrip) }, [
  group('_headings', { at: [0, 214] }, [
    text('solo', '暴风竞技场', { font: 22, color: color.softInk, at: [-70, 0] }),
    text('rooms', '战旗竞技场', { font: 22, color: color.softInk, at: [200, 0] }),
  ]),
  list('_list', { row: season, size: [770, 430], gap: 10, at: [0, -30] }),
  emptyNote('_note', 'broccoli'),
]);
