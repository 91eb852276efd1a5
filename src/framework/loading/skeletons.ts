import { type Node, Skeleton, SkeletonData } from '#engine';
import { loadBundleConfig } from './loadByPath';
import { remotePicture } from './remotePictures';

/** A skeleton's data brings its pictures with it. Null when there is none. */
export function loadDragonData(path: string, onLoaded: (data: SkeletonData | null) => void): void {
  loadBundleConfig(path, 'skeleton').then(onLoaded);
}

/** A single picture from an address that breathes; rejects when it can't be had. */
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

/** Listeners and what plays on the node's skeleton go on. */
export function changeDragonBones(node: Node, data: SkeletonData | null, armature = ''): void {
  const skeleton = node.getComponent(Skeleton);
  if (!skeleton || !data) return;
  skeleton.data = data;
  skeleton.armature = armature || data.armatures[0]!;
}
