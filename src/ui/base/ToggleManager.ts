import type { ClickEvent, Node, Toggle } from '#engine';
import { BaseClass } from './BaseClass';

export interface ToggleManagerList {
  toggle: Toggle;
  /** The page that the tab shows. */
  node: Node | null;
}

/** If a page's first component has this method, it is called each time the page is shown. */
interface Page {
  onShowView?(): void;
}

/** The base of tabbed panels: one page is visible at a time. */
export class ToggleManager<Data = unknown> extends BaseClass<Data> {
  static override readonly className: string = 'ToggleManager';
  static override readonly settings: readonly string[] = ['list'];

  list: ToggleManagerList[] = [];
  /** Set by a click on another tab. `update` shows its page, since toggles change only after the click's handlers. */
  isClick = false;
  private _canClick = true;

  get canClick(): boolean {
    return this._canClick;
  }
  set canClick(value: boolean) {
    this._canClick = value;
    for (const { toggle } of this.list) toggle.enabled = value;
  }

  /** The checked tab, or -1. */
  get index(): number {
    return this.list.findIndex(({ toggle }) => toggle.checked);
  }

  override onLoad(): void {
    this.list.forEach(({ toggle }, tab) => {
      const component = (this.constructor as typeof ToggleManager).className;
      const call = { target: this.node, component, handler: '_onBtToggle', text: String(tab) };
      toggle.handlers = [...toggle.handlers, call];
    });
  }

  _onBtToggle(_event: ClickEvent, data: string): void {
    this._onBtSound();
    if (Number(data) !== this.index) this.isClick = true;
  }

  override update(_dt: number): void {
    if (!this.isClick || !this.canClick) return;
    this.isClick = false;
    this.showIndex(this.index);
  }

  /** Shows the page of the tab with this index. An index outside the list hides every page. */
  showIndex(tab: number): void {
    for (const { node } of this.list) if (node) node.active = false;
    const entry = this.list[tab];
    if (!entry?.node) return;
    entry.node.active = true;
    entry.toggle.checked = true;
    (entry.node.components[0] as Page | undefined)?.onShowView?.();
  }
}
