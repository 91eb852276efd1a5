import { Box, type BoxStyle, Component } from '#engine';

/** Draws its node's box in one of several styles, such as the plate of a rarity. */
export class BoxSwitch extends Component {
  static override readonly className: string = 'BoxSwitch';
  static override readonly settings: readonly string[] = ['styles', 'index'];

  styles: readonly BoxStyle[] = [];
  private _index = 0;

  /** Without a style for it, the box keeps the one it has. */
  get index(): number {
    return this._index;
  }
  set index(value: number) {
    this._index = value;
    const style = this.styles[value];
    const box = this.node.getComponent(Box);
    if (style && box) box.style = style;
  }
}
