import { type Node, Skeleton, type SkeletonData } from '#engine';
import { changeDragonBones, loadDragonData } from '#src/framework/loading/skeletons';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { getPlantSkinPath } from './picturePaths';

export interface PlantLook {
  cardId: number;
  /** The skin that the plant wears; its own look when absent. */
  skinId?: number | null;
}

/** Called with null when the skeleton couldn't be loaded. */
export type OnLiving = (skeleton: Skeleton | null) => void;

/** The last request for each node: a plant that arrives for an earlier request is dropped. */
const wanted = new WeakMap<Node, object>();

export const livingPath = ({ cardId, skinId }: PlantLook): string =>
  skinId ? getPlantSkinPath(skinId) : `${BundleConfigs.ResPlantBigSp}/yc_${cardId}_ske`;

export function loadLiving(look: PlantLook, node: Node, done: (data: SkeletonData | null) => void): void {
  const request = {};
  wanted.set(node, request);
  loadDragonData(livingPath(look), (data) => {
    if (node.isValid && wanted.get(node) === request) done(data);
  });
}

export function setLiving(node: Node, data: SkeletonData): Skeleton {
  const skeleton = node.getComponent(Skeleton) ?? node.addComponent(Skeleton);
  changeDragonBones(node, data);
  return skeleton;
}

/** Shows an animated plant in full size on the node. It goes on with its motion for as long as it is seen. */
export const showLiving = (look: PlantLook, node: Node, motion = 'idle'): void =>
  bringLiving(look, node, (living) => living?.play(motion, 0));

/** Puts an animated plant on the node; `onLiving` sets it in motion. */
export function bringLiving(look: PlantLook, node: Node, onLiving?: OnLiving): void {
  loadLiving(look, node, (data) => {
    if (!data) console.error('图鉴龙骨加载失败：', look.cardId, livingPath(look));
    onLiving?.(data && setLiving(node, data));
  });
}

/** Removes the plant from the node; one that is still loading won't appear. */
export function clearLiving(node: Node): void {
  wanted.delete(node);
  const skeleton = node.getComponent(Skeleton);
  if (skeleton) skeleton.data = null;
}
