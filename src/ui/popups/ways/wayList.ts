import { Button, type ComponentClass, type NodeSpec, use } from '#engine';
import { box, icon, type Place, text } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { row, rows } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';

const WAY = [266, 50] as const;
const GAP = 12;

/** "Where to get it": the node "ways" with its rows, which call `onBtItem` of the panel. */
export function wayList(panel: ComponentClass, place: Place, lines = 2): NodeSpec {
  const height = lines * (WAY[1] + GAP) + 50;
  const way = row({ size: WAY, extra: [use(Button)] }, [
    text('_labWay', '', { font: 22, align: 'left', box: [200, 40], at: [-116, 0] }),
    icon('go', 'resComm/textures/symbol/arrow', { size: [28, 28], at: [108, 0] }),
  ]);
  return box('ways', boxes.field, { ...place, size: [WAY[0] * 2 + GAP + 32, height] }, [
    text('caption', '获取途径', { font: 22, color: color.softInk, at: [0, height / 2 - 22] }),
    rows('list', {
      row: calling(way, panel, 'onBtItem'),
      size: [WAY[0] * 2 + GAP, height - 50],
      columns: 2,
      gap: GAP,
      at: [0, -18],
    }),
  ]);
}
