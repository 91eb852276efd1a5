import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PanelData } from '#src/framework/panels/PanelData';
import { ViewMgr } from './ViewMgr';

/** Every match ends here. A result that can't be shown keeps nobody from leaving. */
export function toArenaResult(result: PanelData['pvpResult']): void {
  ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpResult, (error) => error && result.mode.leave(), result);
}
