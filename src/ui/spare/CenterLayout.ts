import { Layout, type LayoutAlign } from '#engine';

export enum CenterHorizontalDirection {
  LEFT = 0,
  CENTER = 1,
  RIGHT = 2,
}

const aligns: Record<CenterHorizontalDirection, LayoutAlign> = { 0: 'start', 1: 'center', 2: 'end' };

/** A layout whose children gather in the middle, unless it says otherwise. */
export class CenterLayout extends Layout {
  static override readonly className: string = 'CenterLayout';
  static override readonly settings: readonly string[] = ['centerHorizontalDirection'];

  private _direction = CenterHorizontalDirection.CENTER;

  constructor() {
    super();
    this.align = aligns[this._direction];
  }

  get centerHorizontalDirection(): CenterHorizontalDirection {
    return this._direction;
  }
  set centerHorizontalDirection(value: CenterHorizontalDirection) {
    this._direction = value;
    this.align = aligns[value];
  }
}
