import { type Node, tween } from '#engine';
import { ENTRANCES, type EntranceWay } from '#src/battle/core/lengths';

interface Pose {
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
}
type Move = readonly [from: Pose, to: Pose, easing: 'linear' | 'cubicIn' | 'sineOut' | 'backOut'];

/** From where a unit on the right side comes, seen from its place. */
const moves: Record<EntranceWay, Move> = {
  fall: [{ y: 520 }, { y: 0 }, 'cubicIn'],
  rise: [{ y: -40, scaleY: 0 }, { y: 0, scaleY: 1 }, 'backOut'],
  walk: [{ x: 620 }, { x: 0 }, 'linear'],
  fly: [{ x: 420, y: 340 }, { x: 0, y: 0 }, 'sineOut'],
  roll: [{ x: 620 }, { x: 0 }, 'sineOut'],
  flash: [{ scaleX: 0, scaleY: 0 }, { scaleX: 1, scaleY: 1 }, 'backOut'],
  stand: [{}, {}, 'linear'],
};

const TURNS = 3;
/** The middle of a body above its feet, at size 1. */
const MIDDLE = 56;

/** Plays the way in which a boss comes. `node` stands at its place already. */
export function playEntrance(node: Node, isLeft: boolean, way: EntranceWay, delay: number): void {
  const seconds = ENTRANCES[way];
  const [from, to, easing] = moves[way];
  const { x, y } = node;
  const place = (pose: Pose): Pose => ({
    ...pose,
    ...(pose.x !== undefined && { x: x + (isLeft ? -pose.x : pose.x) }),
    ...(pose.y !== undefined && { y: y + pose.y }),
  });
  Object.assign(node, place(from), { opacity: 0 });
  tween(node).delay(delay).to(0.1, { opacity: 255 }).start();
  tween(node).delay(delay).to(seconds, place(to), easing).start();
  if (way === 'roll') roll(node.need('ske'), isLeft ? -1 : 1, delay, seconds);
}

/** Rolls the body around its middle, although its origin is at its feet. */
function roll(body: Node, direction: number, delay: number, seconds: number): void {
  const middle = MIDDLE * Math.abs(body.scaleY);
  const turn = (time: number): number => direction * TURNS * 2 * Math.PI * (1 - Math.sin((time * Math.PI) / 2));
  body.angle = direction * TURNS * 360;
  tween(body).delay(delay).to(seconds, { angle: 0 }, 'sineOut').start();
  tween(body)
    .delay(delay)
    .to(seconds, { x: middle }, (time) => Math.sin(turn(time)))
    .call(() => {
      body.x = 0;
    })
    .start();
  tween(body)
    .delay(delay)
    .to(seconds, { y: middle }, (time) => 1 - Math.cos(turn(time)))
    .call(() => {
      body.y = 0;
    })
    .start();
}
