import type { OperationsMap } from '#src/network/messages/http';
import { platform } from '../records/current';
import { vq_common } from '../vq_common';

/** An ad unit as the configuration names it. */
export interface AdUnit {
  code: string;
  channel: string;
  /** Seconds between refreshes. */
  adIntervals?: number;
}

/**
 * The operations configuration: a flat map of texts by which the operators switch features and set limits.
 * Every getter answers its default until the map arrives, and for each key that it lacks or leaves empty.
 */
export abstract class OperationsConfig {
  /** The map as it came; null until then. */
  ___UMSConfig: OperationsMap | null = null;

  _setUMSConfig(map: OperationsMap): void {
    this.___UMSConfig = map;
    console.log('vq_common_config::_setUMSConfig->', JSON.stringify(map));
    vq_common.event.event('EVT_MPSDK_UMSCONFIG_OK', map);
  }

  /** The value for the player's server; else that of server 201, which the newer servers share; else the general one. */
  _getConfigWithServer(key: string): string | undefined {
    const map = this.___UMSConfig;
    if (!map) return undefined;
    const server = vq_common.platform.getServerId();
    const own = map[`${key}_${server}`];
    if (own) return own;
    const isOld = platform.oldServer && (server ?? 0) <= 1;
    return (!isOld && map[`${key}_201`]) || map[key] || undefined;
  }

  protected text(key: string, otherwise = ''): string {
    return this._getConfigWithServer(key) ?? otherwise;
  }

  /** Returns a number of the map, or `otherwise` when the text is missing or no number. */
  protected number<T extends number | null>(key: string, otherwise: T): number | T {
    const value = Number.parseFloat(this.text(key));
    return Number.isNaN(value) ? otherwise : value;
  }

  protected flag(key: string): boolean {
    return Number(this.text(key)) === 1;
  }

  protected list(key: string): string[] {
    const value = this.text(key);
    return value ? value.split(',') : [];
  }
}
