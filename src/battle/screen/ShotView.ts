import { Component, type Node, type NodeSpec, use, type Vec2 } from '#engine';
import { EFFECTS, type EffectName, type EffectTone } from '#src/battle/units/effects';
import { piece } from './effectParts';
import { lingering } from './pace';

/** Number of dots that mark the way of a shot, and seconds for which each is seen. */
const DOTS = 12;
const DOT_SECONDS = 0.5;
/** How fast a shot turns, in degrees a second. */
const SPIN = -540;

export interface Flight {
  from: Vec2;
  to: Vec2;
  seconds: number;
  /** Seconds before it leaves. */
  delay?: number;
  /** How far it rises above a straight line. */
  height?: number;
  /** Called as it leaves. */
  leave?: () => void;
}

/** A shot that flies once, and leaves a trail that shows for a moment who has reached whom. */
export class ShotView extends Component {
  static override readonly className: string = 'ShotView';

  private _flight: Flight | null = null;
  private _done: (() => void) | null = null;
  private _time = 0;
  private _trail = DOT_SECONDS;

  fly(flight: Flight, done: () => void): void {
    this._flight = flight;
    this._done = done;
    this._time = -(flight.delay ?? 0);
    this._trail = DOT_SECONDS * lingering();
    const [head, ...dots] = this._parts;
    head.opacity = 0;
    dots.forEach((dot, i) => {
      dot.position = this._at(passedBy(i));
      dot.opacity = 0;
    });
  }

  override update(dt: number): void {
    if (!this._flight) return;
    const isWaiting = this._time <= 0;
    this._time += dt;
    const time = this._time;
    if (time <= 0) return;
    const { seconds, leave } = this._flight;
    if (isWaiting) leave?.();
    const [head, ...dots] = this._parts;
    const isFlying = time < seconds;
    head.opacity = isFlying ? 255 : 0;
    if (isFlying) {
      head.position = this._at(time / seconds);
      head.angle = time * SPIN;
    }
    dots.forEach((dot, i) => {
      const age = time - seconds * passedBy(i);
      dot.opacity = age < 0 ? 0 : 255 * (1 - (age / this._trail) ** 2);
    });
    if (time < seconds + this._trail) return;
    this._flight = null;
    this._done?.();
  }

  private get _parts(): readonly [Node, ...Node[]] {
    return this.node.children as readonly [Node, ...Node[]];
  }

  private _at(ratio: number): Vec2 {
    const { from, to, height = 0 } = this._flight!;
    const bend = height * 4 * ratio * (1 - ratio);
    return { x: from.x + (to.x - from.x) * ratio, y: from.y + (to.y - from.y) * ratio + bend };
  }
}

/** The part of the way at which a dot lies. */
const passedBy = (dot: number): number => (dot + 0.5) / DOTS;

export function shotNode(look: EffectName | null, tone: EffectTone): NodeSpec {
  const row = look && EFFECTS[look];
  const head = row ? piece('head', row.piece, { side: 52, tone: row.tone }) : piece('head', 'star', { side: 40 });
  const dots = Array.from({ length: DOTS }, (_, i) => piece(`dot${i}`, 'glow', { side: 30, tone }));
  return { name: 'shot', components: [use(ShotView)], children: [head, ...dots] };
}
