import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import type { BackMainOptions } from '#src/start/navigation/LobbyNavigation';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

/** Leaves for the lobby. The run is kept. */
export const leaving = topic(['gameFightCom', 'isCanCLick'], {
  onBtnBack(): void {
    if (!this.isCanCLick || !gg.gameMgr.getLocalInitOver()) return;
    gg.userMgr.guide_for_unforce = false;
    this.gameFightCom?.resumGame();
    this.isCanCLick = false;
    this._onBtSound();
    vq_common.platform.stopRecordVideo();
    void gg.tzUtils.showBlock();
    gg.tzUtils.showCommonAni(false, () => this.aniOverBackMain(null, { isGameOver: true }));
  },

  /** Called with the curtain closed. If `then` is given, that has to open it again. */
  aniOverBackMain(then?: (() => void) | null, options?: BackMainOptions): void {
    const { gameMgr } = gg;
    this.isCanCLick = true;
    gameMgr.finishPreparation();
    gameMgr.setOpenAniOver(false);
    ViewMgr.Inst.backMain(() => this.backMainContinue(then), options);
  },

  backMainContinue(then?: (() => void) | null): void {
    if (then) then();
    else gg.tzUtils.showCommonAni(true, () => gg.tzUtils.hideBlock());
  },

  /** Removes the panel's listeners and the fight's screen. */
  clearALL(): void {
    this.removeEvent();
    this.fightContent.destroyAllChildren();
    this.gameFightCom = null;
  },
});
