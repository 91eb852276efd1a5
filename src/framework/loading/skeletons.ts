import { type Node, Skeleton, SkeletonData } from '#engine';
import { loadBundleConfig } from './loadByPath';
import { remotePicture } from './remotePictures';

/** Loads a skeleton's data, which brings its pictures with it. The callback gets null when there is none. */
export function loadDragonData(path: string, onLoaded: (data: SkeletonData | null) => void): void {
  loadBundleConfig(path, 'skeleton').then(onLoaded);
}

/** Makes a skeleton that breathes from a single picture at an address; rejects when the picture can't be loaded. */
export async function loadRemoteDragonData(base: string): Promise<SkeletonData> {
  const picture = await remotePicture(`${base}_tex.png`).catch((error) => {
    console.error('loadRemoteDragonData', error, base);
    throw error;
  });
  return new SkeletonData(base, {
    slots: [{ name: 'body', part: 'body', picture, x: 0, y: 0 }],
    animations: { idle: { motion: 'idle', times: 0 } },
  });
}

/** Gives a node's skeleton other data. Its listeners stay, and the animation that is playing goes on. */
export function changeDragonBones(node: Node, data: SkeletonData | null, armature = ''): void {
  const skeleton = node.getComponent(Skeleton);
  if (!skeleton || !data) return;
  skeleton.data = data;
  skeleton.armature = armature || data.armatures[0]!;
}
