import { director } from './Director';
import { Node } from './Node';
import { services } from './services';

/**
 * The root of everything on the screen, as large as the visible part of the world, its origin at the lower left corner.
 * Replaces an earlier one.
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
