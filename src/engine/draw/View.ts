import { Container, Mesh, MeshGeometry, Texture } from 'pixi.js';
import { reportError } from '../core/errors';
import { RADIANS } from '../core/math';
import { Dirty, type Node, type NodeView } from '../core/Node';
import { contentRect } from '../core/transform';
import { Drawable } from '../widgets/Drawable';
import { Mask } from '../widgets/Mask';
import { applyEffect } from './effects';
import type { Painter, Studio } from './Painter';
import { painterFor } from './painters';
import { maskShape } from './shapes';

export interface ViewHost extends Studio {
  /** Has the view's `update` called before the next frame is drawn. */
  queue(view: View): void;
  /** Has the next frame drawn even if nothing else has changed. */
  refresh(): void;
  /** The view's node has left its parent; it may have found another. */
  leave(view: View): void;
}

/**
 * Shows one node. A node that only has one drawable is that drawable's Pixi object; one with children, several drawables
 * or a mask is a container.
 */
export class View implements NodeView {
  parent: View | null = null;
  isQueued = false;
  /** Whether the node was on the screen when the view was last updated. */
  isShown = false;
  /** What the parent's container holds for this node; null while there is nothing to show. */
  top: Container | null = null;

  private _dirty: number = Dirty.all;
  private _group: Container | null = null;
  private _mask: Mesh | null = null;
  /** Whether the node's only picture is cut to the shape of the mask. */
  private _isCut = false;
  private _painters = new Map<Drawable, Painter>();
  private _children: View[] = [];
  /** The painter's `fitX` and `fitY` if the node only has one drawable, which is placed together with it. */
  private _fitX = 1;
  private _fitY = 1;
  /** The scale and angle that `top` has now. */
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;

  constructor(
    readonly node: Node,
    private readonly _host: ViewHost,
  ) {
    node.view = this;
    _host.queue(this);
  }

  changed(node: Node, what: number): void {
    if (what === Dirty.place && this._dirty === 0) {
      // Done at once, a move costs less than its way through the queue.
      this._place();
      if (node.activeInTree) this._host.refresh();
      return;
    }
    this._dirty |= what;
    if (!this.isQueued) this._host.queue(this);
  }

  update(): void {
    let dirty = this._dirty;
    this._dirty = 0;
    if (dirty & Dirty.children) {
      this._takeChildren();
      // The picture was cut to shape instead of masked; now the mask is needed for the children.
      if (this._isCut) dirty |= Dirty.content;
    }
    if (dirty & Dirty.content) this._paint();
    else if (dirty & Dirty.motion) for (const drawable of this._painters.keys()) this._draw(drawable, 'move');
    if (dirty === Dirty.motion) return;
    if (dirty & (Dirty.children | Dirty.content)) this._arrange();
    // `top` may have been made just before.
    this._place();
    this._look();
  }

  /** Has this node and all below it painted again, since they were drawn for another pixel density. */
  repaintAll(): void {
    this.changed(this.node, Dirty.content);
    for (const child of this._children) child.repaintAll();
  }

  destroy(): void {
    for (const child of this._children) if (child.parent === this) child.destroy();
    for (const painter of this._painters.values()) painter.destroy();
    this._painters.clear();
    this._mask?.destroy();
    this._group?.destroy();
    this.top = null;
    this.parent = null;
    if (this.node.view === this) this.node.view = null;
  }

  private _takeChildren(): void {
    const before = this._children;
    const children = this.node.children.map((node) => {
      const view = (node.view as View | null) ?? new View(node, this._host);
      view.parent = this;
      return view;
    });
    if (children.some((view) => view.node.zIndex !== 0)) children.sort((a, b) => a.node.zIndex - b.node.zIndex);
    this._children = children;
    for (const view of before) if (view.node.parent !== this.node) this._host.leave(view);
  }

  private _paint(): void {
    for (const [drawable, painter] of this._painters) {
      if (drawable.isOn) continue;
      painter.destroy();
      this._painters.delete(drawable);
    }
    for (const component of this.node.components) {
      if (component instanceof Drawable && component.isOn) this._draw(component);
    }
    this._cut();
  }

  private _draw(drawable: Drawable, way: 'paint' | 'move' = 'paint'): void {
    try {
      let painter = this._painters.get(drawable);
      if (!painter) {
        painter = painterFor(drawable, this._host, () => this.changed(this.node, Dirty.content));
        this._painters.set(drawable, painter);
      }
      painter[way]();
    } catch (error) {
      reportError(error, `drawing ${drawable.constructor.name} on ${this.node.name}`);
    }
  }

  /** Applies the node's mask: cuts a lone picture to its shape if possible, else lays a mask on the container. */
  private _cut(): void {
    const mask = this.node.components.find((c): c is Mask => c instanceof Mask && c.isOn);
    const [painter] = this._painters.values();
    // A mask costs several draw calls, whereas a lone picture that is cut to shape is drawn together with its
    // neighbours.
    this._isCut = !!mask && this._painters.size === 1 && this._children.length === 0 && painter!.cut(mask);
    if (!mask || this._isCut) {
      if (this._mask) {
        this._group!.mask = null;
        this._mask.destroy();
        this._mask = null;
      }
      return;
    }
    const { x, y, width, height } = contentRect(this.node);
    const box = { x, y: -y - height, width, height };
    const { points, indices } = maskShape(box, mask.shape, mask.radius, mask.inverted);
    const geometry = new MeshGeometry({
      positions: new Float32Array(points),
      uvs: new Float32Array(points.length),
      indices: new Uint32Array(indices),
    });
    if (this._mask) {
      const old = this._mask.geometry;
      this._mask.geometry = geometry;
      old.destroy();
    } else this._mask = new Mesh({ geometry, texture: Texture.WHITE });
  }

  /** Makes `top` a container or the node's single object, and puts everything in its order. */
  private _arrange(): void {
    const shown: Container[] = [];
    for (const component of this.node.components) {
      const object = this._painters.get(component as Drawable)?.object;
      if (object) shown.push(object);
    }
    // A container stays, since a node that once had children will probably have some again.
    if (!this._group && (this._children.length > 0 || this._mask || shown.length > 1)) this._group = new Container();
    const top = this._group ?? shown[0] ?? null;
    if (top !== this.top) {
      this.top = top;
      this._scaleX = Number.NaN;
      this._angle = Number.NaN;
      this.parent?.changed(this.parent.node, Dirty.children);
    }
    const group = this._group;
    if (!group) {
      for (const { object, fitX, fitY } of this._painters.values()) {
        if (object !== top) continue;
        this._fitX = fitX;
        this._fitY = fitY;
      }
      return;
    }
    this._fitX = 1;
    this._fitY = 1;
    if (this._mask) shown.unshift(this._mask);
    for (const child of this._children) if (child.top) shown.push(child.top);
    fill(group, shown);
    if (this._mask && group.mask !== this._mask) group.mask = this._mask;
  }

  private _place(): void {
    const { top, node } = this;
    if (!top) return;
    top.position.set(node.x, -node.y);
    // Most of what moves keeps its size and angle.
    const scaleX = node.scaleX * this._fitX;
    const scaleY = node.scaleY * this._fitY;
    if (scaleX !== this._scaleX || scaleY !== this._scaleY) {
      this._scaleX = scaleX;
      this._scaleY = scaleY;
      top.scale.set(scaleX, scaleY);
    }
    if (node.angle !== this._angle) {
      this._angle = node.angle;
      top.rotation = -node.angle * RADIANS;
    }
  }

  private _look(): void {
    const { top, node } = this;
    if (!top) return;
    top.visible = node.active && node.opacity > 0;
    top.alpha = node.opacity / 255;
    for (const [drawable, { object, fitX, fitY }] of this._painters) {
      if (!object) continue;
      object.tint = node.tint;
      object.blendMode = drawable.additive ? 'add' : 'inherit';
      applyEffect(object, drawable.effect);
      if (object === top) continue;
      // The object may have been alone on its node before, and placed together with it.
      object.position.set(0);
      object.scale.set(fitX, fitY);
      object.rotation = 0;
      object.alpha = 1;
      object.visible = true;
    }
  }
}

/** Gives a container exactly these children, moving as few as it can. */
function fill(group: Container, wanted: Container[]): void {
  if (group.children.length > 0) {
    const kept = new Set(wanted);
    for (let i = group.children.length - 1; i >= 0; i--) if (!kept.has(group.children[i]!)) group.removeChildAt(i);
  }
  wanted.forEach((object, i) => {
    if (group.children[i] !== object) group.addChildAt(object, i);
  });
}
