import { gg } from '#src/framework/gg';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';

/** Apps of ByteDance may list the game at their side, and reward who comes from there. */
export class Sidebar {
  isThere = false;
  private _isTold = false;

  /** Calls back when it has turned up. */
  look(found: () => void): void {
    if (this.isThere || !vq_adapter.inst.onTt() || gg.userMgr.isRewardTT()) return;
    vq_common.platform.checkScene('sidebar').then(
      (isThere) => {
        if (!isThere || this.isThere) return;
        this.isThere = true;
        found();
      },
      (error) => {
        gg.logger.log('sidebar', String(error));
        // The lobby looks again and again.
        if (!this._isTold) gg.tzUtils.showToast('跳转失败');
        this._isTold = true;
      },
    );
  }
}
