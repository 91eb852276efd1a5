import type { Node } from '../core/Node';
import type { Touch } from '../touch/Touch';
import { Button } from './Button';
import { type Handler, runHandlers } from './Handler';
import type { ToggleGroup } from './ToggleGroup';

declare module '../core/Node' {
  interface NodeEvents {
    /**
     * The toggle has changed, unless its group unchecked it for another one. Also emitted on the group's node, for the
     * toggle that was chosen.
     */
    checked: [toggle: Toggle];
    /** Emitted on a group's node: the toggle that is chosen already was tapped, and stays chosen. */
    checkedAgain: [toggle: Toggle];
  }
}

/**
 * A button with two states. Its click handlers run before the state changes, its check handlers after it. Setting
 * `checked` by code calls only the latter, and nothing before the node first becomes active.
 */
export class Toggle extends Button {
  static override readonly className: string = 'Toggle';
  static override readonly settings: readonly string[] = ['mark', 'plain', 'checkHandlers', 'checked'];

  /** Called with the toggle and the handler's `text`. */
  checkHandlers: Handler[] = [];

  private _mark: Node | null = null;
  private _plain: Node | null = null;
  private _checked = false;

  /** Shown while checked. */
  get mark(): Node | null {
    return this._mark;
  }
  set mark(value: Node | null) {
    this._mark = value;
    this._show();
  }

  /** Shown while not checked. */
  get plain(): Node | null {
    return this._plain;
  }
  set plain(value: Node | null) {
    this._plain = value;
    this._show();
  }

  /** In a group without `allowNone`, a toggle is only unchecked by choosing another. */
  get checked(): boolean {
    return this._checked;
  }
  set checked(value: boolean) {
    if (value === this._checked || !this.isValid) return;
    const group = this.group;
    if (this.life.loaded && !value && group && !group.allowNone) return;
    this.setSilently(value);
    if (value) group?.uncheckOthers(this);
    if (!this.life.loaded) return;
    this.node.emit('checked', this);
    runHandlers(this.checkHandlers, this);
    // A listener may have chosen another toggle meanwhile, and the group has already reported that one.
    if (value && this._checked) group?.tell(this);
  }

  get group(): ToggleGroup | null {
    return this.node?.parent?.getComponent<ToggleGroup>('ToggleGroup') ?? null;
  }

  /** @internal Emits no event and calls no handlers. */
  setSilently(value: boolean): void {
    this._checked = value;
    this._show();
  }

  protected override click(touch: Touch): void {
    const next = !this._checked;
    super.click(touch);
    this.checked = next;
    if (!next && this._checked) this.group?.node.emit('checkedAgain', this);
  }

  private _show(): void {
    if (this._mark) this._mark.active = this._checked;
    if (this._plain) this._plain.active = !this._checked;
  }
}
