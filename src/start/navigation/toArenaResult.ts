import { changeRewardType } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PanelData } from '#src/framework/panels/PanelData';
import { ViewMgr } from './ViewMgr';

/**
 * Shows the result with which every match ends, and which credits the rewards. If it can't be shown, the player leaves
 * the mode at once, and has the rewards all the same.
 */
export function toArenaResult(result: PanelData['pvpResult']): void {
  const { awards, hasAwards, mode } = result;
  const leave = (): void => {
    if (!hasAwards) gg.userMgr.batchUpdateCurrency(changeRewardType(awards), mode.source);
    mode.leave();
  };
  ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpResult, (error) => error && leave(), result);
}
