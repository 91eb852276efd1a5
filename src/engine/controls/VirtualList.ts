import { Component } from '../core/Component';
import { copyNode } from '../core/copy';
import { guarded } from '../core/errors';
import { clamp, type Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { contentRect } from '../core/transform';
import { lowEdge } from '../widgets/extent';
import { type Handler, runHandlers } from './Handler';
import { RowSizes } from './RowSizes';
import { ScrollView } from './ScrollView';

/**
 * Fills the content of the scroll view on its node with rows, of which only the visible ones exist. Rows are copies of
 * `row`, else of the content's first child, else they come from `make`; everything else in the content is removed.
 */
export class VirtualList extends Component {
  static override readonly className: string = 'VirtualList';
  static override readonly settings: readonly string[] = [
    'row',
    'columns',
    'spacingX',
    'spacingY',
    'before',
    'after',
    'centred',
    'renderHandlers',
  ];

  /** The template; hidden, and kept beside the content. */
  row: Node | null = null;
  /** Rows side by side in a line; in a horizontal list one above the other. */
  columns = 1;
  spacingX = 0;
  spacingY = 0;
  /** Room ahead of the first row and behind the last one. */
  before = 0;
  after = 0;
  /** Content shorter than the window stands in its middle. */
  centred = false;
  /** Called with the row's node, its index and the handler's `text`. */
  renderHandlers: Handler[] = [];
  /** Fills a row; it may change the node's size. */
  render: ((node: Node, index: number) => void) | null = null;
  /** Heights of the rows, or widths in a horizontal list, where they are known before the rows show. */
  sizeOf: ((index: number) => number) | null = null;

  private _count = 0;
  private _sizes = new RowSizes();
  private _shown = new Map<number, Node>();
  /** Shown rows that need not be rendered again. */
  private _fresh = new Set<number>();
  private _free: Node[] = [];
  /** Rows that `keep` has taken out of reuse; those out of sight wait outside the tree. */
  private _kept = new Map<number, Node>();
  private _template: Node | null = null;
  private _scroll: ScrollView | null = null;
  private _isFilling = false;
  private _isMoved = false;

  get scroll(): ScrollView {
    this._prepare();
    return this._scroll!;
  }

  get count(): number {
    return this._count;
  }
  /** Number of rows. Setting it renders the visible ones at once, also when the number stays the same. */
  set count(value: number) {
    if (!this.isValid) return;
    this._prepare();
    this._count = Math.max(0, Math.floor(value) || 0);
    const usual = this._alongOf(this._template!);
    this._sizes.setCount(Math.ceil(this._count / this.columns), this._gap, (line, known) =>
      this.sizeOf ? this._longestOf(line) : (known ?? usual),
    );
    for (const [index, node] of [...this._kept]) {
      if (index < this._count || this._shown.has(index)) continue;
      this._kept.delete(index);
      node.destroy();
    }
    this._fresh.clear();
    this._isMoved = true;
    this._fill();
  }

  /** The rows that have a node now, in their order. */
  get shown(): [index: number, node: Node][] {
    return [...this._shown].sort(([a], [b]) => a - b);
  }

  /** Returns the node that shows a row; null while the row is out of sight. */
  rowAt(index: number): Node | null {
    return this._shown.get(index) ?? null;
  }

  /** Returns the index of the row that a node shows; -1 if it shows none. */
  indexOf(node: Node): number {
    for (const [index, row] of this._shown) if (row === node) return index;
    return -1;
  }

  /** Where a row stands in the content, whether or not it shows. */
  positionOf(index: number): Vec2 {
    this._prepare();
    return this._placeOf(index);
  }

  /** Scrolls a row to the top, or to the left in a horizontal list, as far as the content reaches. */
  scrollToRow(index: number, seconds = 0): void {
    if (this._count === 0) return;
    const line = Math.floor(clamp(index || 0, 0, this._count - 1) / this.columns);
    const target = (): Partial<Vec2> => {
      // On the way there, the list may have lost the row.
      const at = line === 0 ? 0 : this._origin + (this._sizes.start(line) ?? this._sizes.total(this._gap));
      return this._isVertical ? { y: at } : { x: at };
    };
    this.scroll.follow(target, seconds);
    if (seconds > 0 && this.scroll.isOn) return;
    // Rows that show for the first time may turn out longer than expected.
    for (let i = 0, last = Number.NaN; i < 10 && last !== this._at; i++) {
      last = this._at;
      this.scroll.follow(target, 0);
    }
  }

  /** Never uses a row's node for another row, as long as the list has this one: for rows that are built differently. */
  keep(node: Node): void {
    const index = this.indexOf(node);
    if (index >= 0) this._kept.set(index, node);
  }

  override __preload(): void {
    this._prepare();
  }

  override onDestroy(): void {
    for (const node of [...this._free, ...this._kept.values()]) node.destroy();
  }

  private get _isVertical(): boolean {
    return this._scroll!.vertical;
  }

  private get _gap(): number {
    return this._isVertical ? this.spacingY : this.spacingX;
  }

  /** How far the content is scrolled. */
  private get _at(): number {
    const { x, y } = this._scroll!.offset;
    return this._isVertical ? y : -x;
  }

  private get _window(): number {
    const { view } = this._scroll!;
    return this._isVertical ? view.height : view.width;
  }

  private get _length(): number {
    return this.before + this._sizes.total(this._gap) + this.after;
  }

  /** Where the first line begins. */
  private get _origin(): number {
    return this.before + (this.centred ? Math.max(0, this._window - this._length) / 2 : 0);
  }

  /**
   * Returns a row's height, or its width in a horizontal list. Its own scale doesn't count: it may be growing from 0.
   */
  private _alongOf(node: Node): number {
    const { scaleX, scaleY } = this._template!;
    return this._isVertical ? node.height * Math.abs(scaleY) : node.width * Math.abs(scaleX);
  }

  private _prepare(): void {
    if (this._scroll) return;
    const scroll = this.node.needComponent(ScrollView);
    const { content, view } = scroll;
    const template = this.row ?? content.children[0];
    if (!template) throw new Error(`the list "${this.node.name}" has no row to copy`);
    this._scroll = scroll;
    this._template = this.row = template;
    template.active = false;
    // Beside the content, so that it lives and is copied with the list.
    if (!template.parent || template.parent === content) this.node.addChild(template);
    content.destroyAllChildren();
    if (this._isVertical) content.anchorY = 1;
    else content.anchorX = 0;
    scroll.refresh();
    content.on('moved', this._fill, this);
    view.on('resized', this._onWindow, this);
  }

  private _onWindow(): void {
    this._isMoved = true;
    this._fill();
  }

  private _longestOf(line: number): number {
    let longest = 0;
    for (let i = line * this.columns; i < Math.min(this._count, (line + 1) * this.columns); i++) {
      const row = this._shown.get(i);
      longest = Math.max(longest, this.sizeOf ? this.sizeOf(i) : row ? this._alongOf(row) : 0);
    }
    return longest;
  }

  /** Shows the rows that lie in the window. Rendering may change their sizes, and so which ones those are. */
  private _fill(): void {
    if (this._isFilling || !this.isValid) return;
    this._isFilling = true;
    // `sizeOf` and `make` may fail, as when their data is shorter than `count`; setting `count` again heals the list.
    try {
      let goesOn = true;
      for (let pass = 0; goesOn && pass < 50; pass++) {
        this._arrange();
        goesOn = this._renderVisible();
      }
      this._arrange();
    } finally {
      this._isFilling = false;
    }
  }

  private _arrange(): void {
    if (!this._isMoved) return;
    this._isMoved = false;
    const { content } = this._scroll!;
    const length = this.centred ? Math.max(this._length, this._window) : this._length;
    if (this._isVertical) content.height = length;
    else content.width = length;
    this._scroll!.refresh();
    for (const [index, node] of this._shown) if (index < this._count) this._lineUp(node, index);
  }

  private _renderVisible(): boolean {
    const from = this._at - this._origin;
    const [first, end] = this._sizes.between(from, from + this._window);
    const last = Math.min(this._count, end * this.columns) - 1;
    for (const [index, node] of [...this._shown]) {
      if (index < first * this.columns || index > last || !node.isValid) this._release(index, node);
    }
    let hasRendered = false;
    // The count may change while rows are rendered, and the list may end.
    for (let i = first * this.columns; i <= last && i < this._count && this.isValid; i++) {
      if (this._fresh.has(i)) continue;
      this._render(i);
      hasRendered = true;
    }
    return hasRendered;
  }

  private _render(index: number): void {
    const node = this._shown.get(index) ?? this._take(index);
    const { width, height, scaleX, scaleY } = this._template!;
    const own = this.sizeOf?.(index);
    if (own === undefined) node.setSize(width, height);
    else if (this._isVertical) node.setSize(width, own / Math.abs(scaleY || 1));
    else node.setSize(own / Math.abs(scaleX || 1), height);
    node.position = this._placeOf(index);
    this._fresh.add(index);
    guarded(`row ${index} of ${this.node.name}`, () => this.render?.(node, index));
    runHandlers(this.renderHandlers, node, index);
    if (this._shown.get(index) !== node) return;
    this._measure(index);
    this._lineUp(node, index);
  }

  /** Only places the row along the list: across it, the row stays where its rendering may have put it. */
  private _lineUp(node: Node, index: number): void {
    const { x, y } = this._placeOf(index);
    if (this._isVertical) node.y = y;
    else node.x = x;
  }

  private _take(index: number): Node {
    const template = this._template!;
    let node = this._kept.get(index) ?? this._free.pop();
    if (!node) {
      node = copyNode(template);
      node.active = true;
    }
    node.setScale(template.scaleX, template.scaleY);
    node.opacity = template.opacity;
    let before = 0;
    for (const shown of this._shown.keys()) if (shown < index) before++;
    this._shown.set(index, node);
    this._scroll!.content.addChild(node, before);
    return node;
  }

  private _release(index: number, node: Node): void {
    this._shown.delete(index);
    this._fresh.delete(index);
    const isKept = this._kept.get(index) === node;
    if (isKept && index >= this._count) {
      this._kept.delete(index);
      node.destroy();
    }
    if (!node.isValid) return;
    node.removeFromParent();
    if (isKept) return;
    // Otherwise a tween that brought this row in would go on when the node is reused.
    for (const task of node.tasks) task.stop();
    this._free.push(node);
  }

  /** Takes over the size that rendering has given to a row. */
  private _measure(index: number): void {
    const line = Math.floor(index / this.columns);
    if (index >= this._count) return;
    const length = this._longestOf(line);
    const more = length - this._sizes.length(line)!;
    if (more === 0) return;
    const isAbove = this._origin + this._sizes.start(line)! < this._at;
    this._sizes.setLength(line, length, this._gap);
    this._isMoved = true;
    // Keeps the visible rows where they are when one above them changes its length.
    if (isAbove) this._scroll!.shift(this._isVertical ? { y: more } : { x: more });
  }

  private _placeOf(index: number): Vec2 {
    const template = this._template!;
    const node = this._shown.get(index) ?? template;
    const { scaleX, scaleY } = template;
    const box = contentRect(this._scroll!.content);
    const line = Math.floor(index / this.columns);
    const side = index % this.columns;
    const along = this._origin + (this._sizes.start(line) ?? 0);
    const cellWidth = template.width * Math.abs(scaleX);
    const cellHeight = template.height * Math.abs(scaleY);
    if (this._isVertical) {
      const own = node === template ? (this._sizes.length(line) ?? 0) : this._alongOf(node);
      const all = this.columns * (cellWidth + this.spacingX) - this.spacingX;
      const left = box.x + (box.width - all) / 2 + side * (cellWidth + this.spacingX);
      return {
        x: left - lowEdge(template.width, node.anchorX, scaleX),
        y: box.y + box.height - along - own - lowEdge(own / Math.abs(scaleY || 1), node.anchorY, scaleY),
      };
    }
    const all = this.columns * (cellHeight + this.spacingY) - this.spacingY;
    const top = box.y + box.height - (box.height - all) / 2 - side * (cellHeight + this.spacingY);
    return {
      x: box.x + along - lowEdge(node.width, node.anchorX, scaleX),
      y: top - cellHeight - lowEdge(template.height, node.anchorY, scaleY),
    };
  }
}
