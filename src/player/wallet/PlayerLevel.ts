import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { raised } from '../record/experience';
import type { UserExpInfo } from '../record/ServerRecord';
import { topic } from '../topic';

/** Events that are reported to the native host app. */
export enum HostReport {
  roleCreated = 2,
  gameEntered = 3,
  levelUp = 4,
}

/** Level and experience. */
export const playerLevel = topic({
  /** Returns a copy of the player's level and experience. */
  getPlayerData(): UserExpInfo {
    return { ...this.getServerData().userExpInfo };
  },

  /** Updates the player's level and experience; values that are missing stay as they are. */
  updatePlayData(level?: number | null, exp?: number | null, needExp?: number | null): void {
    const current = this.getPlayerData();
    if (level == null) gg.eventManager.emit('UnlockBuffCardRedPoint');
    this.getServerData().userExpInfo = this._checkExp({
      userRating: level ?? current.userRating,
      userExp: exp ?? current.userExp,
      needExp: needExp ?? current.needExp,
    });
    gg.eventManager.emit('UserExpChange');
  },

  /** Raises the level as far as the experience goes. */
  _checkExp(info: UserExpInfo): UserExpInfo {
    const risen = raised(info, serverTables.allConfigData?.expConfig);
    for (let level = info.userRating + 1; level <= risen.userRating; level++) {
      gg.gameMgr.addLvUpNum(1);
      this.submitExtra(HostReport.levelUp, level);
    }
    return risen;
  },

  submitExtra(kind: HostReport, level?: number): void {
    const roleLevel = level ?? this.getServerData().userExpInfo.userRating;
    const { openid, userinfo } = vq_common.mpsdk;
    const param = JSON.stringify({ dataType: kind, roleID: openid, roleName: userinfo?.nickName, roleLevel });
    vq_common.platform.callBridge({ cmd: 'submitExtra', param });
  },
});
