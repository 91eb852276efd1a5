import { instantiate, type Node, tween, type Vec2 } from '#engine';
import { piece } from '#src/battle/screen/effectParts';
import { box, group } from '#src/ui/kit/basic';

const vine = { fill: 0x7fc241, radius: 5, edge: { color: 0x4d8526, width: 2 } };
/** How far the leaf lies beyond the rope's end, and the rope's end before its goal. */
const [BEYOND, BEFORE] = [16, 30];

/** Throws a rope after `delay` seconds, and pulls it back once it is there. Each way takes `seconds`. */
export function throwRope(layer: Node, from: Vec2, to: Vec2, delay: number, seconds: number): void {
  const [x, y] = [to.x - from.x, to.y - from.y];
  const length = Math.max(1, Math.hypot(x, y) - BEFORE);
  const rope = layer.addChild(
    instantiate(
      group('rope', { at: [from.x, from.y], angle: (Math.atan2(y, x) * 180) / Math.PI, active: false }, [
        box('vine', vine, { size: [length, 10], anchor: [0, 0.5] }),
        piece('leaf', 'leaf', { side: 60, at: [BEYOND, 0] }),
      ]),
    ),
  );
  const [line, leaf] = [rope.need('vine'), rope.need('leaf')];
  line.scaleX = 0;
  tween(rope)
    .delay(delay)
    .call(() => (rope.active = true))
    .start();
  tween(line).delay(delay).to(seconds, { scaleX: 1 }).to(seconds, { scaleX: 0 }).start();
  tween(leaf)
    .delay(delay)
    .by(seconds, { x: length })
    .by(seconds, { x: -length })
    .call(() => rope.destroy())
    .start();
}
