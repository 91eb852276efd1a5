import { guarded } from '../core/errors';
import { lerp, type Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { HAIR } from '../core/Timer';
import type { Curve } from './easing';
import type { Path } from './path';
import { isColor, mixColors, writeNumber } from './property';

/** What `step` returns while an act isn't finished. */
export const RUNNING = -1;

/** Negative and invalid seconds count as 0. */
const lengthOf = (seconds: number): number => Math.max(0, seconds) || 0;

/** The running tween; an act may stop, destroy or pause it in the middle of a step. */
export interface Run {
  over: boolean;
  paused: boolean;
}

/** One part of a tween. It holds its own state, so that nothing is allocated while it runs. */
export interface Act {
  begin(): void;
  /** Runs on by `dt` seconds. Returns the seconds left for the next act, or `RUNNING` while this one isn't finished. */
  step(dt: number, run: Run): number;
}

export class Call implements Act {
  constructor(private readonly _callback: () => void) {}

  begin(): void {}

  step(dt: number): number {
    guarded('call of a tween', this._callback);
    return dt;
  }
}

export class Delay implements Act {
  private _passed = 0;

  private readonly _seconds: number;

  constructor(seconds: number) {
    this._seconds = lengthOf(seconds);
  }

  begin(): void {
    this._passed = 0;
  }

  step(dt: number): number {
    this._passed += dt;
    const left = this._passed - this._seconds;
    return left < -HAIR ? RUNNING : Math.max(0, left);
  }
}

/** Anything that follows a curve from 0 to 1. */
abstract class Ride implements Act {
  private _passed = 0;
  private readonly _seconds: number;
  /** 1, unless a custom curve ends elsewhere. */
  private readonly _end: number;

  constructor(
    seconds: number,
    private readonly _curve: Curve,
  ) {
    this._seconds = lengthOf(seconds);
    const end = _curve(1);
    this._end = Math.abs(end - 1) < HAIR ? 1 : end;
  }

  begin(): void {
    this._passed = 0;
  }

  step(dt: number): number {
    this._passed += dt;
    const left = this._passed - this._seconds;
    if (left < -HAIR) {
      this.show(this._curve(this._passed / this._seconds));
      return RUNNING;
    }
    this.show(this._end);
    return Math.max(0, left);
  }

  protected abstract show(ratio: number): void;
}

interface Channel {
  key: string;
  isColor: boolean;
  goal: number;
  from: number;
  to: number;
}

/** Moves properties of one object, and only those. */
export class Change extends Ride {
  private readonly _channels: Channel[];

  constructor(
    private readonly _target: object,
    goals: object,
    private readonly _isRelative: boolean,
    seconds: number,
    curve: Curve,
  ) {
    super(seconds, curve);
    this._channels = Object.entries(goals as Record<string, number>).map(([key, goal]) => {
      return { key, isColor: isColor(key), goal, from: 0, to: 0 };
    });
  }

  override begin(): void {
    super.begin();
    for (const channel of this._channels) {
      channel.from = Reflect.get(this._target, channel.key) as number;
      channel.to = this._isRelative ? channel.from + channel.goal : channel.goal;
    }
  }

  protected show(ratio: number): void {
    const channels = this._channels;
    for (let i = 0; i < channels.length; i++) {
      const { key, from, to, isColor } = channels[i]!;
      writeNumber(
        this._target,
        key,
        ratio === 1 ? to : isColor ? mixColors(from, to, ratio) : from + (to - from) * ratio,
      );
    }
  }
}

/** Passes a number that changes from one value to another to a callback, in every frame. */
export class Count extends Ride {
  private _value = 0;
  private readonly _tell = (): void => this._each(this._value);

  constructor(
    private readonly _from: number,
    private readonly _to: number,
    private readonly _each: (value: number) => void,
    seconds: number,
    curve: Curve,
  ) {
    super(seconds, curve);
  }

  protected show(ratio: number): void {
    this._value = ratio === 1 ? this._to : lerp(this._from, this._to, ratio);
    guarded('value of a tween', this._tell);
  }
}

export class Along extends Ride {
  private readonly _point: Vec2 = { x: 0, y: 0 };

  constructor(
    private readonly _node: Node,
    private readonly _path: Path,
    seconds: number,
    curve: Curve,
  ) {
    super(seconds, curve);
  }

  protected show(ratio: number): void {
    this._path(ratio, this._point);
    this._node.setPosition(this._point.x, this._point.y);
  }
}

/** Runs acts one after the other. Once the owner is destroyed, the rest is skipped silently. */
export class Row implements Act {
  private _at = 0;

  constructor(
    private readonly _acts: readonly Act[],
    private readonly _owner: { readonly isValid?: boolean },
  ) {}

  begin(): void {
    this._at = 0;
    this._acts[0]?.begin();
  }

  step(dt: number, run: Run): number {
    let left = dt;
    while (this._at < this._acts.length) {
      if (this._owner.isValid === false) return left;
      left = this._acts[this._at]!.step(left, run);
      if (left === RUNNING || run.over) return RUNNING;
      this._at++;
      this._acts[this._at]?.begin();
      if (run.paused) return RUNNING;
    }
    return left;
  }
}

/** Runs acts at once, until the last of them has ended. */
export class Together implements Act {
  private readonly _through: boolean[];

  constructor(private readonly _acts: readonly Act[]) {
    this._through = _acts.map(() => false);
  }

  begin(): void {
    this._through.fill(false);
    for (const act of this._acts) act.begin();
  }

  step(dt: number, run: Run): number {
    let least = dt;
    let isRunning = false;
    for (let i = 0; i < this._acts.length; i++) {
      if (this._through[i]) continue;
      const left = this._acts[i]!.step(dt, run);
      if (run.over) return RUNNING;
      if (left === RUNNING) isRunning = true;
      else {
        this._through[i] = true;
        least = Math.min(least, left);
      }
    }
    return isRunning ? RUNNING : least;
  }
}

export class Repeat implements Act {
  private _left = 0;

  constructor(
    private readonly _act: Act,
    private readonly _times: number,
  ) {}

  begin(): void {
    this._left = this._times;
    this._act.begin();
  }

  step(dt: number, run: Run): number {
    let left = dt;
    while (this._left > 0) {
      const before = left;
      left = this._act.step(left, run);
      if (left === RUNNING || run.over) return RUNNING;
      this._left--;
      if (this._left > 0) this._act.begin();
      // Something endless that takes no time gets one round a frame.
      if (left === before && this._left === Number.POSITIVE_INFINITY) return RUNNING;
    }
    return left;
  }
}
