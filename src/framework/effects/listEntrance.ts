import { director, type Easing, type Node, stopTweens, tween, type Vec2, VirtualList } from '#engine';

/** An easing that is slow at both ends. */
export const fade = (t: number): number => t * t * t * (t * (t * 6 - 15) + 10);

/** The rows of a list slide in one after the other; `start` says how far away one begins. */
export function slideIn(content: Node | null | undefined, start: (view: Node) => Vec2, seconds = 0.5): void {
  const view = content?.parent;
  const list = view?.parent?.getComponent(VirtualList);
  if (!content || !view || !list) return;
  content.opacity = 0;
  director.nextFrame(() => {
    if (!content.isValid) return;
    const away = start(view);
    for (const [index, row] of list.shown) {
      const { x, y } = list.positionOf(index);
      stopTweens(row);
      row.setPosition(x + away.x, y + away.y);
      row.opacity = 0;
      tween(row)
        .delay(0.05 * index)
        .to(seconds, { x, y, opacity: 255 }, fade)
        .start();
    }
    content.opacity = 255;
  });
}

/** Rows slide in from below. */
export const playListToTopAni = (content: Node | null | undefined): void =>
  slideIn(content, (view) => ({ x: 0, y: -view.height }));

/** Rows slide in along the way that the list scrolls: from below, or from the right. */
export const enterList = ({ scroll: { content, horizontal } }: VirtualList): void =>
  horizontal ? slideIn(content, ({ width }) => ({ x: width, y: 0 })) : playListToTopAni(content);

/** How far below their places rows begin that slide up, however high their list is. */
export const BELOW = 545;

export const slideUp = ({ scroll }: VirtualList): void => slideIn(scroll.content, () => ({ x: 0, y: -BELOW }));

const OUTSIDE = 1280;
/** The rows stop a little before their places, and then settle there. */
const SHORT = 10;
/** Seconds for that. */
const SETTLING = 0.1;

/**
 * The rows that a list shows come in, also when the list is drawn again meanwhile: they begin `away` from their places.
 * The first one waits for `wait` seconds, each further one for `step` more, and their way takes `way` seconds. Returns
 * how long all of it takes.
 */
function comeIn(list: VirtualList, axis: 'x' | 'y', away: number, { wait = 0, step = 0.05, way = 0.5 }): number {
  const rows = list.shown;
  for (const [i, [index, row]] of rows.entries()) {
    const place = list.positionOf(index)[axis];
    const [first, short] = [place + away, place - SHORT];
    const put = (at: number): void => {
      row[axis] = at;
    };
    stopTweens(row);
    put(first);
    tween(row)
      .value(wait + step * i, first, first, put)
      .value(way, first, short, put, 'quadOut')
      .value(SETTLING, short, place, put, 'quadOut')
      .start();
  }
  return wait + step * (rows.length - 1) + way + SETTLING;
}

/** From the right edge of the screen. */
export const sweepIn = (list: VirtualList): number => comeIn(list, 'x', OUTSIDE, {});

/** From below the list. */
export const riseIn = (list: VirtualList, { wait = 0.15, step = 0.15, way = 0.6 } = {}): number =>
  comeIn(list, 'y', -list.scroll.view.height, { wait, step, way });

/** How rows grow in, in seconds: when the first one begins, how much later each next one does, and how long one takes. */
export interface Growth {
  after: number;
  step: number;
  each: number;
  easing?: Easing;
}
const usual: Growth = { after: 0.2, step: 0.1, each: 0.15 };

/** Rows that haven't got their size yet, which is 1. */
const growing = new WeakSet<Node>();

export const isGrowing = (row: Node): boolean => growing.has(row);

/** The rows that a list shows grow to their size, one after the other. */
export function growIn(list: VirtualList, { after, each, easing, step }: Growth = usual): void {
  for (const [index, row] of list.shown) {
    stopTweens(row);
    row.scale = 0;
    row.opacity = 0;
    growing.add(row);
    tween(row)
      .delay(after + step * index)
      .to(each, { scale: 1, opacity: 255 }, easing)
      .call(() => growing.delete(row))
      .start();
  }
}
