import { Component } from '../core/Component';
import { clamp } from '../core/math';
import type { Node } from '../core/Node';
import type { Sprite } from './Sprite';

declare module '../core/Node' {
  interface NodeEvents {
    progressChanged: [progress: number];
  }
}

/** Shows a part of a whole: by the width of a node, or by a filled sprite. */
export class ProgressBar extends Component {
  static override readonly className: string = 'ProgressBar';
  static override readonly settings: readonly string[] = ['bar', 'sprite', 'length', 'progress'];

  private _bar: Node | null = null;
  private _sprite: Sprite | null = null;
  private _length = 0;
  private _progress = 0;

  /** The node whose width shows the progress. */
  get bar(): Node | null {
    return this._bar;
  }
  set bar(value: Node | null) {
    if (value === this._bar) return;
    this._bar = value;
    if (value && this._length === 0) this._length = value.width;
    this._show();
  }

  /** A filled sprite that shows the progress. */
  get sprite(): Sprite | null {
    return this._sprite;
  }
  set sprite(value: Sprite | null) {
    if (value === this._sprite) return;
    this._sprite = value;
    this._show();
  }

  /** Width of the full bar; the one that it was built with, unless set. */
  get length(): number {
    return this._length;
  }
  set length(value: number) {
    if (value === this._length) return;
    this._length = value;
    this._show();
  }

  /** 0 to 1. */
  get progress(): number {
    return this._progress;
  }
  set progress(value: number) {
    const next = clamp(value, 0, 1) || 0;
    if (next === this._progress) return;
    this._progress = next;
    if (!this.isValid) return;
    this._show();
    this.node?.emit('progressChanged', next);
  }

  private _show(): void {
    if (!this.isValid) return;
    if (this._bar) this._bar.width = this._length * this._progress;
    if (this._sprite) this._sprite.fill = this._progress;
  }
}
