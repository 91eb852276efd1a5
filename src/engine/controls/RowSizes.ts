/** Where the lines of a list lie, one after another, when each may have its own length. */
export class RowSizes {
  private _lengths: number[] = [];
  private _starts: number[] = [0];

  get count(): number {
    return this._lengths.length;
  }

  /** Length from the start of the first line to the end of the last one. */
  total(gap: number): number {
    return this.count === 0 ? 0 : this._starts[this.count]! - gap;
  }

  start(line: number): number | undefined {
    return this._starts[line];
  }

  length(line: number): number | undefined {
    return this._lengths[line];
  }

  /** Sets the number of lines. `lengthOf` returns the length of each; it gets the one known so far, if any. */
  setCount(count: number, gap: number, lengthOf: (line: number, known: number | undefined) => number): void {
    const known = this._lengths;
    this._lengths = Array.from({ length: count }, (_, line) => lengthOf(line, known[line]));
    this._add(0, gap);
  }

  setLength(line: number, length: number, gap: number): void {
    this._lengths[line] = length;
    this._add(line, gap);
  }

  /** Returns the lines that lie between two positions, `end` excluded. */
  between(from: number, to: number): [first: number, end: number] {
    let first = 0;
    while (first < this.count && this._starts[first]! + this._lengths[first]! <= from) first++;
    let end = first;
    while (end < this.count && this._starts[end]! < to) end++;
    return [first, end];
  }

  private _add(from: number, gap: number): void {
    this._starts.length = this.count + 1;
    for (let i = from; i < this.count; i++) this._starts[i + 1] = this._starts[i]! + this._lengths[i]! + gap;
  }
}
