import { type Node, tween } from '#engine';

/** Lets a message rise for two seconds, however fast a fight runs, and removes it then. */
export const floatAway = (node: Node): void => rise(node, 2, 100, () => node.destroy());

/** Moves a node up by `height`. If it is rising already, both rises add up. */
export function rise(node: Node, seconds: number, height: number, done?: () => void): void {
  let risen = 0;
  tween(node)
    .value(seconds, 0, height, (now) => {
      node.y += now - risen;
      risen = now;
    })
    .call(() => done?.())
    .inRealTime()
    .start();
}
