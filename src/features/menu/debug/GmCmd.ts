import { services, wait } from '#engine';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { Fields } from '#src/network/messages/requests/index';
import { lookUp } from '#src/network/requests/askServer';
import { host } from '#src/platform/host';
import { platform } from '#src/platform/records/current';

type GmPath = 'gm/addUserInfo' | 'gm/clearUserData' | 'gm/addUserAllCard' | 'gm/addUserAllTalent';

/** Time that a tester gets to read what has happened. */
const READING_MS = 1500;

/** What both debug panels can do. */
export class GmCmd {
  static get Inst(): GmCmd {
    return single(GmCmd);
  }

  /** In the tower, multiplies what the two buttons that strengthen a plant add. */
  debugProgressScale = 1;

  /** Deletes the player's data and restarts the game, which then makes a new player. */
  async onResetOnline(): Promise<void> {
    if (platform.debug && !platform.isWeb) {
      gg.tzUtils.showToast('非线上，删除即重置');
      return;
    }
    await lookUp('gm/clearUserData', {});
    gg.userMgr.saveDataClear();
    services.store.clear();
    gg.tzUtils.showToast('已重置，请重新进入！');
    await gg.tzUtils.blockWhile(() => wait(READING_MS));
    host.reload();
  }

  /** Asks the server, and says whether it has done so. */
  async ask<P extends GmPath>(path: P, fields: Fields<P>, done: string): Promise<void> {
    const reply = await lookUp(path, fields);
    gg.tzUtils.showToast(reply ? done : '添加失败');
  }
}
