import { type Node, Sprite } from '#engine';
import { showPicture } from '#src/framework/loading/pictures';
import { remotePicture } from '#src/framework/loading/remotePictures';

/** Shows the picture of a web address; nothing when there is none. */
export function showRemote(node: Node | null, address: string): void {
  const sprite = node?.getComponent(Sprite);
  if (sprite && address)
    void showPicture(
      sprite,
      remotePicture(address).catch(() => null),
    );
}
