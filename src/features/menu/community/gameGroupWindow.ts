import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { GameClubMgr } from './GameClubMgr';
import { showGroupCodes } from './groupCodes';

const OPENED = 20907;

/** The codes of the player groups, in the phone apps. */
export class gameGroupWindow extends PopupPanel {
  static override readonly className: string = 'gameGroupWindow';
  protected override readonly panel = PanelConfigs.gameGroupWindow;

  protected override fill(): void {
    vq_common.mpsdk.reportEvent(OPENED);
    showGroupCodes(this);
    GameClubMgr.inst.noteEntered();
  }
}
