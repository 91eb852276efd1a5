import { boundingRect, copyNode, type Handler, Layout, type Node, rectsMeet, runHandlers, ScrollView } from '#engine';
import { EnhancedComponent } from '#src/framework/panels/EnhancedComponent';

/** Milliseconds of a frame that may go into new rows. */
const BUDGET = 1;

/** Fills the scroll view on its node a few rows a frame, and makes rows out of view invisible. */
export class CustomFrameLoad extends EnhancedComponent {
  static override readonly className: string = 'CustomFrameLoad';
  static override readonly settings: readonly string[] = ['itemNode', 'itmeHander', 'isNeedTips', 'show', 'hide'];

  /** Copied for new rows; the content's first child when null. */
  itemNode: Node | null = null;
  /** Called with the item, its row and its index. */
  itmeHander: Handler | null = null;
  isNeedTips = false;
  /** Called with a row that comes into view. */
  show: Handler | null = null;
  hide: Handler | null = null;

  data: readonly unknown[] = [];
  needJudge = false;
  private _isLayoutDue = false;
  /** A copy of the first child, made before it was filled and before any of its buttons was blocked for a moment. */
  private _firstRow: Node | null = null;

  private get _scroll(): ScrollView {
    return this.node.needComponent(ScrollView);
  }

  /** Fills the list. Resolves when every item has its row. A later call reuses the rows of an earlier one. */
  async frameLoad(items: readonly unknown[]): Promise<void> {
    this.data = items;
    await this.executePreFrame(this._rows(), BUDGET);
    if (!this.isValid) return;
    for (const row of this._scroll.content.children.slice(this.data.length)) row.active = false;
    this._judgeSoon();
  }

  override onEnable(): void {
    const { content } = this._scroll;
    content.on('moved', this._judgeSoon, this);
    content.on('resized', this._judgeSoon, this);
    this._judgeSoon();
  }

  override onDisable(): void {
    const { content } = this._scroll;
    content.offTarget(this);
    this.needJudge = false;
    for (const row of content.children) row.opacity = 255;
  }

  override update(_dt: number): void {
    if (!this.needJudge) return;
    const { view, content, vertical, horizontal } = this._scroll;
    if (this._isLayoutDue) content.getComponent(Layout)?.updateNow();
    this._isLayoutDue = false;
    this.needJudge = false;
    const fits = (vertical && content.height <= view.height) || (horizontal && content.width <= view.width);
    const window = boundingRect(view);
    for (const row of content.children) {
      const isInView = fits || rectsMeet(boundingRect(row), window);
      if (isInView && row.opacity === 0) this._turn(row, 255, this.show);
      else if (!isInView && row.opacity === 255) this._turn(row, 0, this.hide);
    }
  }

  private *_rows(): Generator<void> {
    const { content } = this._scroll;
    if (!this.itemNode && content.children[0]) this._firstRow ??= copyNode(content.children[0]);
    for (let i = 0; i < this.data.length; i++) {
      const row = content.children[i] ?? this._makeRow();
      if (this.itmeHander) runHandlers([this.itmeHander], this.data[i], row, i);
      if (row.parent !== content) content.addChild(row);
      row.active = true;
      this._isLayoutDue = true;
      this._judgeSoon();
      yield;
    }
  }

  private _makeRow(): Node {
    const template = this.itemNode ?? this._firstRow;
    if (!template) throw new Error(`the list "${this.node.name}" has no row to copy`);
    const row = copyNode(template);
    row.opacity = 255;
    return row;
  }

  private _judgeSoon(): void {
    this.needJudge = true;
  }

  private _turn(row: Node, opacity: number, slot: Handler | null): void {
    row.opacity = opacity;
    if (slot) runHandlers([slot], row);
  }
}
