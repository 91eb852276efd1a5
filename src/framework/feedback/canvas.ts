import { director, type Node } from '#engine';
import { loadBundleConfig } from '../loading/loadByPath';
import type { PrefabPath } from '../loading/prefabs';

/** The scene's canvas; null between two scenes. */
export const findCanvas = (): Node | null => director.scene?.child('Canvas') ?? null;

/** Makes a node from a prefab, outside the tree; null when the prefab can't be loaded. */
export async function makeNode(path: PrefabPath): Promise<Node | null> {
  return (await loadBundleConfig(path, 'prefab'))?.instantiate() ?? null;
}
