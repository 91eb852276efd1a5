import { single } from '#src/framework/single';
import { ModeHubs } from './ModeHubs';

/**
 * The one way to every panel and every mode. By topic: `PanelOpener`, `LobbyNavigation`, `GuideNavigation`,
 * `PopupNavigation`, `ModeEntry`, `ModeHubs`.
 */
export class ViewMgr extends ModeHubs {
  static get Inst(): ViewMgr {
    return single(ViewMgr);
  }
}
