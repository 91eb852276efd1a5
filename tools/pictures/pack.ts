export interface Size {
  w: number;
  h: number;
}

export interface Spot {
  page: number;
  x: number;
  y: number;
}

interface Shelf extends Spot {
  height: number;
}

/** Space between neighbours. They would bleed into each other where a big picture is shown as a small icon. */
const GAP = 12;

/**
 * Puts rectangles on pages, the tallest first, in shelves of falling height. Returns their spots in the given order.
 */
export function pack(sizes: Size[], pageSize = 2048): { spots: Spot[]; pages: Size[] } {
  const spots: Spot[] = new Array(sizes.length);
  const pages: Size[] = [];
  const shelves: Shelf[] = [];
  const order = sizes.map((_, i) => i).sort((a, b) => sizes[b]!.h - sizes[a]!.h || sizes[b]!.w - sizes[a]!.w || a - b);
  for (const i of order) {
    const { w, h } = sizes[i]!;
    if (w > pageSize || h > pageSize) throw new Error(`a picture of ${w} × ${h} pixels doesn't fit on a page`);
    const shelf = shelves.find((s) => s.height >= h && s.x + w <= pageSize) ?? openShelf(pages, shelves, h, pageSize);
    spots[i] = { page: shelf.page, x: shelf.x, y: shelf.y };
    const page = pages[shelf.page]!;
    page.w = Math.max(page.w, shelf.x + w);
    shelf.x += w + GAP;
  }
  return { spots, pages };
}

function openShelf(pages: Size[], shelves: Shelf[], height: number, pageSize: number): Shelf {
  let page = pages.findIndex((p) => p.h + GAP + height <= pageSize);
  if (page < 0) page = pages.push({ w: 0, h: 0 }) - 1;
  const y = pages[page]!.h ? pages[page]!.h + GAP : 0;
  pages[page]!.h = y + height;
  const shelf = { page, x: 0, y, height };
  shelves.push(shelf);
  return shelf;
}
