import type { OpenTextField, TextField, TextFieldRequest } from '../controls/TextField';
import { director } from '../core/Director';
import { cssColor } from '../core/math';
import { FONT_FAMILY } from '../draw/font';
import { layOver } from './overCanvas';
import type { Stance } from './Stance';

const STYLE = `position: absolute; box-sizing: border-box; margin: 0; padding: 0; border: 0; outline: 0; resize: none;
  background: transparent; font-weight: 700; line-height: 1.25; font-family: ${FONT_FAMILY}; user-select: text; -webkit-user-select: text;`;

/** An HTML input field, laid over the canvas where the game shows its text box. */
export class DomTextField implements TextField {
  private _end: (() => void) | null = null;

  constructor(
    private readonly _canvas: HTMLCanvasElement,
    private readonly _stance: Stance,
  ) {}

  open(request: TextFieldRequest): OpenTextField {
    this._end?.();
    const input = document.createElement(request.multiline ? 'textarea' : 'input');
    input.style.cssText = STYLE;
    input.style.color = cssColor(request.color);
    input.style.textAlign = request.align;
    input.placeholder = request.placeholder;
    input.value = request.text;

    const follow = (): void => {
      this._place(input, request);
      this._stance.show(input);
    };
    const close = (): void => {
      if (this._end === end) this._end = null;
      director.off('draw', follow);
      input.removeEventListener('blur', end);
      input.remove();
      this._stance.letGo();
    };
    const end = (): void => {
      if (!input.isConnected) return;
      close();
      request.ended();
    };
    const type = (): void => request.changed(input.value);
    // Tracked here, as Safari 16.0 doesn't report it with its input events.
    let isComposing = false;
    input.addEventListener('compositionstart', () => {
      isComposing = true;
    });
    input.addEventListener('input', () => {
      // Text that is still being composed may be longer than the result.
      if (!isComposing) cut(input, request.limit);
      type();
    });
    input.addEventListener('compositionend', () => {
      isComposing = false;
      cut(input, request.limit);
      type();
    });
    input.addEventListener('keydown', (event) => {
      const { key, keyCode } = event as KeyboardEvent;
      // Keys pressed while composing choose or drop the composed text. Safari marks the last one only by the code 229.
      if (isComposing || keyCode === 229) return;
      if (key === 'Escape' || (key === 'Enter' && !request.multiline)) end();
    });
    input.addEventListener('blur', end);

    this._end = end;
    this._stance.hold();
    this._canvas.after(input);
    follow();
    director.on('draw', follow);
    input.focus();
    return {
      setText(text) {
        // Writing the same text would move the cursor.
        if (input.value !== text) input.value = text;
      },
      close,
    };
  }

  private _place(input: HTMLElement, { place, fontSize }: TextFieldRequest): void {
    const scale = layOver(this._canvas, input, place());
    input.style.fontSize = `${fontSize * scale}px`;
  }
}

/** Shortens the text to `limit` letters. It counts letters instead of `length`, as some take two UTF-16 units. */
function cut(input: HTMLInputElement | HTMLTextAreaElement, limit: number): void {
  const letters = [...input.value];
  if (limit > 0 && letters.length > limit) input.value = letters.slice(0, limit).join('');
}
