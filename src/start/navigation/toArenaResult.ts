import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PanelData } from '#src/framework/panels/PanelData';
import { ViewMgr } from './ViewMgr';

/** Shows the result with which every match ends. If it can't be shown, the player leaves the mode at once. */
export function toArenaResult(result: PanelData['pvpResult']): void {
  ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpResult, (error) => error && result.mode.leave(), result);
}
