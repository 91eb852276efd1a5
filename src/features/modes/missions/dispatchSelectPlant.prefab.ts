import { Button, use } from '#engine';
import { ROW_SIZE } from '#src/battle/units/records';
import { plantTile } from '#src/features/collection/looks/plantTile';
import { box, group, icon } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { popup } from '#src/ui/kit/windows';
import { DispatchSelectPlant } from './DispatchSelectPlant';

const PLACE = [124, 142] as const;
const PLANT = [134, 156] as const;

const places = Array.from({ length: ROW_SIZE }, (_, i) =>
  plantTile(`_btPlace#${i}$`, { size: PLACE, hasStrength: true, at: [(i - 2) * 140, 0], extra: [use(Button)] }),
);

const plant = plantTile('_btPlant$', { size: PLANT, hasName: true, hasStrength: true, extra: [use(Button)] }, [
  box(
    '_chosen',
    { fill: color.dim, fillAlpha: 0.45, radius: 16, edge: { color: color.green, width: 5 } },
    { size: PLANT, active: false },
    [
      icon('check', 'resComm/textures/symbol/check', { size: [44, 44], at: [0, 40] }),
      badge('word', '已上阵', { at: [0, 2], color: color.green }),
    ],
  ),
]);

export default popup('选择精灵', { size: [860, 640], panel: use(DispatchSelectPlant) }, [
  group('places', { at: [0, 196] }, places),
  list('_list', { row: plant, size: [780, 322], columns: 5, gap: [16, 10], at: [0, -52] }),
  greenButton('_btStart$', '开启挑战', { size: [250, 70], at: [0, -262] }),
]);
