import { Node, type Picture, Sprite } from '#engine';
import { Preload } from './Preload';

export const getSpriteFrame = (path: string): Promise<Picture | null> => Preload.instance.getCachReslPic(path);

/** The last request of each sprite, and what it showed before. */
const wanted = new WeakMap<Sprite, { before: Picture | null }>();

/**
 * Shows what `load` brings. Of several requests for a sprite the last one wins, whichever arrives first; a sprite that
 * was destroyed or given another picture meanwhile is left alone.
 */
export async function showPicture(sprite: Sprite, load: Promise<Picture | null>): Promise<void> {
  const request = { before: sprite.picture };
  wanted.set(sprite, request);
  const picture = await load;
  if (wanted.get(sprite) !== request) return;
  wanted.delete(sprite);
  if (sprite.isValid && sprite.picture === request.before) sprite.picture = picture;
}

/** Shows no picture, even if one is still loading: a cell that is reused starts like this. */
export function clearPicture(sprite: Sprite): void {
  wanted.delete(sprite);
  sprite.picture = null;
}

/** Puts the picture of a path on a sprite, or on the sprite of a node; no picture when it can't be loaded. */
export async function loadIconSprite(target: Sprite | Node | null | undefined, path: string): Promise<void> {
  const sprite = target instanceof Node ? target.getComponent(Sprite) : target;
  if (sprite) await showPicture(sprite, getSpriteFrame(path));
}
