import {
  Component,
  contentRect,
  convertPoint,
  director,
  instantiate,
  type Node,
  type Prefab,
  type ScrollView,
  type Size,
  type Vec2,
} from '#engine';
import { BaseCell } from './BaseCell';

/**
 * Shows a long list with about twice as many cells as fit into the window: cells that have left it move ahead and take
 * the next items. The cell of item i stands i times its length and the spacing away from the content's origin.
 */
export class BaseScrollView<Item = unknown> extends Component {
  static override readonly className: string = 'BaseScrollView';
  static override readonly settings: readonly string[] = [
    'cellItemPrefab',
    'scrollView',
    'reverse',
    'vertical',
    'spacing',
  ];

  cellItemPrefab: Prefab | null = null;
  /** The scroll view whose content receives the cells. */
  scrollView: ScrollView | null = null;
  /** Whether a vertical list grows upwards. */
  reverse = false;
  spacing = 10;

  cellDatalist: readonly Item[] = [];
  cellItemList: Node[] = [];
  /** Size of the first cell, by which all cells are placed. */
  cellItemTempSize: Size = { width: 0, height: 0 };
  /** False while an update of the cells is scheduled. */
  isUpdateFrame = true;

  /** The index of the item that each cell shows. */
  private _cellIds: number[] = [];
  private _vertical = true;

  get vertical(): boolean {
    return this._vertical;
  }
  set vertical(value: boolean) {
    this._vertical = value;
  }

  get horizontal(): boolean {
    return !this._vertical;
  }
  set horizontal(value: boolean) {
    this._vertical = !value;
  }

  override start(): void {
    this._scroll.content.on('moved', this._onMoved, this);
    // The list may have been scrolled before this listener was added.
    this._onMoved();
    this.initUI();
  }

  /** Called once at the start, for subclasses. */
  initUI(): void {}

  /** Sets the items, without copying the list. */
  initCellDataList(list: readonly Item[]): void {
    this.cellDatalist = list;
  }

  /**
   * Builds the cells for the current items, in place of earlier ones. The list stays where it was scrolled; one that
   * grows upwards keeps its distance from the bottom.
   */
  createCellList(): void {
    const { content, room, offset } = this._scroll;
    const fromBottom = this.cellItemList.length > 0 ? room.y - offset.y : 0;
    content.destroyAllChildren();
    this.cellItemList = [];
    this._cellIds = [];
    let limit = 1;
    for (let i = 0; i < Math.min(limit, this.cellDatalist.length); i++) {
      const cell = instantiate(this.cellItemPrefab!);
      if (i === 0) {
        this.cellItemTempSize = cell.size;
        limit = 2 * Math.ceil(this._lengthOf(this._scroll.node) / this._lengthOf(cell));
        const whole = this.cellDatalist.length * this._step;
        if (this._vertical) content.height = whole;
        else content.width = whole;
      }
      this.cellItemList.push(cell);
      content.addChild(cell);
      this._show(i, i);
    }
    if (this._vertical && this.reverse) this._scroll.scrollTo({ y: this._scroll.room.y - fromBottom });
    this._recycle();
  }

  /** Returns a cell's position in the scroll view's own space. */
  _getPositionInView(cell: Node): Vec2 {
    return convertPoint(this._scroll.content, this._scroll.node, cell.position);
  }

  private get _scroll(): ScrollView {
    if (!this.scrollView) throw new Error(`"${this.node.name}" has no scroll view for its cells`);
    return this.scrollView;
  }

  private get _step(): number {
    return this._lengthOf(this.cellItemTempSize) + this.spacing;
  }

  private _lengthOf({ width, height }: Size): number {
    return this._vertical ? height : width;
  }

  private _show(at: number, index: number): void {
    const cell = this.cellItemList[at]!;
    this._cellIds[at] = index;
    const place = index * this._step;
    if (this._vertical) cell.y = this.reverse ? place : 0 - place;
    else cell.x = place;
    cell.getComponent<BaseCell<Item>>(BaseCell)?.updateView(index, this.cellDatalist[index]!);
  }

  /** Updates the cells in the next frame, at most once a frame. */
  private _onMoved(): void {
    if (!this.isUpdateFrame) return;
    this.isUpdateFrame = false;
    director.nextFrame(() => {
      this.isUpdateFrame = true;
      if (this.isValid) this._recycle();
    });
  }

  private _recycle(): void {
    const pool = this.cellItemList.length;
    const quarter = (this._step * pool) / 4;
    this.cellItemList.forEach((cell, at) => {
      const passed = this._passed(cell);
      let index = this._cellIds[at]!;
      let ahead = passed;
      // After a jump a cell may have to go several pool lengths.
      while (ahead > quarter && index + pool < this.cellDatalist.length) {
        index += pool;
        ahead -= 4 * quarter;
      }
      while (ahead < -3 * quarter && index >= pool) {
        index -= pool;
        ahead += 4 * quarter;
      }
      if (index !== this._cellIds[at]) this._show(at, index);
    });
  }

  /** How far the end of a cell has gone past the middle of the window, towards the start of the list. */
  private _passed(cell: Node): number {
    const view = contentRect(this._scroll.node);
    const { x, y } = this._getPositionInView(cell);
    const box = contentRect(cell);
    if (!this._vertical) return view.x + view.width / 2 - (x + box.x + box.width);
    const middle = view.y + view.height / 2;
    return this.reverse ? middle - (y + box.y + box.height) : y + box.y - middle;
  }
}
