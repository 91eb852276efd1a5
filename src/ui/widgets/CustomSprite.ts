import { Component, type Picture, Sprite } from '#engine';

/** Shows one of several pictures on its node's sprite, such as the plate of a rarity. */
export class CustomSprite extends Component {
  static override readonly className: string = 'CustomSprite';
  static override readonly settings: readonly string[] = ['spriteFrame', 'index'];

  spriteFrame: readonly (Picture | null)[] = [];
  private _index = 0;

  /** Until it is first set, the sprite keeps the picture it was built with. -1 shows none. */
  get index(): number {
    return this._index;
  }
  set index(value: number) {
    const picture = this.spriteFrame[value] ?? null;
    this._index = picture ? value : -1;
    const sprite = this.node.getComponent(Sprite);
    if (sprite) sprite.picture = picture;
  }
}
