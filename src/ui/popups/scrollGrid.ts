import { Layout, Mask, type NodeSpec, ScrollView, use } from '#engine';
import { fill, group, type Place } from '#src/ui/kit/basic';
import { CustomList } from '#src/ui/widgets/CustomList';

export interface ScrollGridOptions extends Place {
  size: readonly [width: number, height: number];
  cell: NodeSpec;
  columns?: number;
  gap?: number;
  /** Above the first line and below the last one. */
  margin?: number;
  /** On the node that holds the cells. */
  also?: NodeSpec['components'];
}

/** Cells in lines that scroll when they need more room. Its `CustomList` is found by `ref('<name>/view/content')`. */
export function scrollGrid(name: string, options: ScrollGridOptions): NodeSpec {
  const { cell, columns = 1, gap = 14, margin = 0, also = [], ...place } = options;
  const layout = use(Layout, {
    kind: 'grid',
    columns,
    spacingX: gap,
    spacingY: gap,
    padding: { top: margin, bottom: margin },
    fit: true,
  });
  const content = {
    name: 'content',
    anchor: [0.5, 1],
    components: [use(CustomList), layout, ...also],
    children: [cell],
  } as const;
  return group(name, { ...place, extra: [use(ScrollView), ...(place.extra ?? [])] }, [
    { name: 'view', size: place.size, components: [use(Mask), fill], children: [content] },
  ]);
}
