import { Component } from '../core/Component';
import { director } from '../core/Director';
import { Node } from '../core/Node';
import { Task } from '../core/Task';
import { type Act, Along, Call, Change, Count, Delay, Repeat, Row, RUNNING, Together } from './acts';
import { curveOf, type Easing } from './easing';
import type { Path } from './path';

type NumberKeys<T> = { [K in keyof T]-?: T[K] extends number ? K : never }[keyof T];

/** Any numeric properties of a node, a component or another object. Colours are mixed channel by channel. */
export type Goals<T> = { [K in NumberKeys<T>]?: number };

/** A tween of any target, as a part of another one. */
interface Part {
  row(): Row;
}

/**
 * Moves properties of `target` over game time. Its parts are declared one after the other; nothing runs before `start`.
 *
 *     tween(node).to(0.3, { x: 10, opacity: 0 }, 'quadOut').delay(0.2).call(done).start();
 *
 * It pauses with its node and ends silently when the node or the component is destroyed.
 */
export const tween = <T extends object>(target: T): Tween<T> => new Tween(target);

/** Stops every tween of a node or of a component, without their calls. */
export function stopTweens(target: Node | Component): void {
  const tasks = target instanceof Node ? target.tasks : (target.node?.tasks ?? []);
  for (const task of tasks)
    if (task instanceof TweenRun && (task.node === target || task.component === target)) task.stop();
}

export class Tween<T extends object> {
  private readonly _acts: Act[] = [];
  private _ignoreSpeed = false;
  private _ignorePause = false;
  private _run: TweenRun | null = null;

  constructor(private readonly _target: T) {}

  /** Changes properties to these values, from those that they have when this part begins. */
  to(seconds: number, goals: Goals<T>, easing: Easing = 'linear'): this {
    return this._add(new Change(this._target, goals, false, seconds, curveOf(easing)));
  }

  /** Changes properties by these amounts, from the values that they have when this part begins. */
  by(seconds: number, changes: Goals<T>, easing: Easing = 'linear'): this {
    return this._add(new Change(this._target, changes, true, seconds, curveOf(easing)));
  }

  /** Moves a node along a path. */
  along<N extends Tween<Node>>(this: N, seconds: number, path: Path, easing: Easing = 'linear'): N {
    return this._add(new Along(this._target, path, seconds, curveOf(easing)));
  }

  /** Calls `each` once a frame with the value on the way, the last one included. */
  value(seconds: number, from: number, to: number, each: (value: number) => void, easing: Easing = 'linear'): this {
    return this._add(new Count(from, to, each, seconds, curveOf(easing)));
  }

  delay(seconds: number): this {
    return this._add(new Delay(seconds));
  }

  call(callback: () => void): this {
    return this._add(new Call(callback));
  }

  /** Runs several tweens at once, also of other nodes; the next part begins when the last of them has ended. */
  parallel(...tweens: Part[]): this {
    return this._add(new Together(tweens.map((t) => t.row())));
  }

  repeat(times: number, tween: Part): this {
    return this._add(new Repeat(tween.row(), times));
  }

  forever(tween: Part): this {
    return this.repeat(Number.POSITIVE_INFINITY, tween);
  }

  /** Runs at normal speed whatever the global speed is. */
  ignoreSpeed(): this {
    this._ignoreSpeed = true;
    return this;
  }

  /** Like `ignoreSpeed`, and goes on while the game is paused: for what the player reads. */
  inRealTime(): this {
    this._ignorePause = true;
    return this.ignoreSpeed();
  }

  /** Starts the tween, whose first step comes in the next frame. A tween that is already running starts over. */
  start(): this {
    this.stop();
    this._run = new TweenRun(this._target, this.row());
    this._run.ignoreSpeed = this._ignoreSpeed;
    this._run.ignorePause = this._ignorePause;
    director.tasks.start(this._run);
    return this;
  }

  /** Stops the tween. Everything stays as it is now, and no further callback runs. */
  stop(): void {
    this._run?.stop();
  }

  get isRunning(): boolean {
    return this._run !== null && !this._run.over;
  }

  private _add(act: Act): this {
    this._acts.push(act);
    return this;
  }

  /** @internal */
  row(): Row {
    return new Row(this._acts, this._target as { isValid?: boolean });
  }
}

class TweenRun extends Task {
  private _hasBegun = false;

  constructor(
    target: object,
    private readonly _row: Row,
  ) {
    const component = target instanceof Component ? target : null;
    super(target instanceof Node ? target : (component?.node ?? null), component);
  }

  step(dt: number): void {
    if (!this._hasBegun) {
      this._hasBegun = true;
      this._row.begin();
    }
    if (this._row.step(dt, this) !== RUNNING) this.over = true;
  }
}
