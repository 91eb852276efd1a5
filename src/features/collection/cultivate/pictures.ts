import { type Node, Skeleton, type SkeletonData, Sprite } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { changeDragonBones, loadDragonData } from '#src/framework/loading/skeletons';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { topic } from './topic';

interface Look {
  cardId: number;
  /** Without one, the plant's own look. */
  skinId?: number | null;
}

/** Null when there is no skeleton to be had. */
type OnLoaded = (skeleton: Skeleton | null) => void;

/** What a node is to show: what comes late for an earlier plant is dropped. */
const wanted = new WeakMap<Node, object>();

function load(path: string, node: Node, done: (data: SkeletonData | null) => void): void {
  const request = {};
  wanted.set(node, request);
  loadDragonData(path, (data) => {
    if (node.isValid && wanted.get(node) === request) done(data);
  });
}

function show(node: Node, data: SkeletonData): Skeleton {
  const skeleton = node.getComponent(Skeleton) ?? node.addComponent(Skeleton);
  changeDragonBones(node, data);
  return skeleton;
}

/** Plants in full size. */
export const pictures = topic({
  getCultivateDragonBonesUrl({ cardId, skinId }: Look): string {
    return skinId ? gg.gameMgr.getPlantSkinPath(skinId) : `${BundleConfigs.ResPlantBigSp}/yc_${cardId}_ske`;
  },

  loadPlantDragonBones(look: Look, node: Node, onLoaded?: OnLoaded): void {
    const path = this.getCultivateDragonBonesUrl(look);
    load(path, node, (data) => {
      if (!data) console.error('图鉴龙骨加载失败：', look.cardId, path);
      onLoaded?.(data && show(node, data));
    });
  },

  /** In a holder with the nodes "ske" and "spr", and maybe "ditu" below the still picture. */
  loadPlantDragonOrImg(look: Look, holder: Node, onLoaded?: OnLoaded): void {
    const [living, ...still] = ['ske', 'spr', 'ditu'].map((name) => holder.child(name));
    const reveal = (nodes: readonly (Node | null | undefined)[], opacity: number): void => {
      for (const node of nodes) if (node) node.opacity = opacity;
    };
    reveal([living, ...still], 0);
    load(this.getCultivateDragonBonesUrl(look), holder, (data) => {
      if (data && living) {
        reveal([living], 255);
        onLoaded?.(show(living, data));
        return;
      }
      reveal(still, 255);
      const path = gg.gameMgr.getPlantPicPath2(look.cardId, EIconPic.plant_cultivate, look.skinId ?? 0) ?? '';
      loadIconSprite(still[0]?.getComponent(Sprite), path);
      onLoaded?.(null);
    });
  },
});
