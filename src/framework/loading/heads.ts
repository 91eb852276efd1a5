import type { Picture, Sprite } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '../gg';
import { getSpriteFrame, showPicture } from './pictures';
import { remotePicture } from './remotePictures';

export const getDefaultHead = (): Promise<Picture | null> => getSpriteFrame('resComm/textures/loadSp/head2');

/** Shows a player's avatar; the default head without an address or when the avatar can't be loaded. */
export function setHeadIcon(address: string | null | undefined, sprite: Sprite): Promise<void> {
  return showPicture(sprite, loadHead(address));
}

async function loadHead(address: string | null | undefined): Promise<Picture | null> {
  const avatar = address ? await remotePicture(address).catch(() => null) : null;
  return avatar ?? getDefaultHead();
}

/** Shows the frame of a player's avatar; id 0 is the plain one. */
export function setHeadFrame(id: number, sprite: Sprite): Promise<void> {
  return showPicture(sprite, getSpriteFrame(gg.gameMgr.getPlantPicPath2(id, EIconPic.headBox) ?? ''));
}
