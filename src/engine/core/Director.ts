import type { Component } from './Component';
import { Emitter } from './Emitter';
import { guarded, reportError, runHook } from './errors';
import type { Node } from './Node';
import { TaskList } from './Task';
import { TimerList } from './Timer';

export interface DirectorEvents {
  /** After the game's code of the frame, before it is drawn: layouts settle here. */
  settle: [];
  draw: [];
}

/** When a frame was drawn. */
export interface Drawing {
  /** In milliseconds, as `performance.now()` counts them; `Infinity` until then. */
  at: number;
}

/** The frame loop: game time, its speed, and the order in which a frame runs. */
export class Director extends Emitter<DirectorEvents> {
  readonly timers = new TimerList();
  readonly tasks = new TaskList();

  /** The node under which everything on the screen lives. Made by `makeScene`. */
  scene: Node | null = null;

  /** Global speed of game time: 1, 2, 4 … */
  speed = 1;
  paused = false;
  frame = 0;
  /** Seconds of game time since the start. */
  time = 0;
  /** Seconds of all frames since the start, whatever the speed and also while the game was paused. */
  realTime = 0;

  /** The next frame's. Nodes that come or go keep it, and so know later when the player saw that. */
  drawing: Drawing = { at: Number.POSITIVE_INFINITY };

  private _next: (() => void)[] = [];
  private _waiting: Component[] = [];
  private _updating: Component[] = [];

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }

  /** Runs at the start of the next frame, also while the game is paused. */
  nextFrame(callback: () => void): void {
    this._next.push(callback);
  }

  /** Runs one frame; `realDt` is the real time since the last one, in seconds. */
  step(realDt: number): void {
    this.frame++;
    const dt = realDt * this.speed;
    this.timers.beginFrame();
    this.tasks.beginFrame();
    const next = this._next;
    this._next = [];
    for (const callback of next) guarded('next frame', callback);
    this._start();
    this.realTime += realDt;
    if (!this.paused) {
      this.time += dt;
      this._update(dt, realDt);
      this.timers.run(dt, realDt);
    }
    this.tasks.run(dt, realDt, this.paused);
    this.emit('settle');
    this.emit('draw');
    this.drawing.at = performance.now();
    this.drawing = { at: Number.POSITIVE_INFINITY };
  }

  /** @internal A component was switched on: `start` and `update` follow from the next frame on. */
  list(component: Component): void {
    const life = component.life;
    if (life.listed) return;
    life.listed = true;
    this._waiting.push(component);
  }

  /** Forgets everything that runs, so that a test starts from scratch. */
  reset(): void {
    this.scene?.destroy();
    this.scene = null;
    this.timers.clear();
    this.tasks.clear();
    this.offAll();
    this._next = [];
    this._waiting = [];
    this._updating = [];
    this.speed = 1;
    this.paused = false;
    this.frame = 0;
    this.time = 0;
    this.realTime = 0;
  }

  private _start(): void {
    if (this._waiting.length === 0) return;
    const waiting = this._waiting;
    this._waiting = [];
    for (const component of waiting) {
      const life = component.life;
      if (!life.on) {
        life.listed = false;
        continue;
      }
      if (!life.started) {
        life.started = true;
        runHook(component, 'start');
      }
      // Most components have no update; listing them would cost every frame.
      if (life.updates) this._updating.push(component);
      else life.listed = false;
    }
  }

  private _update(dt: number, realDt: number): void {
    const list = this._updating;
    let kept = 0;
    for (let i = 0; i < list.length; i++) {
      const component = list[i]!;
      if (!component.life.on) {
        component.life.listed = false;
        continue;
      }
      list[kept++] = component;
      try {
        component.update(component.ignoreSpeed ? realDt : dt);
      } catch (error) {
        reportError(error, `${component.constructor.name}.update on ${component.node.name}`);
      }
    }
    list.length = kept;
  }
}

export const director = new Director();
