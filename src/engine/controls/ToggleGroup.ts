import { Component } from '../core/Component';
import { type Handler, runHandlers } from './Handler';
import { Toggle } from './Toggle';

/** Of the toggles on its child nodes at most one is checked. */
export class ToggleGroup extends Component {
  static override readonly className: string = 'ToggleGroup';
  static override readonly settings: readonly string[] = ['allowNone', 'checkHandlers'];

  /** A click on the chosen toggle unchecks it. */
  allowNone = false;
  /** Called with the toggle that was chosen and the handler's `text`. */
  checkHandlers: Handler[] = [];

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponent(Toggle) ?? []);
  }

  get chosen(): Toggle | null {
    return this.toggles.find((toggle) => toggle.checked) ?? null;
  }

  /** The place of the chosen toggle, or -1. Setting it emits no event and calls no handlers. */
  get index(): number {
    return this.toggles.findIndex(({ checked }) => checked);
  }
  set index(index: number) {
    for (const [i, toggle] of this.toggles.entries()) toggle.setSilently(i === index);
  }

  override onEnable(): void {
    this.node.on('childAdded', this._settle, this);
    this._settle();
  }

  override onDisable(): void {
    this.node.offTarget(this);
  }

  /** @internal */
  uncheckOthers(chosen: Toggle): void {
    for (const toggle of this.toggles) if (toggle !== chosen && toggle.checked) toggle.setSilently(false);
  }

  /** @internal */
  tell(toggle: Toggle): void {
    this.node.emit('checked', toggle);
    runHandlers(this.checkHandlers, toggle);
  }

  /** Leaves only one toggle checked: an added copy of a checked toggle would be a second choice. */
  private _settle(): void {
    const chosen = this.chosen;
    if (chosen) this.uncheckOthers(chosen);
  }
}
