import { guarded, once, services } from '#engine';
import { gg } from '#src/framework/gg';
import { vq_common } from '../../vq_common';
import { ask } from './ask';
import type { MiniGameRuntime } from './Runtime';

const READ_MS = 1500;

/** Handles the updates of the game that the runtime finds. */
export class UpdateChecker {
  constructor(private readonly runtime: MiniGameRuntime) {}

  init(): void {
    const manager = this.runtime.getUpdateManager?.();
    if (!manager) return;
    manager.onCheckForUpdate((result) => console.log('小游戏是否有新版本：', result));
    const apply = once(() => manager.applyUpdate());
    // the old version can't go on, whatever the player presses
    manager.onUpdateReady(() => {
      // the restart may come without a hide event, and the player goes on from what has been uploaded
      if (gg.userMgr.isLoaded) guarded('upload before an update', () => gg.userMgr.checkOnHide());
      const texts = { title: '更新提示', content: '新版本已经准备好，是否重启应用？' };
      ask(this.runtime, 'showModal', texts).then(apply, apply);
    });
    manager.onUpdateFailed(
      once(() => {
        vq_common.platform.showToast('新版本下载失败，请重试');
        services.wall.setTimeout(() => vq_common.platform.exit(), READ_MS);
      }),
    );
  }
}
