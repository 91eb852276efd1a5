import { Button, type ComponentClass, type Node, type NodeSpec, use } from '#engine';
import { atEdge, box, icon, text } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { setText } from '#src/ui/kit/fill';
import { row, scrollGrid } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import type { CustomList } from '#src/ui/widgets/CustomList';
import { leadsOn, type Way } from '../commonItemInfo/itemFacts';

const WAY_HEIGHT = 50;
const GAP = 12;
const CAPTION = 44;
const MARGIN = 32;
/** Greatest height of the window, with its title. */
const MAX_HEIGHT = 650;

const heightOf = (ways: number): number => CAPTION + Math.ceil(ways / 2) * (WAY_HEIGHT + GAP);

/**
 * "Where to get it", at the lower edge of a window: the node "ways" with its rows, which call `onBtItem` of the panel.
 * That ignores taps while the window grows: a double tap on what opened it isn't meant to lead away.
 */
export function wayList(panel: ComponentClass, width: number): NodeSpec {
  const wayWidth = (width - 2 * 16 - GAP) / 2;
  const way = row({ size: [wayWidth, WAY_HEIGHT], extra: [use(Button)] }, [
    text('_labWay', '', { font: 22, align: 'left', box: [wayWidth - 66, 40], at: [16 - wayWidth / 2, 0] }),
    icon('go', 'resComm/textures/symbol/arrow', { size: [28, 28], at: [wayWidth / 2 - 26, 0] }),
  ]);
  return box('ways', boxes.field, { size: [width, heightOf(1)], extra: [atEdge({ bottom: MARGIN })] }, [
    text('caption', '获取途径', { font: 22, color: color.softInk, extra: [atEdge({ top: 10 })] }),
    scrollGrid('list', {
      row: calling(way, panel, 'onBtItem'),
      size: [width - 2 * 16, WAY_HEIGHT],
      columns: 2,
      gap: GAP,
      extra: [atEdge({ left: 16, right: 16, top: CAPTION, bottom: 0 })],
    }),
  ]);
}

/** Gives the window the height that its ways need below its upper part. Very many ways scroll. */
export function fitWays(window: Node, ways: Node, count: number, upperPart: number): void {
  ways.setSize(ways.width, Math.min(heightOf(count), MAX_HEIGHT - upperPart - MARGIN));
  window.setSize(window.width, upperPart + (ways.active ? ways.height + MARGIN : 0));
}

/** Fills the list with the ways to an item. Only some of them lead to a page. */
export const fillWays = (list: CustomList, ways: readonly Way[]): void =>
  list.setList(ways, (_cell, way, _i, row) => {
    setText(row.need('_labWay'), way.text);
    row.need('go').active = leadsOn(way);
  });
