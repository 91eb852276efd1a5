import { type Node, tween } from '#engine';

/** A tip rises for two seconds and is gone. */
export function floatAway(node: Node): void {
  rise(node, 2, 100, () => node.destroy());
}

/** Several of them add up. */
export function rise(node: Node, seconds: number, height: number, done?: () => void): void {
  let risen = 0;
  tween(node)
    .value(seconds, 0, height, (now) => {
      node.y += now - risen;
      risen = now;
    })
    .call(() => done?.())
    .start();
}
