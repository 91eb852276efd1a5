import { convertPoint } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { topic } from './topic';

const POINTER_SECONDS = 3;
const [FIRST_RUN, LAST_RUN] = [2, 6];
const TROPHY_RUNS = 4;

/** While the player does nothing, a finger points at what could be next. */
export const hints = topic({
  _mainCheckOver(): void {
    if (this.isValid) this.scheduleOnce(this._checkFiger, POINTER_SECONDS);
  },

  _checkFiger(): void {
    const { panelRouter, userMgr } = gg;
    const runs = userMgr.getAllRoundNum();
    const isAlone = panelRouter.getShowPanel().join() === PanelConfigs.mainUiPanel.prefabPath;
    const finger = this.at('finger');
    finger.active = isAlone && runs >= FIRST_RUN && runs <= LAST_RUN && !userMgr.is011PrePlayer();
    const trophies = this.at('btnTrophy');
    const isTrophy = runs >= TROPHY_RUNS && trophies.active && this.isRed('btnTrophy');
    const target = isTrophy ? trophies : this.at('btnMaoXian');
    finger.scale = isTrophy ? 0.8 : 1;
    finger.position = convertPoint(target, finger.parent!);
  },

  hideFinger(): void {
    this.at('finger').active = false;
  },

  /** Whatever opens, the hints go. */
  clearFigerTimer(): void {
    this.unschedule(this._checkFiger);
    this.hideFinger();
  },
});
