import { Component, copyNode, instantiate, Layout, type Node, type Prefab } from '#engine';
import { BaseClass } from '../base/BaseClass';

/** Fills a row; a truthy answer hides it. `cell` is null for rows without a `BaseClass`. */
// biome-ignore lint/suspicious/noConfusingVoidType: most callers answer nothing
export type RenderRow<Item> = (cell: BaseClass | null, item: Item, index: number, row: Node) => boolean | void;

/** One child for each item, made from a template. Rows are reused by their position and never destroyed. */
export class CustomList extends Component {
  static override readonly className: string = 'CustomList';
  static override readonly settings: readonly string[] = ['template', 'templatePrefab'];

  /** Copied for new rows; the node's first child when both are null. */
  template: Node | null = null;
  templatePrefab: Prefab | null = null;
  data: readonly unknown[] = [];
  /** A copy of the first child, made before it was filled and before any of its buttons was blocked for a moment. */
  private _firstRow: Node | null = null;
  private _isFilled = false;

  /** Hides the rows until `setList` fills them. */
  override onLoad(): void {
    if (!this._isFilled) for (const row of this.node.children) row.active = false;
  }

  setList<Item>(items: readonly Item[], render: RenderRow<Item>): void {
    this.data = items;
    this._isFilled = true;
    if (!this.template && !this.templatePrefab && this.node.children[0])
      this._firstRow ??= copyNode(this.node.children[0]);
    items.forEach((item, i) => {
      const row = this.node.children[i] ?? this.node.addChild(this._makeRow());
      const cell = row.getComponent(BaseClass);
      cell?.saveData(item);
      row.active = !render(cell, item, i, row);
    });
    for (const row of this.node.children.slice(items.length)) {
      row.active = false;
      row.getComponent(BaseClass)?.saveData(null);
    }
    this.getComponent(Layout)?.updateNow();
  }

  /** Shows the rows that pass the filter, and only those. */
  search<Item>(filter: (cell: BaseClass | null, item: Item, index: number) => unknown): void {
    this.data.forEach((item, i) => {
      const row = this.node.children[i];
      if (row) row.active = Boolean(filter(row.getComponent(BaseClass), item as Item, i));
      else console.warn('没清理数据!');
    });
  }

  private _makeRow(): Node {
    if (this.templatePrefab) return instantiate(this.templatePrefab);
    const template = this.template ?? this._firstRow;
    if (!template) throw new Error(`the list "${this.node.name}" has no row to copy`);
    return copyNode(template);
  }
}
