import { type AssetKind, type AssetKinds, assets, Node, type Picture, Skeleton, services } from '#engine';
import { BundleLoader } from '#src/framework/loading/BundleLoader';
import { getDefaultHead } from '#src/framework/loading/heads';
import { needBundle } from '#src/framework/loading/loadByPath';
import { getSpriteFrame } from '#src/framework/loading/pictures';
import { splitAtBundle } from '#src/framework/loading/resourcePath';

/** A JSON file from an address; rejects when it can't be loaded. */
export async function loadRemoteConfig(address: string): Promise<unknown> {
  try {
    return JSON.parse(new TextDecoder().decode(await services.fetchData(address)));
  } catch (error) {
    console.error('loadRemoteConfig', error, address);
    throw error;
  }
}

export function getDefalutHeadUrl(callback: (picture: Picture | null) => void): void {
  getDefaultHead().then(callback);
}

export function getSpriteFrameCallBack(path: string, callback: (picture: Picture | null) => void): void {
  getSpriteFrame(path).then(callback);
}

/** All assets of a kind in a folder, or null. */
export async function loadBundleConfigDir<K extends AssetKind>(path: string, kind: K): Promise<AssetKinds[K][] | null> {
  const { bundle, panel } = splitAtBundle(path);
  try {
    return await BundleLoader.loadDir(await needBundle(bundle), panel, kind);
  } catch {
    return null;
  }
}

/**
 * Returns a new node at once; the callback gets its skeleton when the folder's data has loaded, null when that fails.
 */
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
