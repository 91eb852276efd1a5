import { type Node, tween } from '#engine';

/** Lets a message spring up, rise for two seconds and fade away meanwhile, however fast a fight runs. */
export function floatAway(node: Node): void {
  node.opacity = 0;
  node.scale = 0.5;
  tween(node).to(0.22, { scale: 1 }, 'backOut').inRealTime().start();
  tween(node).to(0.12, { opacity: 255 }).delay(1.48).to(0.4, { opacity: 0 }).inRealTime().start();
  rise(node, 2, 100, () => node.destroy());
}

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
