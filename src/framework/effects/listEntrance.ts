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
    for (const row of content.children) {
      const index = list.indexOf(row);
      if (index < 0) continue;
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

/** The rows that a list shows sweep in from the right, one after the other. Returns how many seconds that takes. */
export function sweepIn({ scroll }: VirtualList): number {
  const rows = scroll.content.children;
  for (const [i, row] of rows.entries()) {
    const { x } = row;
    stopTweens(row);
    row.x = x + OUTSIDE;
    tween(row)
      .delay(0.05 * i)
      .to(0.5, { x: x - SHORT }, 'quadOut')
      .to(SETTLING, { x })
      .start();
  }
  return 0.05 * rows.length + 0.55;
}

/**
 * The rows that a list shows rise from below it, also when the list is drawn again meanwhile. The first one waits for
 * `wait` seconds, each further one for `step` more, and their way takes `way` seconds. Returns how long all of it takes.
 */
export function riseIn(list: VirtualList, { wait = 0.15, step = 0.15, way = 0.6 } = {}): number {
  const { content, view } = list.scroll;
  let end = 0;
  for (const row of content.children) {
    const index = list.indexOf(row);
    if (index < 0) continue;
    const { y } = list.positionOf(index);
    const [low, short] = [y - view.height, y - SHORT];
    const place = (at: number): void => {
      row.y = at;
    };
    const start = wait + step * index;
    end = Math.max(end, start + way + SETTLING);
    stopTweens(row);
    place(low);
    tween(row)
      .value(start, low, low, place)
      .value(way, low, short, place, 'quadOut')
      .value(SETTLING, short, y, place, 'quadOut')
      .start();
  }
  return end;
}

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
  for (const row of list.scroll.content.children) {
    const index = list.indexOf(row);
    if (index < 0) continue;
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
