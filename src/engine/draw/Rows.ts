interface Row {
  y: number;
  height: number;
  /** Free stretches, from left to right. */
  gaps: { x: number; width: number }[];
}

export interface Slot {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Finds room for small pictures on a large one, in rows of about their height. */
export class Rows {
  private _rows: Row[] = [];
  private _count = 0;

  constructor(
    private readonly _width: number,
    private readonly _height: number,
  ) {}

  get isEmpty(): boolean {
    return this._count === 0;
  }

  take(width: number, height: number): Slot | null {
    const fits = (row: Row): boolean => row.height >= height && row.gaps.some((gap) => gap.width >= width);
    // A much higher row would waste its room.
    const row =
      this._rows.find((r) => r.height <= height * 1.3 && fits(r)) ?? this._open(height) ?? this._rows.find(fits);
    const gap = row?.gaps.find((g) => g.width >= width);
    if (!row || !gap) return null;
    const slot = { x: gap.x, y: row.y, width, height };
    gap.x += width;
    gap.width -= width;
    this._count++;
    return slot;
  }

  giveBack({ x, y, width }: Slot): void {
    const row = this._rows.find((r) => r.y === y)!;
    this._count--;
    if (this._count === 0) {
      this._rows = [];
      return;
    }
    row.gaps.push({ x, width });
    row.gaps.sort((a, b) => a.x - b.x);
    row.gaps = row.gaps.reduce<Row['gaps']>((joined, gap) => {
      const last = joined.at(-1);
      if (last && last.x + last.width === gap.x) last.width += gap.width;
      else if (gap.width > 0) joined.push(gap);
      return joined;
    }, []);
  }

  private _open(height: number): Row | null {
    const last = this._rows.at(-1);
    const y = last ? last.y + last.height : 0;
    const rounded = Math.ceil(height / 8) * 8;
    if (y + rounded > this._height) return null;
    const row = { y, height: rounded, gaps: [{ x: 0, width: this._width }] };
    this._rows.push(row);
    return row;
  }
}
