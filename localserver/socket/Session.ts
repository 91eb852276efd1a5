import type { Fields } from '#src/network/proto/codec';
import { ExternalMessage } from '#src/network/proto/messages';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { PlayerKey } from '../store';

/** The part of a socket connection that the server uses. */
export interface Connection {
  on(event: 'message', listener: (data: Uint8Array) => void): void;
  on(event: 'close', listener: () => void): void;
  send(data: Uint8Array): void;
  /** Bytes that the other side hasn't taken yet. */
  readonly bufferedAmount: number;
  close(): void;
  /** Closes at once. The closing handshake of `close` would wait behind all that was sent. */
  terminate(): void;
}

const MOST_WAITING = 2 * 1024 * 1024;

/** One connection and who has logged in on it. */
export class Session {
  player: PlayerKey | null = null;
  /** As the client has it; the player's key may hold a shorter one. */
  openId = '';
  /** What other players know this one by; empty before the login. */
  userId = '';

  constructor(private readonly _connection: Connection) {}

  /** Sends a message. Without arguments, it is the answer to a heartbeat. */
  send(id = 0, data?: Uint8Array): void {
    this._write({ cmdCode: id >> 16, cmdMerge: id, data });
  }

  refuse(id: number, responseStatus: ProtoErrorCode): void {
    this._write({ cmdCode: id >> 16, cmdMerge: id, responseStatus });
  }

  /** Called when the player has logged in elsewhere: ends this session. */
  forceOff(): void {
    this.player = null;
    this.refuse(0, ProtoErrorCode.强制玩家下线);
    this._connection.close();
  }

  private _write(frame: Fields<ExternalMessage>): void {
    if (this._connection.bufferedAmount > MOST_WAITING) this._connection.terminate();
    else this._connection.send(ExternalMessage.encode(frame).finish());
  }
}
