import { director } from './Director';
import { Node } from './Node';
import { services } from './services';

/**
 * Makes the root node of everything on the screen. It is as large as the visible part of the world, with its origin at
 * the lower left corner, and replaces an earlier one.
 */
export function makeScene(): Node {
  director.scene?.destroy();
  const root = new Node('Scene');
  root.setAnchor(0, 0);
  root.isRoot = true;
  root.activeInTree = true;
  const cover = (): void => root.setSize(services.screen.width, services.screen.height);
  cover();
  services.screen.on('fitted', cover, root);
  director.scene = root;
  return root;
}
