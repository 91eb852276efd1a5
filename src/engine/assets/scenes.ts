import type { Node } from '../core/Node';
import { makeScene } from '../core/scene';
import type { Prefab } from './Prefab';

/** Finds a scene's tree by its name; rejects when there is none. */
export type SceneSource = (name: string) => Promise<Prefab>;

let find: SceneSource = (name) => Promise.reject(new Error(`no scene ${name}`));
let latest: Promise<unknown> = Promise.resolve();

export function setSceneSource(source: SceneSource): void {
  find = source;
}

/**
 * Replaces everything on the screen with a scene. The old scene stays until the new one is loaded, or for good if that
 * fails. Scenes follow one another in the order in which they were requested.
 */
export function loadScene(name: string): Promise<Node> {
  const load = async (): Promise<Node> => {
    const tree = (await find(name)).instantiate();
    const scene = makeScene();
    scene.addChild(tree);
    return scene;
  };
  const loading = latest.then(load);
  latest = loading.catch(() => {});
  return loading;
}
