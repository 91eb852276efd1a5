import type { Node } from '../core/Node';
import type { Touch } from '../touch/Touch';
import { Button } from './Button';
import { type Handler, runHandlers } from './Handler';
import type { ToggleGroup } from './ToggleGroup';

declare module '../core/Node' {
  interface NodeEvents {
    /** On the toggle's node after each change; on its group's for the toggle that was chosen. */
    checked: [toggle: Toggle];
  }
}

/**
 * A button with two states. Its click handlers run before the state changes, its check handlers after it; choosing by
 * code raises only the latter. Until its node first wakes, it is set silently.
 */
export class Toggle extends Button {
  static override readonly className: string = 'Toggle';
  static override readonly settings: readonly string[] = ['mark', 'plain', 'checkHandlers', 'checked'];

  /** Called with the toggle and their text. */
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

  /** One of a group that must have a choice is unchecked only by choosing another. */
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
    // A listener may have chosen another one meanwhile; the group has told of that already.
    if (value && this._checked) group?.tell(this);
  }

  get group(): ToggleGroup | null {
    return this.node?.parent?.getComponent<ToggleGroup>('ToggleGroup') ?? null;
  }

  /** @internal Tells nobody. */
  setSilently(value: boolean): void {
    this._checked = value;
    this._show();
  }

  protected override click(touch: Touch): void {
    const next = !this._checked;
    super.click(touch);
    this.checked = next;
  }

  private _show(): void {
    if (this._mark) this._mark.active = this._checked;
    if (this._plain) this._plain.active = !this._checked;
  }
}
