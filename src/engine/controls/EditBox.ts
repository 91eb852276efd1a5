import { Component } from '../core/Component';
import { services } from '../core/services';
import { boundingRect } from '../core/transform';
import type { Touch } from '../touch/Touch';
import type { Label } from '../widgets/Label';
import { type Handler, runHandlers } from './Handler';
import type { OpenTextField } from './TextField';

declare module '../core/Node' {
  interface NodeEvents {
    /** The player changed the text. */
    textChanged: [text: string];
    /** The player has finished writing. */
    textEnded: [text: string];
  }
}

/** A text that the player writes. A tap on its node opens the machine's own text field over it. */
export class EditBox extends Component {
  static override readonly className: string = 'EditBox';
  static override readonly settings: readonly string[] = [
    'label',
    'hint',
    'limit',
    'multiline',
    'placeholder',
    'changeHandlers',
    'endHandlers',
    'text',
  ];

  /** Letters; 0 sets no limit. */
  limit = 0;
  multiline = false;
  /** Called with the text, the box and the handler's own `text`. */
  changeHandlers: Handler[] = [];
  endHandlers: Handler[] = [];

  private _label: Label | null = null;
  private _hint: Label | null = null;
  private _text = '';
  private _placeholder = '';
  private _field: OpenTextField | null = null;

  /** The label that shows the text. */
  get label(): Label | null {
    return this._label;
  }
  set label(value: Label | null) {
    this._label = value;
    this._show();
  }

  /** The label that shows the placeholder while there is no text. */
  get hint(): Label | null {
    return this._hint;
  }
  set hint(value: Label | null) {
    this._hint = value;
    this._show();
  }

  get placeholder(): string {
    return this._placeholder;
  }
  set placeholder(value: string) {
    this._placeholder = value;
    this._show();
  }

  /** Setting it raises no event. */
  get text(): string {
    return this._text;
  }
  set text(value: string) {
    this._text = this._cut(String(value ?? ''));
    this._field?.setText(this._text);
    this._show();
  }

  get isFocused(): boolean {
    return this._field !== null;
  }

  override onEnable(): void {
    this.node.on('touchStart', this._keep, this);
    this.node.on('touchEnd', this._onTap, this);
  }

  override onDisable(): void {
    this.node.offTarget(this);
    this._field?.close();
    this._field = null;
    this._show();
  }

  /** Opens the text field, which takes the keyboard. */
  focus(): void {
    if (this._field || !this.isOn) return;
    const label = this._label;
    const field = services.textField.open({
      text: this._text,
      placeholder: this._hint ? '' : this._placeholder,
      limit: this.limit,
      multiline: this.multiline,
      fontSize: label?.size ?? 24,
      color: label?.color ?? 0,
      align: label?.align ?? 'left',
      place: () => boundingRect(label?.node ?? this.node),
      changed: (text) => {
        if (field === this._field) this._type(text);
      },
      ended: () => {
        if (field === this._field) this._end();
      },
    });
    this._field = field;
    this._show();
  }

  private _keep(touch: Touch): void {
    touch.stop();
  }

  private _onTap(touch: Touch): void {
    touch.stop();
    this.focus();
  }

  private _type(typed: string): void {
    const text = this._cut(typed);
    if (text === this._text) return;
    this._text = text;
    this._show();
    this.node.emit('textChanged', text);
    runHandlers(this.changeHandlers, text, this);
  }

  private _end(): void {
    if (!this._field) return;
    this._field = null;
    this._show();
    this.node.emit('textEnded', this._text);
    runHandlers(this.endHandlers, this._text, this);
  }

  /** Shortens the text to `limit`, by whole letters: some take two UTF-16 units. */
  private _cut(text: string): string {
    return this.limit > 0 ? [...text].slice(0, this.limit).join('') : text;
  }

  /** Updates the hint and the label, which is hidden while the text field shows the text itself. */
  private _show(): void {
    if (this._label) {
      this._label.text = this._text;
      this._label.node.opacity = this._field ? 0 : 255;
    }
    if (this._hint) {
      this._hint.text = this._placeholder;
      this._hint.node.opacity = this._text === '' ? 255 : 0;
    }
  }
}
