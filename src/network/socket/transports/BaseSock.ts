import { type ClientMessage, messageId } from '#src/network/proto/classes';
import { ExternalMessage } from '#src/network/proto/messages';

export interface ConnectOptions {
  url?: string;
  /** The address's parts, for an empty `url`. */
  protocol?: string;
  ip?: string;
  port?: number;
}

/** The runtime's socket behind the same operations and events everywhere. */
export abstract class BaseSock<Socket extends object = object> {
  protected _ws: Socket | null = null;

  onConnected(): void {}
  onMessage(_event: { data?: unknown }): void {}
  onError(_error: unknown): void {}
  onClosed(_event?: unknown): void {}

  /** Opens the socket. False when the runtime refuses; no event follows then. */
  abstract connect(options: ConnectOptions): boolean;
  /** Sends a heartbeat when there is no message. False when the socket isn't open; the message is lost then. */
  abstract send(message?: ClientMessage): boolean;
  abstract close(code?: number, reason?: string): void;

  getUrl({ url, protocol, ip, port }: ConnectOptions): string {
    return url || `${protocol}://${ip}:${port}`;
  }

  encodeDataBuffer(message?: ClientMessage): Uint8Array {
    if (!message) return ExternalMessage.encode({ cmdCode: 0, cmdMerge: 0 }).finish();
    const { cmdCode, route } = message;
    return ExternalMessage.encode({
      cmdCode,
      cmdMerge: messageId(cmdCode, route),
      data: message.encodeData(),
    }).finish();
  }

  /** Returns a listener that ignores a replaced socket: its late close event must not end the new one. */
  protected whileCurrent<V extends unknown[]>(socket: Socket, tell: (...values: V) => void): (...values: V) => void {
    return (...values) => {
      if (socket === this._ws) tell(...values);
    };
  }
}
