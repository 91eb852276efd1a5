import { type AssetKinds, assets, Node, Skeleton, SkeletonData } from '#engine';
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
  skeleton.armature = armature || data.armatures[0];
}

/** A new node at once; the callback gets its skeleton when the folder's data is in, null when that can't be had. */
export function returnDragonBones(
  folder: string,
  callback: (skeleton: Skeleton | null) => void,
  bundleName: string,
): Node {
  const node = new Node();
  const skeleton = node.addComponent(Skeleton);
  const loading: Promise<Map<string, AssetKinds['skeleton']>> =
    assets.bundle(bundleName)?.loadFolder(folder, 'skeleton') ??
    Promise.reject(new Error(`${bundleName} isn't loaded`));
  loading.then(
    (found) => {
      const [data] = found.values();
      if (data) skeleton.data = data;
      callback(skeleton);
    },
    (error) => {
      console.error('龙骨资源没找到 请检查22！！', folder, error);
      callback(null);
    },
  );
  return node;
}

export function addDragonAni(
  node: Node,
  animation: string,
  times: number,
  position?: { x: number; y: number } | null,
  done?: () => void,
): void {
  node.active = true;
  if (position) node.position = position;
  node.needComponent(Skeleton).play(animation, times, 1, done);
}
