import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { CLICK_SOUND } from '#src/ui/base/BaseClass';

/**
 * Closes the welfare centre once the page to which it has led the player is shown, with the sound of its close button.
 * The new page covers it, so that it needs no closing animation.
 */
export function leaveCentre(error?: Error): void {
  if (error) return;
  gg.audioMgr?.playEffect(CLICK_SOUND);
  gg.panelRouter.hide({ panel: PanelConfigs.welfareCenter });
}
