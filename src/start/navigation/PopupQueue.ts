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
  /** Oldest first. */
  private readonly _winwoOrderPopList: Order[] = [];
  private _current: PanelRecord | null = null;

  /** `isBusy` tells of a panel that is on its way, open or closing. */
  constructor(
    private readonly _open: (order: Order) => void,
    private readonly _isBusy: (panel: PanelRecord) => boolean,
  ) {}

  /** The last one that was let out. */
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

  /** Lets the next popup out unless one is. */
  goOn(): void {
    if (!this._isPopOrder) this.checkOrderPop();
  }

  /** Lets the next popup out. One that is open already waits until it has closed, and others may pass it. */
  checkOrderPop(): void {
    const next = this._winwoOrderPopList.findIndex((order) => !this._isBusy(order.panel));
    const order = next < 0 ? null : this._winwoOrderPopList.splice(next, 1)[0];
    if (!order) return;
    this._current = order.panel;
    this._open(order);
  }

  /** Asked of the panel itself, so that one that went unnoticed holds nobody up. */
  private get _isPopOrder(): boolean {
    return this._current !== null && this._isBusy(this._current);
  }
}
