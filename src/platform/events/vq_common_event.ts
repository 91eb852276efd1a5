import { guarded } from '#engine';
import type { OperationsMap } from '#src/network/messages/http';
import type { vq_common_ad_rewardinfo } from '../adapters/requests';

/** The platform's events with their single value. */
export interface SdkEvents {
  /** The runtime's show options in a list of one; nothing in the browser. */
  EVT_PLATFORM_ONSHOW: [options?: readonly unknown[]];
  EVT_PLATFORM_ONHIDE: [options?: readonly unknown[]];
  EVT_MPSDK_UMSCONFIG_OK: [map: OperationsMap];
  /** The platform login is done and the open id known. */
  EVT_MPSDK_ACCOUNT_OK: [];
  /** Milliseconds of the player's last real share. */
  EVT_MPSDK_LASTTRUESHARETM_OK: [time: number];
  EVT_SD_VERSION_OK: [save: { version: number; server_time: number; code?: number }];
  /** The stored player record, or null for a new player. */
  EVT_SD_SERVERDATA_OK: [record: Record<string, unknown> | null];
  GETUSERDATAOK: [];
  GET_USERINFO_OK: [];
  EVT_LOGIN_SUCCESS: [];
  EVT_LOGIN_FAIL: [];
  EVT_CREATEUSERINFOBUTTON: [];
  EVT_VIDEO_SUCCESS: [];
  EVT_VIDEO_END: [request: vq_common_ad_rewardinfo];
  EVT_SHARE_SUCCESS: [];
  /** A video is answered with the cross-promotion panel instead. */
  VIDEO_LOAD_ERR: [request: { serial?: number; success?: () => void; fail?: () => void; closed?: () => void }];
  MEMORY_WAINING: [];
}

export type SdkEvent = keyof SdkEvents;

interface Entry {
  caller: object | null;
  // biome-ignore lint/complexity/noBannedTypes: `on` has checked it against the event's own signature
  listener: Function;
  once: boolean;
}

/** The platform's own bus. Unlike the game's main bus it takes the caller before the listener. */
export class vq_common_event {
  readonly EVT_PLATFORM_ONSHOW = 'EVT_PLATFORM_ONSHOW';
  readonly EVT_PLATFORM_ONHIDE = 'EVT_PLATFORM_ONHIDE';
  readonly EVT_MPSDK_UMSCONFIG_OK = 'EVT_MPSDK_UMSCONFIG_OK';
  readonly EVT_MPSDK_ACCOUNT_OK = 'EVT_MPSDK_ACCOUNT_OK';
  readonly EVT_MPSDK_LASTTRUESHARETM_OK = 'EVT_MPSDK_LASTTRUESHARETM_OK';
  readonly EVT_SD_VERSION_OK = 'EVT_SD_VERSION_OK';
  readonly EVT_SD_SERVERDATA_OK = 'EVT_SD_SERVERDATA_OK';
  readonly GETUSERDATAOK = 'GETUSERDATAOK';
  readonly GET_USERINFO_OK = 'GET_USERINFO_OK';
  readonly EVT_LOGIN_SUCCESS = 'EVT_LOGIN_SUCCESS';
  readonly EVT_LOGIN_FAIL = 'EVT_LOGIN_FAIL';
  readonly EVT_CREATEUSERINFOBUTTON = 'EVT_CREATEUSERINFOBUTTON';
  readonly EVT_VIDEO_SUCCESS = 'EVT_VIDEO_SUCCESS';
  readonly EVT_VIDEO_END = 'EVT_VIDEO_END';
  readonly EVT_SHARE_SUCCESS = 'EVT_SHARE_SUCCESS';
  readonly VIDEO_LOAD_ERR = 'VIDEO_LOAD_ERR';
  readonly MEMORY_WAINING = 'MEMORY_WAINING';

  /** Listeners by event, the oldest first. */
  private readonly _entries = new Map<string, Entry[]>();

  /**
   * Adds a listener. If the same caller and listener were added before, the new entry replaces that one and becomes the
   * newest.
   */
  on<K extends SdkEvent, C extends object | null>(
    name: K,
    caller: C,
    listener: (this: C, ...value: SdkEvents[K]) => void,
  ): this {
    return this._add(name, { caller, listener, once: false });
  }

  once<K extends SdkEvent, C extends object | null>(
    name: K,
    caller: C,
    listener: (this: C, ...value: SdkEvents[K]) => void,
  ): this {
    return this._add(name, { caller, listener, once: true });
  }

  off<K extends SdkEvent, C extends object | null>(
    name: K,
    caller: C,
    listener: (this: C, ...value: SdkEvents[K]) => void,
  ): this {
    this._keep(name, (entry) => entry.caller !== caller || entry.listener !== listener);
    return this;
  }

  offWithCaller(caller: object): void {
    for (const name of this._entries.keys()) this._keep(name, (entry) => entry.caller !== caller);
  }

  offAll(name?: SdkEvent): this {
    if (name) this._entries.delete(name);
    return this;
  }

  hasListener(name: SdkEvent): boolean {
    return !!this._entries.get(name)?.length;
  }

  /** Calls the event's listeners, the newest first, and returns whether there were any. */
  event<K extends SdkEvent>(name: K, ...value: SdkEvents[K]): boolean {
    const entries = [...(this._entries.get(name) ?? [])].reverse();
    let heard = false;
    for (const entry of entries) {
      if (!this._entries.get(name)?.includes(entry)) continue;
      // gone before the call, so that a listener that raises the event again isn't called twice
      if (entry.once) this._keep(name, (other) => other !== entry);
      heard = true;
      guarded(`sdk event ${name}`, () => entry.listener.apply(entry.caller, value));
    }
    return heard;
  }

  private _add(name: string, entry: Entry): this {
    this._keep(name, (other) => other.caller !== entry.caller || other.listener !== entry.listener);
    this._entries.set(name, [...(this._entries.get(name) ?? []), entry]);
    return this;
  }

  private _keep(name: string, test: (entry: Entry) => boolean): void {
    const entries = this._entries.get(name);
    if (entries) this._entries.set(name, entries.filter(test));
  }
}
