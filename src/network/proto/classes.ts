import type { Fields, Writer } from './codec';

interface Message<M> {
  new (fields?: Fields<M>): M;
  encode(message: Fields<M>): Writer;
  decode(bytes: Uint8Array): M;
}

/** A message that the client sends over the socket. */
export interface ClientMessage {
  readonly cmdCode: number;
  readonly route: number;
  encodeData(): Uint8Array;
}

/** Reads the body of a message that the server has sent over the socket. */
export interface ServerMessage<M = object> {
  decode(bytes: Uint8Array): M;
}

/** Returns the id of a kind of message; it is used in both directions. */
export const messageId = (cmdCode: number, route: number): number => (cmdCode << 16) + route;

/** The base of a `…C2S` class: fill its fields and hand it to `NetMgr`. Servers know the class by its `id`. */
export function toServer<M extends object>(message: Message<M>, cmdCode: number, route: number) {
  class Outgoing extends (message as new () => object) implements ClientMessage {
    static readonly id = messageId(cmdCode, route);
    route = route;

    static decode(bytes: Uint8Array): M {
      return message.decode(bytes);
    }

    get cmdCode(): number {
      return cmdCode;
    }

    encodeData(): Uint8Array {
      return message.encode(this as Fields<M>).finish();
    }
  }
  return Outgoing as (new () => M & ClientMessage) & Pick<Message<M>, 'decode'> & { readonly id: number };
}

/** The base of a `…S2C` class, which servers write and clients read. */
export function fromServer<M extends object>(message: Message<M>) {
  return class {
    static encode(fields: Fields<M>): Writer {
      return message.encode(fields);
    }

    static decode(bytes: Uint8Array): M {
      return message.decode(bytes);
    }
  };
}
