import { platform } from '../records/current';
import { vq_adapter } from '../vq_adapter';
import { vq_common } from '../vq_common';
import { ShareConfig } from './ShareConfig';

/** Settings for payment, the state of the servers, and single accounts. */
export abstract class ServerStateConfig extends ShareConfig {
  /** Ids of reports that are held back, built at the first call that finds them in the map, and then kept. */
  private _reportFilter: { ids: Set<string>; ranges: [number, number][] } | null = null;

  getUms_PayOpen(): boolean {
    const device = vq_adapter.inst;
    if (!device.onIOS()) return true;
    if (device.onWx()) return this.getUms_IOS_PayOpen();
    return !device.onQQ();
  }

  getUms_IOS_PayOpen(): boolean {
    const { state, isListed } = this._versionState();
    return !isListed || ['1', '2', '3'].includes(state);
  }

  /** True when this version of the game plays on the test server. */
  getUms_ISConnectTest(): boolean {
    const { state, isListed } = this._versionState();
    return isListed && (state === '0' || state === '2');
  }

  getUms_LocalServer(): boolean {
    const { state, isListed } = this._versionState();
    return isListed && state === '3';
  }

  /** True while the servers are closed for maintenance. Testers get in, but without storage. */
  getUms_StopServer(): boolean {
    const { state, isListed } = this._versionState();
    if (!isListed) return false;
    const { openid } = vq_common.mpsdk;
    if (openid && this.getOpenTestID().includes(openid)) {
      platform.isOpenServerSave = false;
      return false;
    }
    return state === '-1';
  }

  getUms_IS_TT_IOS(): boolean {
    return vq_adapter.inst.onTt() && vq_adapter.inst.onIOS();
  }

  get mallDayPayLimitNum(): number {
    return this.number('ShopPayOpen', 3);
  }

  getOpenTestID(): string[] {
    return this.list('testid');
  }

  getBanId(): string[] {
    return this.list('Ban');
  }

  checkWhiteList(openid?: string | null): boolean {
    if (!openid) {
      console.log('checkWhiteList  error: openid not exsit, please check.');
      return false;
    }
    try {
      const list: unknown = JSON.parse(this.___UMSConfig?.White_list || '[]');
      return Array.isArray(list) && list.includes(openid);
    } catch {
      return false;
    }
  }

  /** Are reports with this id held back? */
  getReportFilter(id: string): boolean {
    const items = this.list('reportfilter');
    if (!this._reportFilter && items.length > 0) {
      const pairs = items.filter((item) => item.includes('~')).map((item) => item.split('~').map(Number));
      this._reportFilter = {
        ids: new Set(items.filter((item) => !item.includes('~'))),
        ranges: pairs.filter((pair) => pair.length === 2).map(([a, b]) => [Math.min(a!, b!), Math.max(a!, b!)]),
      };
    }
    if (!this._reportFilter) return false;
    const { ids, ranges } = this._reportFilter;
    return ids.has(id) || ranges.some(([from, to]) => from <= Number(id) && Number(id) <= to);
  }

  /** Returns the state of the servers and shops, and whether the game's version is among those that it is meant for. */
  private _versionState(): { state: string; isListed: boolean } {
    const [state = '', versions = ''] = this.text('IOS_Pay', '0|0.0.3,0.0.2').split('|');
    return { state, isListed: versions.split(',').includes(platform.version) };
  }
}
