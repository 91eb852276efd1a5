import { assets, instantiate, type Node } from '#engine';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { prefabs } from '#src/framework/loading/prefabs';
import { splitAtBundle } from '#src/framework/loading/resourcePath';
import type { RewardItemData, RewardItemNew } from './RewardItemNew';

const NAME = 'rewardItemNew';

/** Shows a reward on the cell `old`, or on a new one. Null when the cell's prefab can't be loaded. */
export async function initRewadItem(data: RewardItemData, old?: Node | null, nodeId?: number): Promise<Node | null> {
  const node = old?.isValid && old.name === NAME ? old : await makeCell();
  const cell = node?.getComponent<RewardItemNew>('RewardItemNew');
  if (!node || !cell) return null;
  cell._nodeId_ = nodeId;
  cell.setRewardItemData(data);
  return node;
}

async function makeCell(): Promise<Node | null> {
  const prefab = await loadBundleConfig(prefabs.rewardItemNew, 'prefab');
  if (!prefab) return null;
  // Cells are wanted everywhere, so their prefab stays.
  const { bundle, panel } = splitAtBundle(prefabs.rewardItemNew);
  assets.bundle(bundle)?.hold(panel, 'prefab');
  return instantiate(prefab);
}
