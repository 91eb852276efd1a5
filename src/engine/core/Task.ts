import type { Component } from './Component';
import { reportError } from './errors';
import type { Node } from './Node';
import { takeOut } from './takeOut';

/**
 * Something that runs over game time: a tween, a clip, a skeleton's animation, particles. Timers have a list of their own.
 * It pauses when its node is switched off and ends silently when the node is destroyed; started on a node that is off
 * or outside the tree, it runs there to its end.
 */
export abstract class Task {
  paused = false;
  over = false;
  /** Runs at normal speed whatever the global speed is. */
  ignoreSpeed = false;
  /** Goes on while the game is paused. */
  ignorePause = false;

  constructor(
    readonly node: Node | null,
    readonly component: Component | null = null,
  ) {}

  /** Runs once a frame; `dt` is in seconds of game time. A task ends itself with `stop`. */
  abstract step(dt: number): void;

  /** Ends the task without completing it, so that no callback runs. */
  stop(): void {
    this.over = true;
  }
}

/** All running tasks, stepped in the order in which they were started. */
export class TaskList {
  private _tasks: Task[] = [];
  private _ofThisFrame = 0;

  /** What starts after this call takes its first step in the next frame. */
  beginFrame(): void {
    this._ofThisFrame = this._tasks.length;
  }

  start(task: Task): void {
    if (task.node?.isValid === false || task.component?.isValid === false) {
      task.over = true;
      return;
    }
    this._tasks.push(task);
    task.node?.tasks.push(task);
  }

  run(dt: number, realDt: number, isGamePaused: boolean): void {
    const tasks = this._tasks;
    const count = this._ofThisFrame;
    let kept = 0;
    // What has ended is dropped on the way, at the latest in the next frame.
    for (let i = 0; i < count; i++) {
      const task = tasks[i]!;
      if (task.over) {
        takeOut(task.node?.tasks, task);
        continue;
      }
      if (kept !== i) tasks[kept] = task;
      kept++;
      if (task.paused || (isGamePaused && !task.ignorePause)) continue;
      try {
        task.step(task.ignoreSpeed ? realDt : dt);
      } catch (error) {
        task.over = true;
        reportError(error, `${task.constructor.name} on ${task.node?.name ?? 'no node'}`);
      }
    }
    if (kept < count) tasks.splice(kept, count - kept);
  }

  clear(): void {
    for (const task of this._tasks) task.over = true;
    this._tasks = [];
    this._ofThisFrame = 0;
  }

  /** Number of tasks that haven't ended. */
  get size(): number {
    return this._tasks.filter((task) => !task.over).length;
  }
}
