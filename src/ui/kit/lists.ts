import { Layout, type LayoutAlign, Mask, type NodeSpec, ScrollView, use, VirtualList } from '#engine';
import { BaseClass } from '../base/BaseClass';
import { CustomList } from '../widgets/CustomList';
import { box, fill, group, type Place } from './basic';
import { boxes } from './look';

type Gap = number | readonly [across: number, down: number];

const gaps = (gap: Gap): { spacingX: number; spacingY: number } => {
  const [spacingX, spacingY] = typeof gap === 'number' ? [gap, gap] : gap;
  return { spacingX, spacingY };
};

export interface RowOptions extends Place {
  size: readonly [width: number, height: number];
  /** Leaves out the light plate behind the row. */
  bare?: boolean;
}

/** The template of a list's row. Its `BaseClass` finds the row's parts by `$` and keeps the row's item. */
export function row(options: RowOptions, children: readonly NodeSpec[]): NodeSpec {
  const { bare = false, extra = [], ...place } = options;
  const all = { ...place, extra: [use(BaseClass), ...extra] };
  return bare ? group('row', all, children) : box('row', boxes.row, all, children);
}

export interface ListOptions extends Place {
  /** The window in which the rows scroll. */
  size: readonly [width: number, height: number];
  row: NodeSpec;
  /** How many rows stand side by side. */
  columns?: number;
  gap?: Gap;
  horizontal?: boolean;
  /** Whether a few rows, which don't fill the window, stand in its middle. */
  centred?: boolean;
}

/** A list of any length that scrolls. Fill it with `fillList`. */
export function list(name: string, options: ListOptions): NodeSpec {
  const { row: template, columns = 1, gap = 10, horizontal = false, centred = false, ...place } = options;
  const rows = use(VirtualList, { columns, ...gaps(gap), before: 4, after: 4, centred });
  return scrolling(name, { ...place, horizontal, extra: [rows, ...(place.extra ?? [])] }, [
    { name: 'content', size: place.size, children: [template] },
  ]);
}

/** Pieces one below the other, or side by side, that scroll when they need more room than there is. */
export function scrollArea(
  name: string,
  options: Place & {
    size: readonly [width: number, height: number];
    horizontal?: boolean;
    gap?: number;
    /** As for a `Layout`. */
    scaled?: boolean;
  },
  children: readonly NodeSpec[],
): NodeSpec {
  const { gap = 10, horizontal = false, scaled = false, ...place } = options;
  const [width, height] = place.size;
  const layout = use(Layout, { kind: horizontal ? 'row' : 'column', ...gaps(gap), fit: true, scaled });
  return scrolling(name, { ...place, horizontal }, [
    {
      name: 'content',
      size: place.size,
      anchor: horizontal ? [0, 0.5] : [0.5, 1],
      at: horizontal ? [-width / 2, 0] : [0, height / 2],
      components: [layout],
      children,
    },
  ]);
}

export interface ScrollGridOptions extends Place {
  size: readonly [width: number, height: number];
  row: NodeSpec;
  columns?: number;
  gap?: Gap;
  /** Space above the first line and below the last one. */
  margin?: number;
  /** More components for the node that holds the rows. */
  also?: NodeSpec['components'];
}

/** As `rows`, but the lines scroll when they need more room. Its `CustomList` is found by `ref('<name>/view/content')`. */
export function scrollGrid(name: string, options: ScrollGridOptions): NodeSpec {
  const { row: template, columns = 1, gap = 14, margin = 0, also = [], ...place } = options;
  const padding = { top: margin, bottom: margin };
  const layout = use(Layout, { kind: 'grid', columns, ...gaps(gap), padding, fit: true });
  return scrolling(name, { ...place, horizontal: false }, [
    { name: 'content', anchor: [0.5, 1], components: [use(CustomList), layout, ...also], children: [template] },
  ]);
}

function scrolling(
  name: string,
  { horizontal, ...place }: Place & { size: readonly [number, number]; horizontal: boolean },
  content: readonly NodeSpec[],
): NodeSpec {
  const scroll = use(ScrollView, { horizontal, vertical: !horizontal });
  return group(name, { ...place, extra: [scroll, ...(place.extra ?? [])] }, [
    { name: 'view', size: place.size, components: [use(Mask), fill], children: content },
  ]);
}

export interface RowsOptions extends Place {
  row: NodeSpec;
  size?: readonly [width: number, height: number];
  /** 0 puts all rows side by side, 1 one below the other. */
  columns?: number;
  gap?: Gap;
  align?: LayoutAlign;
}

/** A handful of rows or cells that all fit: `this.$(name, CustomList)!.setList(items, fill)`. */
export function rows(name: string, options: RowsOptions): NodeSpec {
  const { row: template, columns = 0, gap = 10, align = 'center', size = [0, 0], ...place } = options;
  const kind = columns === 0 ? 'row' : columns === 1 ? 'column' : 'grid';
  const layout = use(Layout, { kind, columns, align, ...gaps(gap) });
  return group(name, { ...place, size, extra: [use(CustomList), layout, ...(place.extra ?? [])] }, [template]);
}
