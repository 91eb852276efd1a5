import { type Node, tween } from '#engine';
import { ENTRANCES, type EntranceWay } from '#src/battle/core/lengths';

interface Pose {
  x?: number;
  y?: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
}
type Move = readonly [from: Pose, to: Pose, easing: 'linear' | 'quadIn' | 'cubicIn' | 'sineOut' | 'backOut'];

/** From where a body on the right side comes, seen from its place. */
const moves: Record<EntranceWay, Move> = {
  fall: [{ y: 520 }, { y: 0 }, 'cubicIn'],
  rise: [{ y: -40, scaleY: 0 }, { y: 0, scaleY: 1 }, 'backOut'],
  walk: [{ x: 620 }, { x: 0 }, 'linear'],
  fly: [{ x: 420, y: 340 }, { x: 0, y: 0 }, 'sineOut'],
  roll: [{ x: 620, angle: -1080 }, { x: 0, angle: 0 }, 'sineOut'],
  flash: [{ scaleX: 0, scaleY: 0 }, { scaleX: 1, scaleY: 1 }, 'backOut'],
};

/** Bosses come in their own ways; `node` stands at its place already. */
export function playEntrance(node: Node, isLeft: boolean, way: EntranceWay, delay: number): void {
  const [from, to, easing] = moves[way];
  const { x, y } = node;
  const place = (pose: Pose): Pose => ({
    ...pose,
    ...(pose.x !== undefined && { x: x + (isLeft ? -pose.x : pose.x) }),
    ...(pose.y !== undefined && { y: y + pose.y }),
  });
  Object.assign(node, place(from), { opacity: 0 });
  tween(node).delay(delay).to(0.1, { opacity: 255 }).start();
  tween(node).delay(delay).to(ENTRANCES[way], place(to), easing).start();
}
