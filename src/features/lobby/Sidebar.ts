import { gg } from '#src/framework/gg';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';

/** Apps of ByteDance may list the game in their sidebar; players who come from there get a reward. */
export class Sidebar {
  isThere = false;
  private _isTold = false;

  /** Asks the host app whether it has a sidebar, and calls `found` if it has. */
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
        // The lobby calls this again and again, but the player is told only once.
        if (!this._isTold) gg.tzUtils.showToast('跳转失败');
        this._isTold = true;
      },
    );
  }
}
