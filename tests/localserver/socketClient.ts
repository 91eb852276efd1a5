import { onTestFinished } from 'vitest';
import { type ClientMessage, messageId } from '#src/network/proto/classes';
import { ExternalMessage, Player } from '#src/network/proto/messages';
import { LoginC2S } from '#src/network/proto/ProtoAccount';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { ProtoMsgId } from '#src/network/proto/ProtoMsgId';
import type { StandardSocket } from '#src/network/socket/transports/sockets';
import { WebSocket } from '#tools/webSocket';

type Event = keyof typeof ProtoMsgId;
type Message<E extends Event> = ReturnType<(typeof ProtoMsgId)[E]['decode']>;

interface Heard {
  event: number;
  status: number;
  data: object;
}

/** Speaks over the socket as the client does. What it hears waits until somebody asks for it. */
export class SocketClient {
  private readonly _heard: Heard[] = [];
  private _waiting: (() => void)[] = [];
  /** The id by which others know the player. */
  userId = '';

  private constructor(private readonly _socket: StandardSocket) {
    _socket.binaryType = 'arraybuffer';
    _socket.onmessage = ({ data }) => {
      const { cmdMerge, data: bytes, responseStatus: status } = ExternalMessage.decode(new Uint8Array(data));
      const event = cmdMerge ?? 0;
      const message = ProtoMsgId[event as Event];
      this._heard.push({ event, status, data: message && status === 0 ? message.decode(bytes) : {} });
      for (const look of this._waiting.splice(0)) look();
    };
  }

  static async login(address: string, openId: string): Promise<SocketClient> {
    const socket = new WebSocket(`${address.replace('http', 'ws')}websocket`);
    const client = new SocketClient(socket);
    await new Promise<void>((resolve, reject) => {
      socket.onopen = () => resolve();
      socket.onerror = reject;
    });
    socket.onerror = () => {};
    onTestFinished(() => client.close());
    const login = new LoginC2S();
    login.player = new Player({ gameId: 1, openId, serverId: 201 });
    client.send(login);
    client.userId = (await client.next(ProtoEventType.ProtoAccountLoginResultS2C)).userId;
    return client;
  }

  send(message: ClientMessage): void {
    const { cmdCode, route } = message;
    const frame = { cmdCode, cmdMerge: messageId(cmdCode, route), data: message.encodeData() };
    this._socket.send(new Uint8Array(ExternalMessage.encode(frame).finish()));
  }

  /** Returns the first unread message of this kind, and waits for one if need be. */
  async next<E extends Event>(event: E): Promise<Message<E>> {
    for (;;) {
      const at = this._heard.findIndex((heard) => heard.event === event);
      if (at >= 0) {
        const [{ data, status }] = this._heard.splice(at, 1) as [Heard];
        if (status !== 0) throw new Error(`refused: ${status}`);
        return data as Message<E>;
      }
      await new Promise<void>((resolve) => this._waiting.push(resolve));
    }
  }

  /** Unread messages of this kind. */
  count(event: Event): number {
    return this._heard.filter((heard) => heard.event === event).length;
  }

  close(): void {
    this._socket.close();
  }
}
