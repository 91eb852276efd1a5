import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

/** Back to the lobby in the middle of a fight, which begins anew when the player returns. */
export const leaving = topic(['isCanCLick'], {
  onBtnBack(): void {
    if (this.isGameOver || !this.isCanCLick || this.refusesToLeave()) return;
    gg.audioMgr?.playEffect(SoundConfig.btn);
    this._leave();
  },

  /** In the middle of a skill nobody leaves. It only ends when the game goes on, also for who has paused it. */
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
