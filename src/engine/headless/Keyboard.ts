import type { OpenTextField, TextField, TextFieldRequest } from '../controls/TextField';

/** The text field of a test: it takes what the test types. */
export class Keyboard implements TextField {
  private _field: TextFieldRequest | null = null;

  open(request: TextFieldRequest): OpenTextField {
    this.end();
    this._field = request;
    return {
      setText() {},
      close: () => {
        if (this._field === request) this._field = null;
      },
    };
  }

  /** Replaces the text in the open field. */
  type(text: string): void {
    if (!this._field) throw new Error('no text field is open');
    this._field.changed(text);
  }

  /** Closes the field, as when the player confirms the text or taps elsewhere. */
  end(): void {
    const field = this._field;
    this._field = null;
    field?.ended();
  }
}
