import type { Rect } from '../core/math';

/** What a text field needs to know, and whom it tells. */
export interface TextFieldRequest {
  text: string;
  placeholder: string;
  /** Letters; 0 sets no limit. */
  limit: number;
  multiline: boolean;
  /** Of the font, in design units. */
  fontSize: number;
  color: number;
  align: 'left' | 'center' | 'right';
  /** Where the field lies now, in the world; asked again whenever the screen is drawn. */
  place(): Rect;
  /** After every change, also while letters are still being composed. */
  changed(text: string): void;
  /** Once: confirmed, or the field lost the keyboard. */
  ended(): void;
}

/** The one field that has the keyboard. */
export interface OpenTextField {
  setText(text: string): void;
  /** Tells nobody. */
  close(): void;
}

/** The machine's own text field, so that every way of writing works, Chinese included. */
export interface TextField {
  /** Closes an earlier one, which tells that it ended. */
  open(request: TextFieldRequest): OpenTextField;
}
