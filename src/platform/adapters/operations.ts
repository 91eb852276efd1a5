import { guarded, services } from '#engine';
import type { OperationsMap } from '#src/network/messages/http';
import { vq_common_def_report } from '../names/vq_common_def_report';
import { platform } from '../records/current';
import { mpsdk } from '../sdk/current';
import { vq_common } from '../vq_common';
import type { vq_common_mpsdk_getsafeinfo } from './requests';
import type { vq_platform_interface } from './vq_platform_interface';

const RETRY_MS = 1000;

/**
 * Fetches the operations configuration. The login waits for it, so a failed request is sent again. `arrived` may act on
 * the map before anybody else hears of it.
 */
export async function askOperations(
  adapter: vq_platform_interface,
  gameId: string,
  arrived?: (map: OperationsMap) => void,
): Promise<void> {
  const started = services.wall.now();
  const report = (ok: string) =>
    adapter.reportEvent(vq_common_def_report.REPORT_PLATFORMCONFIG_OK, ok, String(services.wall.now() - started));
  try {
    const map = await mpsdk.Hack.getOpenLevel(platform.version, gameId);
    if (!map) throw new Error('no map');
    console.log('vq_common_mpsdk::_getUMSConfig->获取到运营配置信息:', JSON.stringify(map));
    guarded('operations configuration', () => arrived?.(map));
    guarded('operations configuration', () => vq_common.config._setUMSConfig(map));
    report('1');
  } catch (error) {
    console.error('vq_common_mpsdk::_getUMSConfig->无法拿到运营配置信息', String(error));
    report('0');
    services.wall.setTimeout(() => askOperations(adapter, gameId, arrived), RETRY_MS);
  }
}

/** What the operators say of the store reviewers' region. */
export function answerSafe(info?: vq_common_mpsdk_getsafeinfo): boolean {
  const map = vq_common.config.___UMSConfig;
  const isSafe = !map?.status || String(map.level) === '2';
  info?.complete?.(isSafe);
  return isSafe;
}
