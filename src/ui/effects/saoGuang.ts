import { Component, type Drawable, Label, RichText, Skeleton, Sprite } from '#engine';

const KINDS = [Sprite, Skeleton, Label, RichText] as const;

/** How far outside the picture the slanted band starts and ends, as a part of the picture's size. */
const MARGIN = 0.35;

/** A band of light that runs across a picture, a spirit or a text, again and again. */
export class saoGuang extends Component {
  static override readonly className: string = 'saoGuang';

  private readonly _speed = 0.5;
  private _at = 0;
  private _lit: Drawable | null = null;

  override onLoad(): void {
    for (const kind of KINDS) this._lit ??= this.node.getComponent<Drawable>(kind);
    if (this._lit?.effect?.name !== 'sweep' && this._lit) this._lit.effect = { name: 'sweep', params: { at: -MARGIN } };
  }

  override update(dt: number): void {
    if (this._at > 1) this._at = 0;
    this._lit?.setEffectParam('at', this._at * (1 + 2 * MARGIN) - MARGIN);
    this._at += dt * this._speed;
  }
}
