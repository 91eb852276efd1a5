import { Node } from '#engine';
import { single } from '#src/framework/single';
import { host } from './host';
import { platform } from './records/current';

/**
 * Says which runtime and system the game runs on. `vq_common.platform` looks for the runtimes' globals instead, so its
 * answers may differ.
 */
export class vq_adapter {
  static get inst(): vq_adapter {
    return single(vq_adapter);
  }

  onWx(): boolean {
    return host.runtime === 'wxgame' && !host.qq;
  }

  onTt(): boolean {
    return host.runtime === 'ttgame';
  }

  onHuaWei(): boolean {
    return host.runtime === 'huaweigame';
  }

  onQQ(): boolean {
    return !!host.qq;
  }

  /** Also true inside the desktop client of a mini-game runtime. */
  onPC(): boolean {
    return platform.isWeb || ['windows', 'macos', 'linux'].includes(host.os);
  }

  onIOS(): boolean {
    return host.os === 'ios';
  }

  onAndroid(): boolean {
    return host.os === 'android';
  }

  onNative(): boolean {
    return host.runtime === 'native';
  }

  onNativeIOS(): boolean {
    return this.onNative() && this.onIOS();
  }

  onNativeAndroid(): boolean {
    return this.onNative() && this.onAndroid();
  }

  stageHeight(): number {
    return host.stageHeight;
  }

  stageWidth(): number {
    return host.stageWidth;
  }

  createBitmap(): Node {
    return new Node();
  }
}
