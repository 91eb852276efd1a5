import { type Node, Sprite } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import {
  bringLiving,
  type PlantLook as Look,
  livingPath,
  loadLiving,
  type OnLiving as OnLoaded,
  setLiving,
} from '#src/ui/cells/livingPlants';
import { topic } from './topic';

/** Pictures of plants in full size. */
export const pictures = topic({
  getCultivateDragonBonesUrl({ cardId, skinId }: Look): string {
    return livingPath({ cardId, skinId });
  },

  loadPlantDragonBones(look: Look, node: Node, onLoaded?: OnLoaded): void {
    bringLiving(look, node, onLoaded);
  },

  /** Shows a plant in a holder with the nodes "ske" and "spr", and maybe "ditu" below the still picture. */
  loadPlantDragonOrImg(look: Look, holder: Node, onLoaded?: OnLoaded): void {
    const [living, ...still] = ['ske', 'spr', 'ditu'].map((name) => holder.child(name));
    const reveal = (nodes: readonly (Node | null | undefined)[], opacity: number): void => {
      for (const node of nodes) if (node) node.opacity = opacity;
    };
    reveal([living, ...still], 0);
    loadLiving(look, holder, (data) => {
      if (data && living) {
        reveal([living], 255);
        onLoaded?.(setLiving(living, data));
        return;
      }
      reveal(still, 255);
      const path = gg.gameMgr.getPlantPicPath2(look.cardId, EIconPic.plant_cultivate, look.skinId ?? 0) ?? '';
      loadIconSprite(still[0]?.getComponent(Sprite), path);
      onLoaded?.(null);
    });
  },
});
