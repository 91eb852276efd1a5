import { Button, cubicPath, type Node, ProgressBar, Skeleton, Sprite, tween, type Vec2, WHITE } from '#engine';
import { slideIn } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';

const BAR_GREEN = 0x73f1a3;

/** Opens a box whose skeleton has a form for each level. */
export function playBoxOpenAni(box: Node, level: number, done?: () => void): void {
  const ske = box.need('ske');
  const skeleton = ske.needComponent(Skeleton);
  skeleton.play(`idle${level}${level}`, 0);
  tween(ske)
    .to(0.1, { scale: 1.2 })
    .delay(0.1)
    .to(0.1, { scale: 1 })
    .call(() => done?.())
    .delay(1)
    .call(() => skeleton.play('idle'))
    .start();
}

export type Bounce = 'jump' | 'shrink' | 'scale';

const SWINGS = [5, -5, 3, -3, 2, -2, 1, 0];
const SQUEEZES = [
  [1.2, 0.8],
  [0.8, 1.2],
  [1.1, 0.9],
  [0.9, 1.1],
  [1, 1],
];

export function objTweenAni(kind: Bounce, node: Node, sound = false, done?: (() => void) | null): void {
  if (sound) gg.audioMgr?.playEffect('lv3/scale');
  const bounce = tween(node);
  if (kind === 'jump') {
    let height = 0;
    // Adds only the change in height to the node's place, since a second jump may begin in the air.
    const leap = tween(node).value(0.2, -1, 1, (way) => {
      const now = 50 * (1 - Math.abs(way));
      node.y += now - height;
      height = now;
    });
    bounce
      .to(0.1, { scaleX: 1.2, scaleY: 0.8 })
      .parallel(leap, tween(node).to(0.1, { scaleX: 0.9, scaleY: 1.1 }).to(0.1, { scale: 1 }));
  } else if (kind === 'shrink') for (const angle of SWINGS) bounce.to(0.05, { angle });
  else for (const [scaleX, scaleY] of SQUEEZES) bounce.to(0.1, { scaleX, scaleY });
  bounce.call(() => done?.()).start();
}

/** Flies a node to a point of its parent's space; `bend` pulls the middle of the way aside. */
export function commonArcAni(
  node: Node,
  delay: number,
  extraSeconds: number,
  target: Vec2,
  done?: (() => void) | null,
  bend: Vec2 = { x: 0, y: 0 },
): void {
  const from = node.position;
  const pull = { x: (from.x + target.x) / 2 + bend.x, y: (from.y + target.y) / 2 + bend.y };
  node.opacity = 255;
  tween(node)
    .delay(delay)
    .along(0.4 + extraSeconds, cubicPath(from, from, pull, target))
    .call(() => done?.())
    .start();
}

function fillUp(sprite: Sprite, seconds: number): Promise<void> {
  sprite.fill = 0;
  return new Promise((resolve) => tween(sprite).to(seconds, { fill: 1 }).call(resolve).start());
}

/** Fills the ring on the node's first child. */
export const playCircleJdWithTime = (node: Node, seconds: number): Promise<void> =>
  fillUp(node.children[0]!.needComponent(Sprite), seconds);

/** Fills the ring on the node itself. */
export const playCircleJdWithTime2 = (node: Node, seconds: number): Promise<void> =>
  fillUp(node.needComponent(Sprite), seconds);

/** Grows a progress bar to `value`, and lights it up meanwhile. `done` only runs if the bar is then full. */
export function setRetProgress(bar: Node, value: number, seconds: number, done?: (() => void) | null): void {
  const strip = bar.children[0];
  const light = strip?.children[1];
  if (light) light.active = true;
  if (strip) strip.tint = WHITE;
  gg.audioMgr?.playEffect('yuanbao');
  tween(bar.needComponent(ProgressBar))
    .to(seconds, { progress: value })
    .call(() => {
      if (strip) strip.tint = BAR_GREEN;
      if (light) light.active = false;
      if (value >= 1) done?.();
    })
    .start();
}

/** Waits with the node: pauses while the node is off, and never resolves when it is destroyed. */
export const waitTime = (node: Node, seconds: number): Promise<void> =>
  new Promise((resolve) => tween(node).delay(seconds).call(resolve).start());

/** Adds a handler to the node's button. Without a button, `onTouchEnd` runs at the next touch that ends on the node. */
export function addClickEvent(
  node: Node | null | undefined,
  target: Node | null | undefined,
  component: string,
  handler: string,
  text = '',
  onTouchEnd?: () => void,
): void {
  if (!node || !target || !component || !handler) return;
  const button = node.getComponent(Button);
  if (button) button.handlers = [...button.handlers, { target, component, handler, text }];
  else node.once('touchEnd', () => onTouchEnd?.(), target);
}

/** Rows slide in from the right. */
export const playListToLeftAni = (content: Node | null | undefined): void =>
  slideIn(content, (view) => ({ x: view.width, y: 0 }));
