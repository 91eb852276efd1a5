import { type Color, Component, Drawable, WHITE } from '#engine';

/** Colours the corners of the label or sprite on its node: lower left, lower right, upper left, upper right. */
export class CustomLable extends Component {
  static override readonly className: string = 'CustomLable';
  static override readonly settings: readonly string[] = ['colors'];

  private _colors: readonly Color[] = [];

  get colors(): readonly Color[] {
    return this._colors;
  }
  set colors(value: readonly Color[]) {
    this._colors = value;
    if (this.isOn) this._show();
  }

  override onEnable(): void {
    this._show();
  }

  override onDisable(): void {
    const drawable = this.getComponent(Drawable);
    if (drawable) drawable.corners = null;
  }

  private _show(): void {
    const drawable = this.getComponent(Drawable);
    const [bottomLeft = WHITE, bottomRight = WHITE, topLeft = WHITE, topRight = WHITE] = this._colors;
    if (drawable) drawable.corners = { bottomLeft, bottomRight, topLeft, topRight };
  }
}
