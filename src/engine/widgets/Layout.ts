import { Component } from '../core/Component';
import { director } from '../core/Director';
import type { Size } from '../core/math';
import type { Node } from '../core/Node';
import { contentRect } from '../core/transform';
import { lowEdge } from './extent';
import { sameValue } from './sameValue';

export type LayoutKind = 'row' | 'column' | 'grid';

/** Where children stand that need less room than there is: from the left or the top, in the middle, or at the end. */
export type LayoutAlign = 'start' | 'center' | 'end';

/** Room between the node's edges and its children. */
export interface Padding {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
}

interface LayoutStyle {
  kind: LayoutKind;
  spacingX: number;
  spacingY: number;
  padding: Padding;
  align: LayoutAlign;
  columns: number;
  fit: boolean;
  scaled: boolean;
}

/**
 * Places the shown children of its node: a row sets only their x, a column only their y. Changes are gathered and
 * settled once, before the frame is drawn; code that reads places earlier calls `updateNow`.
 */
export class Layout extends Component {
  static override readonly className: string = 'Layout';
  static override readonly settings: readonly string[] = [
    'kind',
    'spacingX',
    'spacingY',
    'padding',
    'align',
    'columns',
    'fit',
    'scaled',
  ];

  private _style: LayoutStyle = {
    kind: 'row',
    spacingX: 0,
    spacingY: 0,
    padding: {},
    align: 'start',
    columns: 0,
    fit: false,
    scaled: false,
  };
  /** What `_measure` returned when the children were last placed. */
  private _placed: unknown[] = [];

  get kind(): LayoutKind {
    return this._style.kind;
  }
  set kind(value: LayoutKind) {
    this._set('kind', value);
  }

  get spacingX(): number {
    return this._style.spacingX;
  }
  set spacingX(value: number) {
    this._set('spacingX', value);
  }

  get spacingY(): number {
    return this._style.spacingY;
  }
  set spacingY(value: number) {
    this._set('spacingY', value);
  }

  get padding(): Padding {
    return this._style.padding;
  }
  set padding(value: Padding) {
    this._set('padding', value);
  }

  get align(): LayoutAlign {
    return this._style.align;
  }
  set align(value: LayoutAlign) {
    this._set('align', value);
  }

  /** Number of columns of a grid; 0 takes as many as fit the node's width. */
  get columns(): number {
    return this._style.columns;
  }
  set columns(value: number) {
    this._set('columns', value);
  }

  /** The node takes the size of its children: a row in width, a column in height, a grid in both. */
  get fit(): boolean {
    return this._style.fit;
  }
  set fit(value: boolean) {
    this._set('fit', value);
  }

  /** Children take the room of their scaled size. Off by default, or a button that grows under the finger pushes others. */
  get scaled(): boolean {
    return this._style.scaled;
  }
  set scaled(value: boolean) {
    this._set('scaled', value);
  }

  override onEnable(): void {
    for (const name of ['resized', 'childAdded', 'childRemoved', 'childChanged'] as const) {
      this.node.on(name, this._onChange, this);
    }
    this._placed = [];
    this._onChange();
  }

  override onDisable(): void {
    this.node.offTarget(this);
    changed.delete(this);
  }

  /** Places the children at once, those of layouts further down first; also outside the tree, and when switched off. */
  updateNow(): void {
    if (!this.isValid) return;
    for (const layout of this.node.getComponentsInChildren(Layout).reverse()) {
      if (layout === this || layout.enabled) layout._place();
    }
  }

  /** @internal */
  settle(): void {
    const now = this._measure();
    if (now.length !== this._placed.length || now.some((value, i) => value !== this._placed[i])) this._place();
  }

  private _set<K extends keyof LayoutStyle>(key: K, value: LayoutStyle[K]): void {
    if (sameValue(value, this._style[key])) return;
    this._style[key] = value;
    this._placed = [];
    if (this.isOn) this._onChange();
  }

  private _onChange(): void {
    changed.add(this);
    director.once('settle', settleLayouts);
  }

  private _shown(): Node[] {
    return this.node.children.filter((child) => child.active);
  }

  /** Returns all that the places depend on. Anything else, such as a tween of a child's scale, leaves them alone. */
  private _measure(): unknown[] {
    const { node } = this;
    const children = this._shown().flatMap((c) => [c, c.width, c.height, c.anchorX, c.anchorY, ...this._scale(c)]);
    return [node.width, node.height, node.anchorX, node.anchorY, ...children];
  }

  private _scale(child: Node): [x: number, y: number] {
    return this.scaled ? [child.scaleX, child.scaleY] : [Math.sign(child.scaleX) || 1, Math.sign(child.scaleY) || 1];
  }

  /** Widths of the columns and heights of the lines; none in the direction in which the children keep their places. */
  private _cells(items: readonly Size[], room: number): [widths: number[], heights: number[]] {
    if (this.kind === 'row') return [items.map((item) => item.width), []];
    if (this.kind === 'column') return [[], items.map((item) => item.height)];
    const width = Math.max(0, ...items.map((item) => item.width));
    const height = Math.max(0, ...items.map((item) => item.height));
    const gap = this.spacingX;
    const columns = this.columns || Math.max(1, Math.floor((room + gap + 0.01) / (width + gap || 1)));
    return [Array(Math.min(columns, items.length)).fill(width), Array(Math.ceil(items.length / columns)).fill(height)];
  }

  private _place(): void {
    const { node, kind, fit } = this;
    const pad = { left: 0, right: 0, top: 0, bottom: 0, ...this.padding };
    const items = this._shown().map((child) => {
      const [scaleX, scaleY] = this._scale(child);
      return {
        child,
        scaleX,
        scaleY,
        width: child.width * Math.abs(scaleX),
        height: child.height * Math.abs(scaleY),
      };
    });
    const [widths, heights] = this._cells(items, node.width - pad.left - pad.right);
    const across = lineUp(widths, this.spacingX);
    const down = lineUp(heights, this.spacingY);
    if (fit) {
      const keepsWidth = kind === 'column' || (kind === 'grid' && this.columns === 0);
      node.setSize(
        keepsWidth ? node.width : across.length + pad.left + pad.right,
        kind === 'row' ? node.height : down.length + pad.top + pad.bottom,
      );
    }
    const box = contentRect(node);
    const part = { start: 0, center: 0.5, end: 1 }[this.align];
    const left = box.x + pad.left + (box.width - pad.left - pad.right - across.length) * part;
    const free = kind === 'column' ? box.height - pad.top - pad.bottom - down.length : 0;
    const top = box.y + box.height - pad.top - free * part;
    items.forEach(({ child, scaleX, scaleY, width, height }, i) => {
      const column = i % (widths.length || 1);
      const row = Math.floor(i / (widths.length || 1));
      const x = left + across.starts[column]! + (widths[column]! - width) / 2;
      const y = top - down.starts[row]! - (heights[row]! + height) / 2;
      child.setPosition(
        kind === 'column' ? child.x : x - lowEdge(child.width, child.anchorX, scaleX),
        kind === 'row' ? child.y : y - lowEdge(child.height, child.anchorY, scaleY),
      );
    });
    this._placed = this._measure();
  }
}

function lineUp(lengths: readonly number[], spacing: number): { starts: number[]; length: number } {
  let end = 0;
  const starts = lengths.map((length) => {
    const start = end;
    end += length + spacing;
    return start;
  });
  return { starts, length: Math.max(0, end - spacing) };
}

const changed = new Set<Layout>();

function depth(node: Node): number {
  let count = 0;
  for (let n = node.parent; n; n = n.parent) count++;
  return count;
}

/**
 * Updates all changed layouts, inner ones first, since they may resize what an outer one places. The limit stops two
 * layouts that keep changing each other.
 */
function settleLayouts(): void {
  for (let pass = 0; changed.size > 0 && pass < 10; pass++) {
    const deepestFirst = [...changed].sort((a, b) => depth(b.node) - depth(a.node));
    changed.clear();
    for (const layout of deepestFirst) layout.settle();
  }
}
