import { services } from '#engine';
import { readMap } from '#src/framework/storage/storedMap';
import { vq_common_def_config } from '../names/vq_common_def_config';
import { vq_common } from '../vq_common';

/** The progress of one share key. */
interface Cycle {
  key: string;
  /** Outcomes at the current share point. */
  count: number;
  /** Shares since the cycle began. */
  sharecount: number;
  /** Milliseconds of the server's time. */
  starttime: number;
  sharepointindex: number;
  /**
   * What is offered in turn. The hundreds of a number say what (1 a share, 2 a video), the rest for how many outcomes.
   */
  sharepointlist?: number[];
}

const isVideo = (point: number | undefined) => point !== undefined && point >= 200;

/** Shares and videos take turns, for each key by itself. The device remembers how far they are. */
export class ShareCycles {
  lastTrueShareTime = 0;
  private _cycInfoList: Record<string, Cycle | undefined> = {};
  private _share_cycInfoName = '';
  private _getTrueShareFlag = false;

  init(): void {
    // read before the login, which may bring another game id and a server: neither may change where it is kept
    this._share_cycInfoName = `VQSHARECYCILIST_${vq_common.config.gameid}`;
    this._cycInfoList = readMap(this._share_cycInfoName, services.store);
    vq_common.event.on('EVT_MPSDK_LASTTRUESHARETM_OK', this, (time) => {
      this.lastTrueShareTime = time;
      this._getTrueShareFlag = true;
    });
  }

  /** True after more shares in one cycle than can be real. */
  isFull(key?: string): boolean {
    const cycle = this._updateCyc(key);
    const age = vq_common.servertime.now - cycle.starttime;
    const { DEF_SHARELIMIT_CYCLE, DEF_SHARELIMIT_MAX } = vq_common_def_config;
    return age < DEF_SHARELIMIT_CYCLE && cycle.sharecount > DEF_SHARELIMIT_MAX;
  }

  isShareDue(key?: string): boolean {
    if (this.isFull(key)) return false;
    const cycle = this._cycle(key);
    cycle.sharepointlist ??= vq_common.config.getSharePoint(cycle.key);
    const points = cycle.sharepointlist;
    const point = points[cycle.sharepointindex];
    if (point !== undefined && cycle.count >= point % 100) {
      cycle.sharepointindex = (cycle.sharepointindex + 1) % points.length;
      cycle.count = 0;
      this._write();
    }
    return !isVideo(points[cycle.sharepointindex]);
  }

  count(key: string | undefined, isShare: boolean): void {
    const cycle = this._updateCyc(key);
    cycle.count++;
    if (isShare) cycle.sharecount++;
    this._write();
  }

  private _updateCyc(key?: string): Cycle {
    const cycle = this._cycle(key);
    const { now } = vq_common.servertime;
    if (now - cycle.starttime > vq_common_def_config.DEF_SHARELIMIT_CYCLE) {
      Object.assign(cycle, { sharecount: 0, starttime: now });
      const isKnown = vq_common.config.___UMSConfig && this._getTrueShareFlag;
      if (isKnown) cycle.sharepointlist = vq_common.config.getSharePoint(cycle.key);
      this._write();
    }
    return cycle;
  }

  private _cycle(key = 'default'): Cycle {
    return (this._cycInfoList[key] ??= { key, count: 0, sharecount: 0, starttime: 0, sharepointindex: 0 });
  }

  private _write(): void {
    services.store.setItem(this._share_cycInfoName, JSON.stringify(this._cycInfoList));
  }
}
