import { single } from '#src/framework/single';
import type { ClientMessage } from '#src/network/proto/classes';
import { platform } from '#src/platform/records/current';
import { type IsFor, Net, type ReplyCallback } from './Net';

/** The connections to the socket server; the game uses the one with id 0. Answers come as events of the main bus. */
export class NetMgr {
  static get instance(): NetMgr {
    return single(NetMgr);
  }

  private readonly _channels = new Map<number, Net>();

  addNet(id = 0): void {
    if (this._channels.has(id)) return;
    const net = new Net();
    net.init({ url: platform.socketUrl });
    this._channels.set(id, net);
  }

  /** Forgets a connection without closing it. */
  removeNet(id = 0): void {
    this._channels.delete(id);
  }

  connect(id = 0): boolean {
    return this._channels.get(id)?.connect() ?? false;
  }

  /** Sends a message; false when it was lost. */
  send(message: ClientMessage, id = 0): boolean {
    return this._channels.get(id)?.send(message) ?? false;
  }

  /** Called after the login: sends the messages that have waited for it. */
  checkRequest(id = 0): void {
    this._channels.get(id)?.checkRequest();
  }

  request(message: ClientMessage, callback: ReplyCallback, target: object | null = null, id = 0, isFor?: IsFor): void {
    this._channels.get(id)?.request(message, callback, target, isFor);
  }

  requestUnique(message: ClientMessage, callback: ReplyCallback, target: object | null = null, id = 0): boolean {
    return this._channels.get(id)?.requestUnique(message, callback, target) ?? false;
  }

  close(code?: number, reason?: string, id = 0): void {
    this._channels.get(id)?.close(code, reason);
  }
}
