import { Component } from '../core/Component';
import type { Vec2 } from '../core/math';
import { Dirty } from '../core/Node';
import { contentRect, hits, toLocal } from '../core/transform';

export type MaskShape = 'rect' | 'rounded' | 'ellipse';

/** Shows what is on its node and below it only inside the node's shape, or only outside it. */
export class Mask extends Component {
  static override readonly className: string = 'Mask';
  static override readonly settings: readonly string[] = ['shape', 'radius', 'inverted'];

  private _shape: MaskShape = 'rect';
  private _radius = 12;
  private _inverted = false;

  get shape(): MaskShape {
    return this._shape;
  }
  set shape(value: MaskShape) {
    if (value === this._shape) return;
    this._shape = value;
    this._changed();
  }

  /** Radius of a rounded mask's corners, in design units. */
  get radius(): number {
    return this._radius;
  }
  set radius(value: number) {
    if (value === this._radius) return;
    this._radius = value;
    this._changed();
  }

  /** Cuts a hole instead, which shows nothing and lets touches through. */
  get inverted(): boolean {
    return this._inverted;
  }
  set inverted(value: boolean) {
    if (value === this._inverted) return;
    this._inverted = value;
    this._changed();
  }

  override onEnable(): void {
    this._changed();
  }

  override onDisable(): void {
    this._changed();
  }

  /** Whether what lies at this point of the world shows, and so can be touched. A mask that is off hides nothing. */
  contains(worldPoint: Vec2): boolean {
    if (!this.enabled || !this.isValid) return true;
    return this._covers(worldPoint) !== this._inverted;
  }

  private _covers(worldPoint: Vec2): boolean {
    if (!hits(this.node, worldPoint)) return false;
    if (this._shape === 'rect') return true;
    const point = toLocal(this.node, worldPoint);
    const { x, y, width, height } = contentRect(this.node);
    // From the middle of the shape, which is the same on all four sides.
    const dx = Math.abs(point.x - x - width / 2);
    const dy = Math.abs(point.y - y - height / 2);
    if (this._shape === 'ellipse') return (dx / (width / 2)) ** 2 + (dy / (height / 2)) ** 2 <= 1;
    const radius = Math.min(this._radius, width / 2, height / 2);
    return Math.hypot(Math.max(0, dx - width / 2 + radius), Math.max(0, dy - height / 2 + radius)) <= radius;
  }

  private _changed(): void {
    this.node?.view?.changed(this.node, Dirty.content);
  }
}
