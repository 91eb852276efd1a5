import { Box, type BoxStyle, Component, Label } from '#engine';

/** Draws its node's box in one of several styles, such as the plate of a rarity. */
export class BoxSwitch extends Component {
  static override readonly className: string = 'BoxSwitch';
  static override readonly settings: readonly string[] = ['styles', 'texts', 'index'];

  styles: readonly BoxStyle[] = [];
  /** Colour and shadow of the box's labels in each style; styles without an entry leave the labels as they are. */
  texts: readonly Partial<Pick<Label, 'color' | 'shadow'>>[] = [];
  private _index = 0;

  /** Index of the style. An index without a style leaves the box as it is. */
  get index(): number {
    return this._index;
  }
  set index(value: number) {
    this._index = value;
    const style = this.styles[value];
    const box = this.node.getComponent(Box);
    if (style && box) box.style = style;
    const text = this.texts[value];
    if (text) for (const child of this.node.children) Object.assign(child.getComponent(Label) ?? {}, text);
  }
}
