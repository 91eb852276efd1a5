import { Component } from '../core/Component';
import { clamp } from '../core/math';
import type { Node } from '../core/Node';
import { contentRect, convertPoint } from '../core/transform';
import type { Touch } from '../touch/Touch';
import type { ProgressBar } from '../widgets/ProgressBar';
import { type Handler, runHandlers } from './Handler';

declare module '../core/Node' {
  interface NodeEvents {
    /** The finger moved the slider. */
    slid: [progress: number];
  }
}

/** A handle that the finger moves along the width of its node. */
export class Slider extends Component {
  static override readonly className: string = 'Slider';
  static override readonly settings: readonly string[] = ['handle', 'bar', 'slideHandlers', 'progress'];

  /** Called with the slider and the handler's `text` when the finger moves it. */
  slideHandlers: Handler[] = [];

  private _handle: Node | null = null;
  private _bar: ProgressBar | null = null;
  private _progress = 0;

  get handle(): Node | null {
    return this._handle;
  }
  set handle(value: Node | null) {
    this._handle?.offTarget(this);
    this._handle = value;
    if (this.isOn) this._listen(value);
    this._show();
  }

  /** A progress bar that is filled up to the handle. */
  get bar(): ProgressBar | null {
    return this._bar;
  }
  set bar(value: ProgressBar | null) {
    this._bar = value;
    this._show();
  }

  /** 0 to 1. Setting it raises no event. */
  get progress(): number {
    return this._progress;
  }
  set progress(value: number) {
    this._progress = clamp(value, 0, 1) || 0;
    this._show();
  }

  override onEnable(): void {
    this._listen(this.node);
    // At both ends, half of the handle stands outside the slider.
    this._listen(this._handle);
    this.node.on('resized', this._show, this);
  }

  override onDisable(): void {
    this.node.offTarget(this);
    this._handle?.offTarget(this);
  }

  private _listen(node: Node | null): void {
    node?.on('touchStart', this._follow, this);
    node?.on('touchMove', this._follow, this);
    node?.on('touchEnd', this._swallow, this);
    node?.on('touchCancel', this._swallow, this);
  }

  private _follow(touch: Touch): void {
    touch.stop();
    touch.keep();
    const { x, width } = contentRect(this.node);
    const before = this._progress;
    this.progress = (touch.positionIn(this.node).x - x) / width;
    if (this._progress === before) return;
    this.node.emit('slid', this._progress);
    runHandlers(this.slideHandlers, this);
  }

  private _swallow(touch: Touch): void {
    touch.stop();
  }

  private _show(): void {
    if (this._bar) this._bar.progress = this._progress;
    const parent = this._handle?.parent;
    if (!this._handle || !parent || !this.node) return;
    const { x, width } = contentRect(this.node);
    this._handle.x = convertPoint(this.node, parent, { x: x + width * this._progress, y: 0 }).x;
  }
}
