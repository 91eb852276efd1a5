import { pageValue } from '#src/platform/host';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';

export type RuntimeKey = 'qq' | 'wx_0' | 'wx_1' | 'tt_1';

/** The table archive for this runtime and server. In the browser the page address's second value may name another. */
export function runtimeKey(): RuntimeKey {
  const device = vq_adapter.inst;
  const hint = platform.isWeb ? pageValue(1) : '';
  const byServer = () => ((vq_common.platform.getServerId() ?? 0) <= 1 ? 'wx_0' : 'wx_1');
  if (device.onHuaWei() || hint.includes('hw')) return 'qq';
  if (device.onQQ() || hint.includes('qq')) return 'qq';
  if (device.onWx() || hint.includes('wx')) return byServer();
  if (device.onTt() || hint.includes('tt')) return 'tt_1';
  if (device.onNative() || hint.includes('jsb')) return byServer();
  return 'wx_1';
}
