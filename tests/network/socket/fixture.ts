import { gg } from '#src/framework/gg';
import { messageId } from '#src/network/proto/classes';
import type { Writer } from '#src/network/proto/codec';
import { ExternalMessage } from '#src/network/proto/messages';
import type { ServerEvent } from '#src/network/proto/ProtoEventS2C';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { NetMgr } from '#src/network/socket/NetMgr';
import { type StandardSocket, sockets } from '#src/network/socket/transports/sockets';
import { platformWorld } from '#tests/platform/fixture';

/** A socket whose other end is the test. */
export class TestSocket implements StandardSocket {
  binaryType = '';
  readyState = 0;
  onopen: StandardSocket['onopen'] = null;
  onmessage: StandardSocket['onmessage'] = null;
  onerror: StandardSocket['onerror'] = null;
  onclose: StandardSocket['onclose'] = null;
  /** Ids of the messages that arrived; 0 is a heartbeat. */
  readonly ids: number[] = [];
  readonly frames: ExternalMessage[] = [];

  constructor(readonly url: string) {}

  send(data: Uint8Array): void {
    const frame = ExternalMessage.decode(data);
    this.frames.push(frame);
    this.ids.push(frame.cmdMerge!);
  }

  close(): void {
    if (this.readyState < 2) this.readyState = 2;
  }

  open(): void {
    this.readyState = 1;
    this.onopen?.(new Event('open'));
  }

  /** The connection is over, for whatever reason. */
  drop(): void {
    this.readyState = 3;
    this.onclose?.({} as CloseEvent);
  }

  say(event: ServerEvent | null, message?: Writer, responseStatus = 0): void {
    this.sayRaw({ cmdMerge: event ? ProtoEventType[event] : 0, data: message?.finish(), responseStatus });
  }

  sayRaw(frame: Parameters<typeof ExternalMessage.encode>[0] | Uint8Array): void {
    const bytes = frame instanceof Uint8Array ? frame : ExternalMessage.encode(frame).finish();
    this.onmessage?.({ data: new Uint8Array(bytes).buffer } as MessageEvent);
  }
}

/** The game's channel, not yet connected, and every socket that it opens. */
export function socketWorld(...world: Parameters<typeof platformWorld>) {
  const game = platformWorld(...world);
  const opened: TestSocket[] = [];
  sockets.open = (url) => {
    const socket = new TestSocket(url);
    opened.push(socket);
    return socket;
  };
  const net = NetMgr.instance;
  net.addNet();
  gg.logger.init({ enableLog: true });
  return {
    ...game,
    net,
    opened,
    /** The newest socket. */
    get socket(): TestSocket {
      return opened.at(-1)!;
    },
  };
}

export const LOGIN = messageId(1, 1);
