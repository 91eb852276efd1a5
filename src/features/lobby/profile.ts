import { convertPoint, services } from '#engine';
import { vq_common } from '#src/platform/vq_common';
import { isAlone } from './hints';
import { topic } from './topic';

/** Some runtimes tell who plays only after a tap on an unseen button of theirs. It lies over the player's picture. */
export const profile = topic(['getInfoBtn'], {
  _offerProfile(): void {
    if (vq_common.mpsdk.userinfo?.avatarUrl) return;
    const { height, width, window } = services.screen;
    const scale = window.height / height;
    const head = this.at('head');
    // Measured from the middle of the screen.
    const { x, y } = convertPoint(head, this.node);
    // The runtime's button is gone once it was tapped.
    const end = (): void => {
      this.getInfoBtn = null;
    };
    vq_common.platform.authPlatform({
      creatWxButton: true,
      pos: { x: ((width - head.width) / 2 + x) * scale, y: ((height - head.height) / 2 - y) * scale },
      size: { w: head.width * scale, h: head.height * scale },
      success: () => {
        end();
        vq_common.event.event('GET_USERINFO_OK');
      },
      fail: end,
      callBackWxBtn: (button) => {
        this.getInfoBtn = button;
        if (!this.isValid) this._dropInfoBtn();
        else if (!isAlone()) this._hideInfoBtn();
      },
    });
  },

  _showInfoBtn(): void {
    if (isAlone()) this.getInfoBtn?.show();
  },

  _hideInfoBtn(): void {
    this.getInfoBtn?.hide();
  },

  _dropInfoBtn(): void {
    this.getInfoBtn?.destroy();
    this.getInfoBtn = null;
  },
});
