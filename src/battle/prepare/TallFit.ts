import { Component, type ComponentSpec, clamp, type Node, use } from '#engine';

const [USUAL, TALL] = [720, 960];

/** Keeps its distance to the lower edge, and grows on screens that have room above. */
export class TallFit extends Component {
  static override readonly className: string = 'TallFit';
  static override readonly settings: readonly string[] = ['bottom', 'rise', 'grow'];

  bottom = 0;
  /** On the tallest screens the node is higher by `rise`, and larger by the part `grow`. */
  rise = 0;
  grow = 0;

  override onLoad(): void {
    const parent = this.node.parent!;
    parent.on('resized', () => this._place(parent), this);
    this._place(parent);
  }

  private _place({ height }: Node): void {
    const part = clamp((height - USUAL) / (TALL - USUAL), 0, 1);
    this.node.y = this.bottom + this.rise * part - height / 2;
    this.node.scale = 1 + this.grow * part;
  }
}

export const tallFit = (bottom: number, rise: number, grow: number): ComponentSpec =>
  use(TallFit, { bottom, rise, grow });
