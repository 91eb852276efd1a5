import { Button, type NodeSpec, use } from '#engine';
import { MapChoose } from '#src/features/looks/MapChoose';
import { BaseClass } from '#src/ui/base/BaseClass';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { day, type Light, moonlight, sunset } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';

/** How the ground looks, in small. */
const view = (mapId: number, { far, near, sky }: Light): NodeSpec =>
  group(`${mapId}`, { active: false }, [
    box('sky', { fill: sky, radius: 14 }, { size: [220, 140] }),
    box('far', { fill: far, radius: 14 }, { size: [220, 70], at: [0, -35] }),
    box('near', { fill: near, radius: 14 }, { size: [220, 42], at: [0, -49] }),
  ]);

const chosen = { ...boxes.row, edge: { color: color.green, width: 5 } };

const map = plate('_btMap$', [boxes.row, chosen], { size: [252, 236], extra: [use(BaseClass), use(Button)] }, [
  group('_view', { at: [0, 32] }, [view(1, day), view(2, sunset), view(3, moonlight)]),
  icon('_locked', 'resComm/textures/symbol/lock', { size: [52, 52], at: [0, 32] }),
  text('_name', '', { font: 24, at: [0, -62] }),
  text('_state', '', { font: 18, color: color.softInk, at: [0, -92] }),
]);

export default popup('战斗地图', { size: [880, 400], panel: use(MapChoose) }, [
  list('_maps', { row: map, size: [810, 250], horizontal: true, gap: 18, at: [0, -14] }),
]);
