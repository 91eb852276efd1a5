import { single } from '#src/framework/single';
import { ModeHubs } from './ModeHubs';

/**
 * Opens every panel and every mode. Its methods stand, by topic, in `PanelOpener`, `LobbyNavigation`,
 * `GuideNavigation`, `PopupNavigation`, `ModeEntry` and `ModeHubs`.
 */
export class ViewMgr extends ModeHubs {
  static get Inst(): ViewMgr {
    return single(ViewMgr);
  }
}

/** Short for files that open many panels. */
export const open: ViewMgr['showResViewWindow'] = (...request) => ViewMgr.Inst.showResViewWindow(...request);
