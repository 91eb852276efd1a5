import { use } from '#engine';
import { icon, richText, text } from '#src/ui/kit/basic';
import { list, row } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { PropPack } from './PropPack';

const item = row({ size: [680, 96] }, [
  icon('_icon', '', { size: [76, 76], at: [-284, 0] }),
  text('_title', '', { font: 24, align: 'left', at: [-230, 19] }),
  text('_limit', '', { font: 17, color: color.softInk, align: 'right', at: [236, 19] }),
  richText('_info', '', { font: 19, width: 470, anchor: [0, 1], at: [-230, -2] }),
  text('_num', '', { font: 28, at: [296, 0] }),
]);

// High enough for all items at once.
export default popup('道具背包', { size: [760, 620], panel: use(PropPack) }, [
  list('_list', { row: item, size: [690, 520], gap: 8, at: [0, -16] }),
]);
