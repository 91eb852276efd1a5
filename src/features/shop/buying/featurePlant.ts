import type { Node } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { featuredRarity } from '#src/tables/rows/featured';

/** Lets the player choose, once a day, the plant that comes more often out of a pool. */
export function featurePlant(cardPoolId: number, callback?: () => unknown): void {
  if (Number(gg.userMgr.getServerData().drawCardUpDailySyncNumMap[cardPoolId] ?? 0) > 0) {
    gg.tzUtils.showToast('每天只能选择一次');
    return;
  }
  const data = { cardPoolId, quality: featuredRarity(cardPoolId), callback };
  ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCardChoosePopup, null, data);
}

/** Shows on a pool's button which plant comes more often out of it, or what kind of plant may. */
export function showFeatured(button: Node, cardPoolId: number): void {
  const plant = Number(gg.userMgr.getServerData().drawCardUpCardIdMap[cardPoolId] ?? 0);
  const head = plant && gg.gameMgr.getPlantPicPath2(plant, EIconPic.plant_head);
  loadIconSprite(button.need('icon'), head || `resComm/textures/loadSp/optional${featuredRarity(cardPoolId)}`);
}
