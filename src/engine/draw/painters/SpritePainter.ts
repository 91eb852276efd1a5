import { Mesh, MeshGeometry, NineSliceSprite, Sprite as PixiSprite, Rectangle, Texture, TilingSprite } from 'pixi.js';
import type { Mask } from '../../widgets/Mask';
import type { Border } from '../../widgets/Picture';
import type { FillKind, Sprite } from '../../widgets/Sprite';
import { Painter } from '../Painter';
import { ShownPicture } from '../ShownPicture';
import { cutShape, wedge } from '../shapes';

const NO_BORDER: Border = { left: 0, right: 0, top: 0, bottom: 0 };

export class SpritePainter extends Painter<Sprite> {
  private _shown = new ShownPicture(this.studio, this.repaint);
  /** A part of the picture, for modes that don't show it as it is. */
  private _part: Texture | null = null;

  paint(): void {
    const { picture, mode, grey, corners, node } = this.drawable;
    const texture = this._shown.take(picture, node.size, { grey, corners, apart: mode === 'tiled' });
    this._part?.destroy();
    this._part = null;
    this.fitX = 1;
    this.fitY = 1;
    if (!texture || node.width <= 0 || node.height <= 0) this.swap(null);
    else if (mode === 'sliced') this._slice(texture, this._shown.border);
    else if (mode === 'tiled') this._tile(texture);
    else if (mode === 'filled' && this.drawable.fillFrom === 'radial') this._fillRound(texture);
    else if (mode === 'filled') this._plain((this._part = part(texture, this.drawable.fillFrom, this.drawable.fill)));
    else this._plain(texture);
  }

  override cut({ shape, radius, inverted }: Mask): boolean {
    const { object, fitX, fitY } = this;
    if (!object) return true;
    if (!(object instanceof PixiSprite) || inverted) return false;
    const { texture } = object;
    const { width, height } = this.drawable.node;
    const seen = seenPart(texture);
    // The mask is as large as the node, and so is the picture.
    const { points, indices } = cutShape({ x: 0, y: 0, width, height }, shape, radius, {
      x: seen.x * fitX,
      y: seen.y * fitY,
      width: seen.width * fitX,
      height: seen.height * fitY,
    });
    this._mesh(
      texture,
      points.map((value, i) => value / (i % 2 === 0 ? fitX : fitY)),
      indices,
    );
    this._fit(texture);
    return true;
  }

  override destroy(): void {
    super.destroy();
    this._part?.destroy();
    this._shown.letGo();
  }

  private _plain(texture: Texture): void {
    const sprite = this.object instanceof PixiSprite ? this.object : this.swap(new PixiSprite(texture));
    sprite.texture = texture;
    this._fit(texture);
  }

  private _slice(texture: Texture, border: Border | null): void {
    const { node } = this.drawable;
    const { left, right, top, bottom } = border ?? NO_BORDER;
    const { frame, orig, trim } = texture;
    // Cut-off transparent edges keep their width, as the borders do.
    const before = { x: trim?.x ?? 0, y: trim?.y ?? 0 };
    const after = { x: orig.width - before.x - frame.width, y: orig.height - before.y - frame.height };
    this._part = new Texture({ source: texture.source, frame: frame.clone() });
    const object =
      this.object instanceof NineSliceSprite
        ? this.object
        : this.swap(new NineSliceSprite({ texture: this._part, anchor: 0 }));
    object.texture = this._part;
    object.leftWidth = Math.max(0, left - before.x);
    object.rightWidth = Math.max(0, right - after.x);
    object.topHeight = Math.max(0, top - before.y);
    object.bottomHeight = Math.max(0, bottom - after.y);
    object.setSize(Math.max(0, node.width - before.x - after.x), Math.max(0, node.height - before.y - after.y));
    object.pivot.set(node.anchorX * node.width - before.x, (1 - node.anchorY) * node.height - before.y);
  }

  private _tile(texture: Texture): void {
    const { node } = this.drawable;
    const object = this.object instanceof TilingSprite ? this.object : this.swap(new TilingSprite({ texture }));
    object.texture = texture;
    object.setSize(node.width, node.height);
    object.pivot.set(node.anchorX * node.width, (1 - node.anchorY) * node.height);
  }

  private _fillRound(texture: Texture): void {
    const { orig } = texture;
    const { points, indices } = wedge(orig.width, orig.height, seenPart(texture), this.drawable.fill);
    if (indices.length === 0) {
      this.swap(null);
      return;
    }
    this._mesh(texture, points, indices);
    this._fit(texture);
  }

  /** Shows the part of a picture that lies inside triangles. */
  private _mesh(texture: Texture, points: number[], indices: number[]): void {
    const { orig } = texture;
    const shape = {
      positions: new Float32Array(points),
      uvs: new Float32Array(points.map((value, i) => value / (i % 2 === 0 ? orig.width : orig.height))),
      indices: new Uint32Array(indices),
    };
    if (this.object instanceof Mesh) {
      // Changes the existing geometry: PixiJS would draw a new one with the old one's part of the picture.
      Object.assign(this.object.geometry, shape);
      this.object.texture = texture;
    } else this.swap(new Mesh({ geometry: new MeshGeometry(shape), texture }));
  }

  private _fit({ orig }: Texture): void {
    const { node } = this.drawable;
    this.object?.pivot.set(node.anchorX * orig.width, (1 - node.anchorY) * orig.height);
    this.fitX = node.width / orig.width;
    this.fitY = node.height / orig.height;
  }
}

/** Returns the part of a picture that is left after its transparent edges were cut off. */
const seenPart = ({ orig, trim }: Texture): Rectangle => trim ?? new Rectangle(0, 0, orig.width, orig.height);

/** Returns the part of a picture next to one of its sides; `share` is 0 to 1. */
function part(texture: Texture, side: FillKind, share: number): Texture {
  const { source, frame, orig } = texture;
  const seen = seenPart(texture);
  const left = Math.max(seen.x, side === 'right' ? orig.width * (1 - share) : 0);
  const right = Math.min(seen.x + seen.width, side === 'left' ? orig.width * share : orig.width);
  const top = Math.max(seen.y, side === 'bottom' ? orig.height * (1 - share) : 0);
  const bottom = Math.min(seen.y + seen.height, side === 'top' ? orig.height * share : orig.height);
  const width = Math.max(0, right - left);
  const height = Math.max(0, bottom - top);
  return new Texture({
    source,
    frame: new Rectangle(frame.x + left - seen.x, frame.y + top - seen.y, width, height),
    orig: orig.clone(),
    trim: new Rectangle(left, top, width, height),
  });
}
