import { single } from '#src/framework/single';
import { EventManager } from './EventManager';
import type { LoginEvents } from './GameEvents';

type Callback<K extends keyof LoginEvents> = (...value: LoginEvents[K]) => void;

/** The small second bus of the login and the dispatch missions. Mind the order: the target comes before the callback. */
export class EventMgr {
  static get Inst(): EventMgr {
    return single(EventMgr);
  }

  private readonly _bus = new EventManager<LoginEvents>();

  hasListener(name: keyof LoginEvents): boolean {
    return this._bus.has(name);
  }

  event<K extends keyof LoginEvents>(name: K, ...value: LoginEvents[K]): true {
    this._bus.emit(name, ...value);
    return true;
  }

  on<K extends keyof LoginEvents>(name: K, target: object, callback: Callback<K>): Callback<K> {
    this._bus.on(name, callback, target);
    return callback;
  }

  once<K extends keyof LoginEvents>(name: K, target: object, callback: Callback<K>): void {
    this._bus.onOnce(name, callback, target);
  }

  off<K extends keyof LoginEvents>(name: K, target: object, callback: Callback<K>): void {
    this._bus.off(name, callback, target);
  }

  offAllCaller(target: object): void {
    this._bus.offTarget(target);
  }

  /** Never removes anything: each listener belongs to somebody who still waits for it. */
  offAll(): void {
    console.error('EventMgr::offAll is not implemented on this engine');
  }
}
