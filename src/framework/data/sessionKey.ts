import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';

/** The player's session key at the platform, for requests about money. Only WeChat has one, and not on iOS; else "". */
export function getSessionKey(onKey: (key: string) => void, onError?: () => void): void {
  const device = vq_adapter.inst;
  if (device.onIOS() || !device.onWx()) {
    onKey('');
    return;
  }
  vq_common.platform.getCurrentSessionKey().then(onKey, (error) => {
    console.log('sessionKey 获取失败', String(error));
    onError?.();
  });
}
