import type { Rect } from '../core/math';

/** What a text field needs to know, and the callbacks that it calls. */
export interface TextFieldRequest {
  text: string;
  placeholder: string;
  /** Letters; 0 sets no limit. */
  limit: number;
  multiline: boolean;
  /** In design units. */
  fontSize: number;
  color: number;
  align: 'left' | 'center' | 'right';
  /** Where the field lies now, in the world; asked again whenever the screen is drawn. */
  place(): Rect;
  /** Called after every change, also while letters are still being composed. */
  changed(text: string): void;
  /** Called once, when the player confirms the text or the field loses the keyboard. */
  ended(): void;
}

/** The one field that has the keyboard. */
export interface OpenTextField {
  setText(text: string): void;
  /** Closes the field without calling `ended`. */
  close(): void;
}

/** The machine's own text field, so that every way of writing works, Chinese included. */
export interface TextField {
  /** Opens a text field. One that is still open is closed first, and its `ended` called. */
  open(request: TextFieldRequest): OpenTextField;
}
