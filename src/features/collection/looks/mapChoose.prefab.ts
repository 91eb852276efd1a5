import { Button, Mask, type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { rankedGround, rankedLights } from '#src/ui/kit/rankedGrounds';
import { day, garden, moonlight, still, sunset } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { MapChoose } from './MapChoose';

const VIEW = [220, 140] as const;

/** A small view of a ground. */
const view = (mapId: number, ground: readonly NodeSpec[]): NodeSpec =>
  group(`${mapId}`, { size: VIEW, active: false, extra: [use(Mask, { shape: 'rounded', radius: 14 })] }, [
    group('ground', { size: [1280, 720], scale: VIEW[1] / 720 }, still(ground)),
  ]);

const adventures = [day, sunset, moonlight].map((light, i) => view(i + 1, garden({ soil: 84, light })));
const views = [...adventures, ...Object.keys(rankedLights).map((id) => view(Number(id), rankedGround(Number(id))))];

const chosen = { ...boxes.row, edge: { color: color.green, width: 5 } };

const map = plate('_btMap', [boxes.row, chosen], { size: [252, 236], extra: [use(BaseClass), use(Button)] }, [
  group('_view', { at: [0, 32] }, views),
  icon('_locked', 'resComm/textures/symbol/lock', { size: [52, 52], at: [0, 32] }),
  text('_name', '', { font: 24, at: [0, -62] }),
  text('_state', '', { font: 18, color: color.softInk, at: [0, -92] }),
]);

export default popup('战斗地图', { size: [880, 400], panel: use(MapChoose) }, [
  list('_maps', { row: map, size: [810, 250], horizontal: true, gap: 18, at: [0, -14] }),
]);
