import { director, type Node, tween } from '#engine';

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
