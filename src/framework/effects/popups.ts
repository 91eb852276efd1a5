import { director, type Node, stopTweens, tween } from '#engine';

/** A popup's window grows to its size. While the game is paused it is there at once. */
export function playAnimalWindowOpen(node: Node, done?: (() => void) | null, scale = 1): void {
  if (director.paused) {
    done?.();
    return;
  }
  node.scale = 0;
  tween(node)
    .to(0.4, { scale: scale || 1 }, 'cubicOut')
    .call(() => done?.())
    .start();
}

export function playAnimalWindowClose(node: Node, done?: (() => void) | null): void {
  if (director.paused) {
    done?.();
    return;
  }
  tween(node)
    .to(0.2, { scale: 0 })
    .call(() => done?.())
    .start();
}

const ABOVE = 100;

const glide = (node: Node, to: { opacity: number; y: number }, done: () => void): void => {
  stopTweens(node);
  tween(node).to(0.24, to, 'sineOut').call(done).start();
};

/** For a window that doesn't grow: it comes down to the screen's middle. */
export function playWindowDrop(node: Node, done: () => void): void {
  node.opacity = 0;
  node.y = ABOVE;
  glide(node, { opacity: 255, y: 0 }, done);
}

export const playWindowRise = (node: Node, done: () => void): void => glide(node, { opacity: 0, y: ABOVE }, done);
