import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { featuredRarity } from '#src/tables/rows/featured';

/** Lets the player choose, once a day, the plant that comes more often out of a pool. */
export function featurePlant(cardPoolId: number): void {
  if (Number(gg.userMgr.getServerData().drawCardUpDailySyncNumMap[cardPoolId] ?? 0) > 0) {
    gg.tzUtils.showToast('每天只能选择一次');
    return;
  }
  const data = { cardPoolId, quality: featuredRarity(cardPoolId) };
  ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCardChoosePopup, null, data);
}
