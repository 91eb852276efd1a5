import { Component } from '#engine';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';

/** Tells the server the player's name and picture, and starts the clock of the player's stamina. */
export class senceScript extends Component {
  static override readonly className: string = 'senceScript';

  override onLoad(): void {
    vq_common.event.on('GET_USERINFO_OK', this, this._upload);
    this.scheduleOnce(() => gg.userMgr.loopCheckSState(), 1);
  }

  override onDestroy(): void {
    vq_common.event.offWithCaller(this);
  }

  private _upload(): void {
    const { nickName = '', avatarUrl = '' } = vq_common.mpsdk.userinfo ?? {};
    vq_common.serverdata.changeUserInfo(nickName, avatarUrl);
  }
}
