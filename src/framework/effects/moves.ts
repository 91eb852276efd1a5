import { director, type Node, tween } from '#engine';

export function changeOpacity(node: Node): void {
  node.opacity = 0;
  tween(node).to(0.25, { opacity: 255 }).start();
}

export function setSystemTimeScale(scale: number): void {
  director.speed = scale;
}
