import { type Node, tween } from '#engine';

/** A tip rises for two seconds and is gone. */
export function floatAway(node: Node): void {
  tween(node)
    .by(2, { y: 100 })
    .call(() => node.destroy())
    .start();
}
