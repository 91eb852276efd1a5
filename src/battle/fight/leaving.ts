import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

/** Leaves for the lobby in the middle of a fight, which starts over when the player returns. */
export const leaving = topic(['isCanCLick'], {
  onBtnBack(): void {
    if (this.isGameOver || !this.isCanCLick || this.refusesToLeave()) return;
    gg.audioMgr?.playEffect(SoundConfig.btn);
    this._leave();
  },

  /** The player can't leave in the middle of a skill. A paused game goes on, as the skill would never end otherwise. */
  refusesToLeave(): boolean {
    if (!gg.gameMgr.battle.isActionBegin()) return false;
    this.resumGame();
    gg.tzUtils.showToast('技能进行中，请稍后再试');
    return true;
  },

  _leave(): void {
    const { gameMgr, tzUtils, userMgr } = gg;
    userMgr.guide_for_unforce = false;
    this.resumGame();
    this.isCanCLick = false;
    this.fight?.stop();
    vq_common.platform.stopRecordVideo();
    void tzUtils.showBlock();
    tzUtils.showCommonAni(false, () => {
      gameMgr.setOpenAniOver(false);
      ViewMgr.Inst.backMain(() => tzUtils.showCommonAni(true, () => tzUtils.hideBlock()), { isGameOver: true });
    });
  },
});
