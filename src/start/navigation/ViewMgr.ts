import { ModeHubs } from './ModeHubs';

/**
 * The one way to every panel and every mode. By topic: `PanelOpener`, `LobbyNavigation`, `GuideNavigation`,
 * `PopupNavigation`, `ModeEntry`, `ModeHubs`.
 */
export class ViewMgr extends ModeHubs {
  private static _inst: ViewMgr | null = null;

  static get Inst(): ViewMgr {
    return (ViewMgr._inst ??= new ViewMgr());
  }

  /** Every start of the game begins with a new one. */
  static forget(): void {
    ViewMgr._inst = null;
  }
}
