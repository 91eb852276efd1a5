import { guarded, services } from '#engine';
import { inTime } from '#src/framework/loading/inTime';
import type { OperationsMap } from '#src/network/messages/http';
import { vq_common_def_report } from '../names/vq_common_def_report';
import { platform } from '../records/current';
import { mpsdk } from '../sdk/current';
import { vq_common } from '../vq_common';
import { reasonOf } from './reasonOf';
import type { vq_common_mpsdk_getsafeinfo } from './requests';
import type { vq_platform_interface } from './vq_platform_interface';

interface Way {
  /** Called with the map before anybody else gets it. */
  arrived?(map: OperationsMap): void;
  /** Called once everybody has it, and so has the last word. */
  known?(map: OperationsMap): void;
  /** A map without this key isn't ready yet. */
  needs?: string;
  retryMs?: number;
  step?(step: 'asked' | 'answered' | 'failed', error?: unknown): void;
}

/** Fetches the operations configuration. The login waits for it, so a failed request is sent again. */
export async function askOperations(adapter: vq_platform_interface, gameId: string, way: Way = {}): Promise<void> {
  const { needs, retryMs = 1000 } = way;
  const started = services.wall.now();
  const report = (ok: string) =>
    adapter.reportEvent(vq_common_def_report.REPORT_PLATFORMCONFIG_OK, ok, String(services.wall.now() - started));
  const again = () => services.wall.setTimeout(() => askOperations(adapter, gameId, way), retryMs);
  try {
    way.step?.('asked');
    const map = await inTime(mpsdk.Hack.getOpenLevel(platform.version, gameId), 'operations configuration');
    if (!map) throw new Error('no map');
    console.log('vq_common_mpsdk::_getUMSConfig->获取到运营配置信息:', JSON.stringify(map));
    if (needs && !map[needs]) {
      again();
      return;
    }
    guarded('operations configuration', () => way.arrived?.(map));
    guarded('operations configuration', () => vq_common.config._setUMSConfig(map));
    guarded('operations configuration', () => way.known?.(map));
    way.step?.('answered');
    report('1');
  } catch (error) {
    console.error('vq_common_mpsdk::_getUMSConfig->无法拿到运营配置信息', reasonOf(error));
    way.step?.('failed', error);
    report('0');
    again();
  }
}

/** Answers `safe` by what the operations configuration says of the store reviewers' region. */
export function answerSafe(info?: vq_common_mpsdk_getsafeinfo): boolean {
  const map = vq_common.config.___UMSConfig;
  const isSafe = !map?.status || String(map.level) === '2';
  info?.complete?.(isSafe);
  return isSafe;
}
