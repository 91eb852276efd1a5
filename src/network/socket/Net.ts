import { guarded, services, type WallTimer } from '#engine';
import { gg } from '#src/framework/gg';
import { type ClientMessage, messageId, type ServerMessage } from '#src/network/proto/classes';
import { ExternalMessage } from '#src/network/proto/messages';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import { ProtoEventS2C, type ServerAnswer, type ServerEvent } from '#src/network/proto/ProtoEventS2C';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { ProtoMsgId } from '#src/network/proto/ProtoMsgId';
import { vq_adapter } from '#src/platform/vq_adapter';
import { NetState } from './NetState';
import type { BaseSock, ConnectOptions } from './transports/BaseSock';
import { QQSock, TTSock, WeChatSock } from './transports/runtimes';
import { WebSock } from './transports/WebSock';

export type ReplyCallback = (answer: ServerAnswer) => void;
/** Recognises the reply to this request among those to others of its kind. */
export type IsFor = (reply: object) => boolean;

/** A message that waits to be sent, for its reply, or for both. */
interface Pending {
  data: ClientMessage;
  cmd?: number;
  callFunc?: ReplyCallback;
  target?: object | null;
  isFor?: IsFor;
}

/** One connection that is kept alive and comes back after every loss, until the server forces the player off. */
export class Net {
  private _socket: BaseSock | null = null;
  private _connectOptions: ConnectOptions = {};
  private _isSocketInit = false;
  /** Attempts to reconnect that are left; below 0 there is no limit. */
  private _autoReconnect = 10;
  private _state = NetState.Closed;

  private _keepAliveTimer: WallTimer | null = null;
  private _receiveMsgTimer: WallTimer | null = null;
  private _reconnectTimer: WallTimer | null = null;
  private readonly _heartTime = 5000;
  private readonly _receiveTime = 10000;
  private readonly _reconnetTimeOut = 1000;

  private _requests: Pending[] = [];

  init(options: ConnectOptions): void {
    this._socket = makeSocket();
    this._connectOptions = options;
    this._autoReconnect = -1;
  }

  connect(): boolean {
    gg.logger.log('net connect url ', this._socket?.getUrl(this._connectOptions));
    if (!this._socket || this._state !== NetState.Closed) return false;
    this._bind(this._socket);
    this._state = NetState.Connecting;
    try {
      if (this._socket.connect(this._connectOptions)) return true;
    } catch (error) {
      gg.logger.error('Net connect error ', error);
    }
    // the socket has refused and won't raise a close event
    this._onClosed();
    return false;
  }

  send(message: ClientMessage): boolean {
    switch (this._state) {
      case NetState.Working:
        gg.logger.log('Net socket send ...', message);
        return this._socket!.send(message);
      case NetState.Connecting:
        this._requests.push({ data: message });
        return true;
      default:
        gg.logger.error('Net request error! current state is ', this._state);
        return false;
    }
  }

  /** Sends a message, now or after the next login. The callback gets the next reply with the message's id. */
  request(message: ClientMessage, callback: ReplyCallback, target: object | null = null, isFor?: IsFor): void {
    if (this._state === NetState.Working) this._socket!.send(message);
    this._requests.push({ data: message, cmd: idOf(message), callFunc: callback, target, isFor });
  }

  /** Like `request`, but does nothing and returns false when the same request already waits. */
  requestUnique(message: ClientMessage, callback: ReplyCallback, target: object | null = null): boolean {
    if (this._requests.some(({ cmd }) => cmd === idOf(message))) return false;
    this.request(message, callback, target);
    return true;
  }

  /** Sends what has waited, and once more what still waits for its reply. */
  checkRequest(): void {
    this._requests = this._requests.filter(({ data, callFunc }) => {
      gg.logger.log('socket send ...', data);
      const isSent = this._socket?.send(data);
      return callFunc || !isSent;
    });
  }

  close(code?: number, reason?: string): void {
    this._stop();
    this._requests = [];
    this._socket?.close(code, reason);
  }

  rejectReconnect(): void {
    this._autoReconnect = 0;
    this._stop();
  }

  isAutoReconnect(): boolean {
    return this._autoReconnect !== 0;
  }

  private _bind(socket: BaseSock): void {
    if (this._isSocketInit) return;
    this._isSocketInit = true;
    socket.onConnected = () => this._onConnected();
    socket.onMessage = (event) => this._onMessage(event);
    socket.onError = (error) => this._onError(error);
    socket.onClosed = (event) => this._onClosed(event);
  }

  private _onConnected(): void {
    gg.logger.log('Net onConnected!');
    this._state = NetState.Working;
    // A connection may fall silent before its first message.
    this._heardServer();
    gg.eventManager.emit('SocketConnect');
  }

  private _onMessage({ data }: { data?: unknown }): void {
    gg.logger.log('Net onMessage ');
    this._heardServer();
    if (!data) return;
    let frame: ExternalMessage;
    let obj: object | undefined;
    try {
      frame = ExternalMessage.decode(new Uint8Array(data as ArrayBuffer));
      const reader: ServerMessage | undefined = ProtoMsgId[frame.cmdMerge as ProtoEventType];
      obj = reader?.decode(frame.data);
    } catch (error) {
      gg.logger.error('Net onMessage decode error ', error);
      return;
    }
    const { cmdMerge: id, responseStatus: errorCode } = frame;
    if (id && obj) this._deliver(id, errorCode, obj);
    else if (id) gg.logger.error('无效路由: ', id, frame);
    if (errorCode === ProtoErrorCode.强制玩家下线) this.rejectReconnect();
    if (errorCode !== 0) gg.logger.log('Net handle Error Code ', errorCode);
  }

  private _deliver(id: ProtoEventType, errorCode: number, obj: object): void {
    const isAnswered = ({ cmd, isFor }: Pending): boolean => cmd === id && (errorCode !== 0 || !isFor || isFor(obj));
    const waiting = this._requests.findIndex(isAnswered);
    if (waiting >= 0) {
      // out of the list first, so that the callback may ask the same again
      const { callFunc, target } = this._requests.splice(waiting, 1)[0]!;
      guarded('socket reply', () => callFunc?.call(target, { errorCode, obj }));
    }
    const name = ProtoEventType[id] as ServerEvent;
    gg.logger.log(`socket receive :  ${name}   errorCode : ${errorCode}   obj : ${JSON.stringify(obj)}`);
    // `ProtoMsgId` has read the very message that belongs to the name
    guarded(name, () => gg.eventManager.emit(ProtoEventS2C[name], { errorCode, obj } as never));
  }

  private _heardServer(): void {
    services.wall.clear(this._keepAliveTimer);
    services.wall.clear(this._receiveMsgTimer);
    this._keepAliveTimer = services.wall.setTimeout(() => {
      gg.logger.log('Net keepAliveTimer send Hearbeat', services.wall.now());
      this._socket?.send();
    }, this._heartTime);
    this._receiveMsgTimer = services.wall.setTimeout(() => {
      gg.logger.warn('Net recvieMsgTimer close socket!');
      this._socket?.close();
      // without a network, runtimes tell of the end late or never
      this._onClosed();
    }, this._receiveTime);
  }

  private _onError(error: unknown): void {
    gg.logger.error('Net onError ', error);
    this._onClosed();
  }

  private _onClosed(event?: unknown): void {
    gg.logger.log('Net onClosed ', event, this._autoReconnect);
    this._clearTimers();
    if (!this.isAutoReconnect()) {
      this._state = NetState.Closed;
      return;
    }
    const timer = services.wall.setTimeout(() => {
      // What is sent from now on waits for the next login.
      this._state = NetState.Connecting;
      const isDue = (): boolean => this._reconnectTimer === timer;
      // A login takes the socket from the player's other devices. A device that has slept must not do that while the
      // player plays elsewhere, so it checks first.
      gg.gameMgr.checkIsLoginOut(
        () => isDue() && this._reconnect(),
        () => isDue() && this._onClosed(),
      );
    }, this._reconnetTimeOut);
    this._reconnectTimer = timer;
  }

  private _reconnect(): void {
    this._reconnectTimer = null;
    this._socket?.close();
    this._state = NetState.Closed;
    this.connect();
    this._autoReconnect--;
  }

  /** A lost socket raises no more events, so a pending reconnection is ended here. */
  private _stop(): void {
    if (this._reconnectTimer !== null) this._state = NetState.Closed;
    this._clearTimers();
  }

  private _clearTimers(): void {
    for (const timer of [this._keepAliveTimer, this._receiveMsgTimer, this._reconnectTimer]) services.wall.clear(timer);
    this._keepAliveTimer = null;
    this._receiveMsgTimer = null;
    this._reconnectTimer = null;
  }
}

const idOf = ({ cmdCode, route }: ClientMessage): number => messageId(cmdCode, route);

function makeSocket(): BaseSock {
  const device = vq_adapter.inst;
  if (device.onWx()) return new WeChatSock();
  if (device.onTt()) return new TTSock();
  if (device.onQQ()) return new QQSock();
  return new WebSock();
}
