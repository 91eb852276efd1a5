const MASK = 7_340_033;

/** A number that can't be changed by searching the memory for it: it is kept once more in disguise, and that one counts. */
export class GuardedNumber {
  private _plain = 0;
  private _disguised = MASK;

  get value(): number {
    const real = MASK - this._disguised;
    if (this._plain !== real) this._plain = real;
    return real;
  }

  set value(value: number) {
    this._plain = value;
    this._disguised = MASK - value;
  }
}
