import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

/** Shows the next opponent: once a run for free, then for a video or an item. */
export const scout = topic({
  watchRightBtn(): void {
    const { gameMgr } = gg;
    this._onBtSound();
    const found = gameMgr.getRightPreGetInfo();
    if (found) ViewMgr.Inst.showResViewWindow(PanelConfigs.rightPreview, null, found);
    // What the scout is about to bring needn't be paid for.
    else if (gameMgr.isMatching) gg.tzUtils.showToast('请稍后...');
    // A player who comes back to the run doesn't pay again for the same opponent.
    else if (gameMgr.isScouted) this.getModeRightPreData(false);
    else if (gameMgr.getIsFreeWatch()) ViewMgr.Inst.showResViewWindow(PanelConfigs.lookAtRight);
    else {
      gameMgr.setIsFreeWatch(true);
      this.getPreRightPlants(false);
    }
  },

  watchEvent(isPaid: boolean): void {
    if (isPaid) this.getPreRightPlants(true);
    else this.watchRightBtn();
  },

  getPreRightPlants(isPaid: boolean): void {
    gg.gameMgr.isScouted = true;
    gg.gameMgr.keepRun();
    this.getModeRightPreData(isPaid);
  },

  /** Updates the button and its mark: free, or for a video. */
  updateWatchPreState(): void {
    const button = this.mainNode.need('watchPreNode');
    const { gameMgr, userMgr } = gg;
    button.active = userMgr.getAllRoundNum() > 0;
    const isKnown = gameMgr.isScouted || !!gameMgr.getRightPreGetInfo();
    button.need('mfk').active = !isKnown && !gameMgr.getIsFreeWatch();
    button.need('kgg').active = !isKnown && gameMgr.getIsFreeWatch();
  },
});
