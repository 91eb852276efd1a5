import { Component } from '../core/Component';
import type { Node } from '../core/Node';
import { contentRect } from '../core/transform';
import { lowEdge } from './extent';

/** A distance in design units, or a part of the parent's size. */
export type Distance = number | `${number}%`;

type Edge = 'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY';

/**
 * Keeps a node at the edges of its parent, again whenever the parent changes its size, and so with the screen. Both
 * sides of a direction together stretch the node.
 */
export class EdgeAlign extends Component {
  static override readonly className: string = 'EdgeAlign';
  static override readonly settings: readonly string[] = ['left', 'right', 'top', 'bottom', 'centerX', 'centerY'];

  private readonly _distances: Record<Edge, Distance | null> = {
    left: null,
    right: null,
    top: null,
    bottom: null,
    centerX: null,
    centerY: null,
  };
  private _parent: Node | null = null;

  /** Distance from the parent's left edge inwards; null leaves this side free. The other sides work alike. */
  get left(): Distance | null {
    return this._distances.left;
  }
  set left(value: Distance | null) {
    this._set('left', value);
  }

  get right(): Distance | null {
    return this._distances.right;
  }
  set right(value: Distance | null) {
    this._set('right', value);
  }

  get top(): Distance | null {
    return this._distances.top;
  }
  set top(value: Distance | null) {
    this._set('top', value);
  }

  get bottom(): Distance | null {
    return this._distances.bottom;
  }
  set bottom(value: Distance | null) {
    this._set('bottom', value);
  }

  /** Distance from the parent's middle to the node's, to the right. Counts when neither `left` nor `right` is set. */
  get centerX(): Distance | null {
    return this._distances.centerX;
  }
  set centerX(value: Distance | null) {
    this._set('centerX', value);
  }

  /** Distance from the parent's middle to the node's, upwards. Counts when neither `top` nor `bottom` is set. */
  get centerY(): Distance | null {
    return this._distances.centerY;
  }
  set centerY(value: Distance | null) {
    this._set('centerY', value);
  }

  override onEnable(): void {
    this._follow();
    this.node.on('resized', this.updateNow, this);
  }

  override onDisable(): void {
    this._parent?.offTarget(this);
    this._parent = null;
    this.node.off('resized', this.updateNow, this);
  }

  /** Places the node at once, also outside the tree. */
  updateNow(): void {
    const { node } = this;
    if (!node?.parent || !this.isValid) return;
    const around = contentRect(node.parent);
    const across: Sides = {
      start: around.x,
      span: around.width,
      low: this.left,
      high: this.right,
      middle: this.centerX,
    };
    const up: Sides = {
      start: around.y,
      span: around.height,
      low: this.bottom,
      high: this.top,
      middle: this.centerY,
    };
    node.setSize(stretch(across, node.scaleX) ?? node.width, stretch(up, node.scaleY) ?? node.height);
    // Only now: a label may have grown higher when it became narrower.
    const x = place(across, node.width, node.anchorX, node.scaleX);
    const y = place(up, node.height, node.anchorY, node.scaleY);
    node.setPosition(x ?? node.x, y ?? node.y);
  }

  private _set(edge: Edge, value: Distance | null): void {
    if (value === this._distances[edge]) return;
    this._distances[edge] = value;
    if (this.isOn) this.updateNow();
  }

  /** A move from one active parent to another calls no `onEnable`, so the old parent's `childRemoved` tells of it. */
  private _follow(): void {
    this._parent?.offTarget(this);
    this._parent = this.node.parent;
    this._parent?.on('resized', this.updateNow, this);
    this._parent?.on('childRemoved', this._onChildRemoved, this);
    this.updateNow();
  }

  private _onChildRemoved(child: Node): void {
    if (child === this.node && this.isOn) this._follow();
  }
}

/** The parent's extent in one direction, and the distances that are set for it. */
interface Sides {
  start: number;
  span: number;
  low: Distance | null;
  high: Distance | null;
  middle: Distance | null;
}

const inUnits = (distance: Distance, span: number): number =>
  typeof distance === 'number' ? distance : (Number.parseFloat(distance) / 100) * span;

function stretch({ span, low, high }: Sides, scale: number): number | null {
  if (low === null || high === null || scale === 0) return null;
  return Math.max(0, span - inUnits(low, span) - inUnits(high, span)) / Math.abs(scale);
}

function place(
  { start, span, low, high, middle }: Sides,
  length: number,
  anchor: number,
  scale: number,
): number | null {
  const edge = lowEdge(length, anchor, scale);
  const taken = length * Math.abs(scale);
  if (low !== null) return start + inUnits(low, span) - edge;
  if (high !== null) return start + span - inUnits(high, span) - taken - edge;
  if (middle !== null) return start + (span - taken) / 2 + inUnits(middle, span) - edge;
  return null;
}
