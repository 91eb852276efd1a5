import { EdgeAlign, Layout, type Node, type ScrollView } from '#engine';

export const CELL = [144, 160] as const;
/** Heights above and below the list, where the title plate and the button are. */
export const TOP = 54;
export const BOTTOM = 106;
export const PERMIT_HEIGHT = 168;

const GAP = 14;
const NARROW_GAP = 4;
const MIN_WIDTH = 560;
const MAX_WIDTH = 924;

/**
 * How the rewards are arranged: a handful stands in one row; more are smaller, and scroll when they fill the window.
 */
function gridFor(count: number, permits: number | null) {
  if (permits !== null) return { scale: 0.7, columns: Math.min(8, Math.max(5, count, permits)), lines: 2 };
  if (count <= 6) return { scale: 1, columns: Math.max(1, count), lines: 1 };
  // With more than three lines, the third is cut off below: so players see that the list scrolls.
  return { scale: 0.8, columns: 7, lines: count > 21 ? 2.55 : 3 };
}

/** Gives the window the size that its rewards need, and those of the pass, if it offers one. */
export function arrange(window: Node, scroll: ScrollView, count: number, permits: number | null): void {
  const { scale, columns, lines } = gridFor(count, permits);
  const shownLines = Math.min(lines, Math.max(1, Math.ceil(count / columns)));
  const gap = scale === 1 && columns > 5 ? NARROW_GAP : GAP;
  const width = (columns * (CELL[0] + gap) - gap) * scale + 50;
  const below = BOTTOM + (permits !== null ? PERMIT_HEIGHT + 12 : 0);
  const height = shownLines * (CELL[1] + GAP) * scale;
  window.setSize(Math.min(MAX_WIDTH, Math.max(MIN_WIDTH, width)), TOP + height + below);
  scroll.node.needComponent(EdgeAlign).bottom = below;
  const layout = scroll.content.needComponent(Layout);
  layout.columns = columns;
  layout.spacingX = gap;
  scroll.content.scale = scale;
}
