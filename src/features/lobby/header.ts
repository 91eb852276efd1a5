import { gg } from '#src/framework/gg';
import { askLater } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { setProgress, setText } from '#src/ui/kit/fill';
import { topic } from './topic';

const KNOWN_NAME = 'historyName';

/** The player's name, picture and level. */
export const header = topic({
  refreshUserInfo(): void {
    const { nickName, avatarUrl } = vq_common.mpsdk.userinfo ?? {};
    const name = nickName || '匿名玩家';
    setText(this.at('userNameLabel'), name);
    if (name !== gg.storage.getItem(KNOWN_NAME)) {
      vq_common.mpsdk.tdReportUserSet({ nick_name: name });
      gg.storage.setItem(KNOWN_NAME, name);
    }
    void this.at('headIcon').needComponent(HeadIcon).setData(avatarUrl, gg.userMgr.userWearHeadBoxId);
  },

  refreshPlayer(): void {
    const { userRating, userExp, needExp } = gg.userMgr.getPlayerData();
    const bar = this.at('playerProgress');
    setText(this.at('playLv'), `Lv.${userRating}`);
    setProgress(bar, needExp > 0 ? userExp : 1, needExp > 0 ? needExp : 1);
    if (needExp <= 0) setText(bar, '已满级');
  },

  async _checkHeadBox(): Promise<void> {
    const frames = await gg.userMgr.getAvatarFrameData();
    if (!frames && this.isValid) askLater(this._checkHeadBox, this);
    if (frames && gg.userMgr.isPlayerGetNewAvatarFrame(frames.userHeadBoxSet))
      gg.eventManager.emit('OnUpdateRedPot', { avatarFrameRed: true });
  },
});
