import type { PanelRecord } from '#src/framework/contracts';

/** A popup that waits for its turn. */
export interface Order {
  panel: PanelRecord;
  onShowEd?: ((error?: Error) => void) | null;
  data?: unknown;
  onCloseCb?: (() => void) | null;
}

/** Popups that are shown one after the other. */
export class PopupQueue {
  /** The waiting popups, oldest first. */
  private readonly _winwoOrderPopList: Order[] = [];
  private _current: PanelRecord | null = null;

  /** `isBusy` tells whether a panel is loading, open or closing. */
  constructor(
    private readonly _open: (order: Order) => void,
    private readonly _isBusy: (panel: PanelRecord) => boolean,
  ) {}

  /** The popup that was opened last. */
  get current(): PanelRecord | null {
    return this._current;
  }

  has(panel: PanelRecord): boolean {
    return this._winwoOrderPopList.some((order) => order.panel.prefabPath === panel.prefabPath);
  }

  push(order: Order): void {
    this._winwoOrderPopList.push(order);
    this.goOn();
  }

  /** Opens the next popup unless one is still open. */
  goOn(): void {
    if (!this._isPopOrder) this.checkOrderPop();
  }

  /** Opens the next popup. One whose panel is still open waits until that has closed, and others may overtake it. */
  checkOrderPop(): void {
    const next = this._winwoOrderPopList.findIndex((order) => !this._isBusy(order.panel));
    const order = next < 0 ? null : this._winwoOrderPopList.splice(next, 1)[0];
    if (!order) return;
    this._current = order.panel;
    this._open(order);
  }

  /**
   * Whether the last popup is still there. The panel's own state decides, so that a popup that closed unnoticed doesn't
   * hold up the queue.
   */
  private get _isPopOrder(): boolean {
    return this._current !== null && this._isBusy(this._current);
  }
}
